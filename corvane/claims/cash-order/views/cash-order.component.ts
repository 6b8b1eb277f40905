import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CashOrderTypes } from 'corvane/claims/cash-order/data/cash-order-types.enum';
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { ClaimRow } from 'corvane/claims/views/claim-row';
import { ClaimRowsComponent } from 'corvane/claims/views/claim-rows.component';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CashBanknotesComponent, CashOfficeComponent } from './cash-details.component';
import { CashNoticeComponent } from './cash-notice.component';

/** Cash by a paper cheque, or other banknotes for those that the company has. */
@Component({
  selector: 'app-cash-order',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CashBanknotesComponent, CashNoticeComponent, CashOfficeComponent, ClaimRowsComponent, KeyValueComponent],
  template: `
    <cash-notice [claim]="claim" [amount]="claim.Amount" />
    <app-key-value key="Сумма" currency="RUB" [value]="claim.Amount" />
    <claim-rows [rows]="rows" />
    <cash-office [code]="claim.OfficeCode" />
    <cash-banknotes [items]="claim.Denominations" />
  `,
})
export class CashOrderComponent {
  protected rows: ClaimRow[] = [];
  private _claim!: DocumentCashOrderModel;

  @Input({ required: true })
  get claim(): DocumentCashOrderModel {
    return this._claim;
  }
  set claim(claim: DocumentCashOrderModel) {
    this._claim = claim;
    const isExchange = claim.CashOrderType === CashOrderTypes.exchange;
    this.rows = [
      ['Дата выдачи', formatDateTostring(claim.IssueDate) || undefined],
      [isExchange ? 'Счёт списания комиссии' : 'Счёт списания', claim.AccId ? { accNumberById: claim.AccId } : undefined],
    ];
  }
}
