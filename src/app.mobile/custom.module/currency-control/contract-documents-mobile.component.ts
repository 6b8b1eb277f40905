/*
 * Gives the inherited tabs of a contract's documents their mobile look. A tap on a chip calls the
 * base class's changeTab(). If the base class then offers options, they go to the history list,
 * which reads the matching documents itself; without options the template shows the files held in
 * the contract. Those files are cut to the number that the row counter at the end of the list
 * allows, so a long list grows in steps.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractContainerService } from 'corvane/currency-control/contracts/contract-container.service';
import { ContractDocumentsComponent, ContractDocumentsTab } from 'corvane/currency-control/contracts/contract-documents.component';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { ContractHistoryListMobileComponent } from './contract-history-list-mobile.component';

/** The documents of a contract: those that the company has sent to the bank, by kind, and the files that the bank keeps. */
@Component({
  selector: 'contract-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    ContractHistoryListMobileComponent,
    CustomChipComponent,
    DateFormatPipe,
    LoadStateComponent,
    MoneyComponent,
    MoreRowsComponent,
    TranslatePipe,
  ],
  template: `
    <div class="tabs" role="group">
      @for (tab of tabs; track tab.value) {
        <app-custom-chip [label]="tab.title" [isActive]="tab.value === Tab" (click)="changeTab(tab.value)" />
      }
    </div>
    @if (options) {
      <contract-history-list [options]="options" (selectDocumentChange)="selectDocument($event)" />
    } @else {
      <kw-load-state emptyIcon="documents" emptyText="У вас пока нет подтверждающих документов" [empty]="!Contract?.Documents?.length">
        <app-container-with-shadow>
          @for (paper of Contract?.Documents?.slice(0, more.shown); track paper.Id) {
            <div class="paper">
              <span>
                № {{ paper.DocNumber }}
                <small>{{ 'от::document' | translate }} {{ paper.DocDate | dateFormat }}</small>
              </span>
              <kw-money [amount]="paper.Amount" [currency]="paper.CurrIsoCode" />
            </div>
          }
        </app-container-with-shadow>
        <app-more-rows #more [total]="Contract?.Documents?.length ?? 0" />
      </kw-load-state>
    }
  `,
  styles: `
    .tabs {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      margin-bottom: var(--space-4);
    }

    .paper {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      padding: var(--space-3) 0;
      overflow-wrap: anywhere;

      & + & {
        border-top: 1px solid var(--border);
      }
    }

    kw-money {
      flex: none;
    }
  `,
})
export class ContractDocumentsMobileComponent extends ContractDocumentsComponent {
  /**
   * The order here is the order of the chips. Each value is compared with the inherited Tab to
   * mark the active chip and also serves as the tracking key, so values must not repeat.
   */
  protected readonly tabs: { value: ContractDocumentsTab; title: string }[] = [
    { value: 'conf', title: 'СПД' },
    { value: 'curr', title: 'Сведения о ВО' },
    { value: 'change', title: 'Заявления' },
    { value: 'support', title: 'Подтверждающие документы' },
  ];

  constructor(
    container: ContractContainerService,
    private readonly _documents: ITemplateRouteResolver,
  ) {
    // The container goes to the base class, which needs it for the contract; only the document
    // resolver is kept here.
    super(container);
  }

  /**
   * The history list only emits the chosen document, so opening it is up to this component. The
   * files kept by the bank are plain rows and don't lead here.
   */
  protected selectDocument(document: DocumentBaseModel): void {
    this._documents.toDetailDocument(document);
  }
}
