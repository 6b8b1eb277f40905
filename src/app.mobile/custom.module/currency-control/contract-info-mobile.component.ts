import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import type { DealpassChangeOrderModel } from 'corvane/currency-control/change/dealpass-change-order.model';
import { isSameContract } from 'corvane/currency-control/contract-number';
import { ContractContainerService } from 'corvane/currency-control/contracts/contract-container.service';
import { ContractInfoComponent } from 'corvane/currency-control/contracts/contract-info.component';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { ClaimStateComponent } from './claim-state.component';

/** What a contract says. */
@Component({
  selector: 'contract-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClaimStateComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    HistoryItemDetailTableComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    <app-container-with-shadow><history-item-detail-table [model]="Info" /></app-container-with-shadow>
    @if (waiting.length) {
      <app-container-with-shadow>
        @for (claim of waiting; track claim.Id) {
          <app-container-with-arrow (click)="open(claim)">
            <div>{{ claim.Title | translate }}</div>
            <claim-state [claim]="claim" />
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
    }
    @if (Contract?.DpNum) {
      <app-container-with-shadow>
        <app-container-with-arrow [routerLink]="['/cabinet/currency-control/change', Contract?.Id]">
          <b>{{ 'Изменились условия контракта?' | translate }}</b>
          <div>{{ 'Отправьте заявку на изменения' | translate }}</div>
        </app-container-with-arrow>
      </app-container-with-shadow>
    }
  `,
})
export class ContractInfoMobileComponent extends ContractInfoComponent implements OnInit {
  /** The changes that wait for signatures or for the bank. */
  protected readonly changes: Reading<DealpassChangeOrderModel[]> = new Reading(() =>
    this._control.getUnfinishedClaims<DealpassChangeOrderModel>(DocumentTypes.dealpass_change_181),
  );

  constructor(
    container: ContractContainerService,
    dictionaries: DictionaryService,
    private readonly _control: CurrencyControlService,
    private readonly _documents: ITemplateRouteResolver,
  ) {
    super(container, dictionaries);
  }

  protected get waiting(): DealpassChangeOrderModel[] {
    return this.changes.value?.filter(({ DpNum }) => isSameContract(DpNum, this.Contract?.DpNum)) ?? [];
  }

  ngOnInit(): void {
    this.changes.read();
  }

  protected open(claim: DealpassChangeOrderModel): void {
    this._documents.toDetailDocument(claim);
  }
}
