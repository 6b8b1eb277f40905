/*
 * Shows a cash order for a named person, with its purposes, office, credit contract and banknotes.
 * Setting the claim fills the rows and the credit block directly from it, while the purposes need
 * the bank's list of cash symbols and appear once that has been read. The claim stores purposes as
 * ids, so they are matched with the list to get a readable name. A new claim or the removal of the
 * component ends a reading in progress.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { Subscription } from 'rxjs';

import { DocumentCashOrderElectronicCheckbookModel } from 'corvane/claims/cash-order/data/document-cash-order-electronic-checkbook.model';
import { ClaimRowsComponent } from 'corvane/claims/views/claim-rows.component';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { ProductService } from 'corvane/products/core/product.service';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CashBanknotesComponent, CashOfficeComponent } from './cash-details.component';
import { CashNoticeComponent } from './cash-notice.component';

/** An order of cash for a named person. */
@Component({
  selector: 'app-electronic-checkbook-order',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CashBanknotesComponent, CashNoticeComponent, CashOfficeComponent, ClaimRowsComponent, KeyValueComponent],
  template: `
    <cash-notice [claim]="claim" [amount]="claim.orderAmount" />
    <app-key-value key="Сумма" currency="RUB" [value]="claim.orderAmount" />
    <claim-rows [rows]="rows" />
    @if (cashSymbolNames.length) {
      <app-key-value key="Цели выдачи наличных">
        @for (name of cashSymbolNames; track $index) {
          <div>{{ name }}</div>
        }
      </app-key-value>
    }
    <cash-office [code]="claim.orderOffice" />
    @if (credit.length) {
      <claim-rows class="credit" [rows]="credit" />
    }
    <cash-banknotes [items]="claim.denominationItems" />
  `,
  styles: `
    .credit {
      display: block;
      padding-top: var(--space-2);
      border-top: 1px solid var(--border);
    }
  `,
})
export class ElectronicCheckbookOrderComponent implements OnDestroy {
  cashSymbolNames: string[] = [];

  protected rows: DetailRow[] = [];
  /**
   * Empty when the order has no credit contract, which also hides the block and its border.
   */
  protected credit: DetailRow[] = [];
  private _claim!: DocumentCashOrderElectronicCheckbookModel;
  private _reading?: Subscription;

  constructor(private readonly _products: ProductService) {}

  @Input({ required: true })
  get claim(): DocumentCashOrderElectronicCheckbookModel {
    return this._claim;
  }
  /**
   * The claim must have a recipient and a list of purposes, as both are read without a check; the
   * list may be empty.
   */
  set claim(claim: DocumentCashOrderElectronicCheckbookModel) {
    this._claim = claim;
    this.rows = [
      ['Дата выдачи', formatDateTostring(claim.orderDate) || undefined],
      ['Счёт списания', claim.AccId ? { accNumberById: claim.AccId } : undefined],
      ['Получатель::person', claim.recipient.name],
    ];
    // The contract's number decides: a date without a number isn't shown.
    this.credit = claim.creditContractNumber
      ? [
          ['Номер кредитного договора', claim.creditContractNumber],
          ['Дата кредитного договора', formatDateTostring(claim.creditContractDate)],
        ]
      : [];
    this._readPurposes(claim);
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  /** Leaves out purposes that the bank's list doesn't contain. */
  private _readPurposes({ purposeOfWithdrawal }: DocumentCashOrderElectronicCheckbookModel): void {
    // Stops the reading for the previous claim, whose answer would overwrite the purposes of this
    // one.
    this._reading?.unsubscribe();
    // Names of the previous claim must go before the early return below, or they would stay on a
    // claim that has no purposes.
    this.cashSymbolNames = [];
    if (!purposeOfWithdrawal.length) return;
    this._reading = this._products.getCashSymbols().subscribe({
      next: (symbols) => {
        // Ids are text in the list and numbers in the claim, hence the parsing. An unmatched
        // purpose becomes an empty array, which flatMap removes: purposes 3 and 9 against a list
        // with '3' and '5' leave one entry. The claim's order is kept, and a purpose listed twice
        // appears twice.
        const found = purposeOfWithdrawal.flatMap(({ cashSymbolId }) => symbols.find(({ id }) => parseInt(id, 10) === cashSymbolId) ?? []);
        this.cashSymbolNames = found.map(({ symbol, title }) => `${symbol}, ${title}`);
      },
      // Without the list the purposes stay hidden, while the rest of the order is still shown.
      error: () => undefined,
    });
  }
}
