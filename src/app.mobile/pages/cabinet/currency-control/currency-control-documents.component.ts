import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContractHistoryListMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-history-list.component';

/** All that the company has told currency control, and asked of it. */
@Component({
  selector: 'currency-control-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractHistoryListMobileComponent, KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Документы валютного контроля" urlBack="/cabinet/currency-control" />
      <page-content><contract-history-list [options]="options" /></page-content>
    </kw-content>
  `,
})
export class CurrencyControlDocumentsComponent {
  @ViewChild(ContractHistoryListMobileComponent) private readonly _list?: ContractHistoryListMobileComponent;

  protected readonly options = {
    docType: [
      DocumentTypes.dealpass_contr_181,
      DocumentTypes.dealpass_cred_181,
      DocumentTypes.dealpass_change_181,
      DocumentTypes.inq_conf_181,
      DocumentTypes.inq_curr_181,
      DocumentTypes.inq_statement_181,
      DocumentTypes.request_fill_spd,
      DocumentTypes.doc_transit_pay_doc,
    ],
  };

  ionViewWillEnter(): void {
    this._list?.enter();
  }

  ionViewWillLeave(): void {
    this._list?.leave();
  }
}
