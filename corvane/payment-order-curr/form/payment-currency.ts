import type { ExchangeRatePrimeItemModel } from 'corvane/currency-exchange/rates/currency-pair-rate-prime.model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { estimateDebit } from 'corvane/payment-order-curr/estimate-debit';

/** The currency in which the payee is paid: the account's own, or another one, for example that of an invoice. */
export class PaymentCurrency {
  readonly control = new SelectFormControlViewModel('PayCurrency', null, [], { label: 'Валюта платежа', required: true });

  private _account?: SelectProductFormControlItemViewModel | null;

  /** The pairs of currencies that the bank exchanges. */
  constructor(private readonly _pairs: ExchangeRatePrimeItemModel[]) {}

  get code(): string {
    return this.control.getValue() ?? this._account?.Currency ?? '';
  }

  get isOther(): boolean {
    return !!this._account && this.code !== this._account.Currency;
  }

  /** Keeps the chosen currency if the new account can pay in it, too. */
  offer(account?: SelectProductFormControlItemViewModel | null): void {
    const own = account?.Currency;
    const chosen = this.isOther || !this._account ? this.code : undefined;
    this._account = account;
    const others = this._pairs.flatMap(({ BaseCurr, ContCurr }) => (BaseCurr === own ? ContCurr : ContCurr === own ? BaseCurr : []));
    const codes = own ? [own, ...others.filter((code) => code !== 'RUB')] : [];
    this.control.setItems(codes.map((code) => new SelectItemModel(code, code)));
    this.control.setValue(chosen && codes.includes(chosen) ? chosen : (own ?? null), true, false);
  }

  /** Takes the currency of a stored payment, even if the bank no longer exchanges it. */
  take(code: string): void {
    const items = this.control.ListItems;
    if (!items.some(({ Value }) => Value === code)) this.control.setItems([...items, new SelectItemModel(code, code)]);
    this.control.setValue(code, true, false);
  }

  getDebit(amount: number): number | undefined {
    return estimateDebit(this._pairs, this._account?.Currency, this.code, amount);
  }
}
