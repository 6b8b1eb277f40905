/*
 * Shows one cash order or exchange: the notice, sum, detail rows, office and banknotes. Setting
 * the claim builds the rows at once from the claim itself, then asks for the account to learn its
 * name. When the answer comes, the rows are built again with the name in them. One subscription is
 * kept, so a new claim or the removal of the component ends the earlier request.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { Subscription } from 'rxjs';

import { CashOrderTypes } from 'corvane/claims/cash-order/data/cash-order-types.enum';
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { ClaimRowsComponent } from 'corvane/claims/views/claim-rows.component';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CashBanknotesComponent, CashOfficeComponent } from './cash-details.component';
import { CashNoticeComponent } from './cash-notice.component';

/** An order of cash with a paper cheque, or an exchange of banknotes. */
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
export class CashOrderComponent implements OnDestroy {
  protected rows: DetailRow[] = [];
  private _claim!: DocumentCashOrderModel;
  private _reading?: Subscription;

  constructor(private readonly _products: ProductService) {}

  @Input({ required: true })
  get claim(): DocumentCashOrderModel {
    return this._claim;
  }
  set claim(claim: DocumentCashOrderModel) {
    // Stored before _show runs, because _show reads the claim through the getter.
    this._claim = claim;
    this._show();
    // Comes before the check of AccId, so that even a claim without an account stops the request
    // of the previous one. Otherwise the old account's name could appear in the new claim's rows.
    this._reading?.unsubscribe();
    // Without an account there is no name to look up, and the rows built above are final.
    if (!claim.AccId) return;
    this._reading = this._products.getProductById(String(claim.AccId), ProductTypes.Account).subscribe({
      // An account that wasn't found or has no name gives undefined, which builds the same rows as
      // the first call.
      next: (account) => this._show(account?.Alias),
      // Ignored, as the claim contains the account's number, which is enough.
      error: () => undefined,
    });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  /** The company's own name for the account comes later. */
  private _show(accountName?: string): void {
    const { AccId, CashOrderType, IssueDate } = this.claim;
    // The whole array is replaced rather than changed, so the rows component receives a new input.
    // Empty text is turned into undefined, which marks the row as having no value.
    this.rows = [
      ['Дата выдачи', formatDateTostring(IssueDate) || undefined],
      [
        CashOrderType === CashOrderTypes.exchange ? 'Счёт списания комиссии' : 'Счёт списания',
        AccId ? { accNumberById: AccId } : undefined,
      ],
      ['Название счёта', accountName || undefined],
    ];
  }
}
