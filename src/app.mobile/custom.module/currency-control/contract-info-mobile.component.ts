import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, combineLatest, map, of, startWith, Subscription } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import type { DealpassChangeOrderModel } from 'corvane/currency-control/change/dealpass-change-order.model';
import { isSameContract } from 'corvane/currency-control/contract-number';
import { ContractContainerService } from 'corvane/currency-control/contracts/contract-container.service';
import { ContractViewModel } from 'corvane/currency-control/contracts/contract.view-model';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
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
    <app-container-with-shadow><history-item-detail-table [model]="info" /></app-container-with-shadow>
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
    @if (contract?.DpNum) {
      <app-container-with-shadow>
        <app-container-with-arrow [routerLink]="['/cabinet/currency-control/change', contract?.Id]">
          <b>{{ 'Изменились условия контракта?' | translate }}</b>
          <div>{{ 'Отправьте заявку на изменения' | translate }}</div>
        </app-container-with-arrow>
      </app-container-with-shadow>
    }
  `,
})
export class ContractInfoMobileComponent implements OnInit, OnDestroy {
  protected contract?: ContractViewModel;
  protected info: HistoryItemDetailRowViewModel[] = [];

  /** The changes that wait for signatures or for the bank. */
  protected readonly changes: Reading<DealpassChangeOrderModel[]> = new Reading(() =>
    this._control.getUnfinishedClaims<DealpassChangeOrderModel>(DocumentTypes.dealpass_change_181),
  );

  private readonly _reading: Subscription;

  constructor(
    container: ContractContainerService,
    dictionaries: DictionaryService,
    private readonly _control: CurrencyControlService,
    private readonly _documents: ITemplateRouteResolver,
  ) {
    // They only name one of the rows.
    const countries$ = dictionaries.getDictionary(DictionaryTypes.country).pipe(
      catchError(() => of([])),
      startWith([]),
    );
    this._reading = combineLatest([container.getContract(), countries$])
      .pipe(map(([contract, countries]) => ({ contract: new ContractViewModel(contract), countries })))
      .subscribe(({ contract, countries }) => {
        const country = countries.find(({ Code }) => Code === contract.CorrCountryCode);
        contract.CorrCountry = country?.Caption ?? country?.Name ?? contract.CorrCountry;
        this.contract = contract;
        const rows = contract.getContrartDetails().filter(({ Body }) => Body);
        this.info = [new HistoryItemDetailRowViewModel({ type: HistoryItemDetailTypes.Table, body: rows })];
      });
  }

  protected get waiting(): DealpassChangeOrderModel[] {
    return this.changes.value?.filter(({ DpNum }) => isSameContract(DpNum, this.contract?.DpNum)) ?? [];
  }

  ngOnInit(): void {
    this.changes.read();
  }

  ngOnDestroy(): void {
    this._reading.unsubscribe();
  }

  protected open(claim: DealpassChangeOrderModel): void {
    this._documents.toDetailDocument(claim);
  }
}
