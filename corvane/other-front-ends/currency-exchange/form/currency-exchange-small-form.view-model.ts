/*
 * Holds the controls of a one-line currency purchase and copies the outcome into a
 * `SmallPurchase`. The ruble side is readonly for the user, and the list of currencies to buy
 * starts empty, so both depend on values set from outside. Of the four controls only two reach the
 * model in `updateModel`.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { Constants } from 'corvane/core/utils/constants';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** The state of a small purchase. */
export interface SmallPurchase {
  AmountDebit?: number;
  CreditCurrCode?: string;
}

/** Buys currency for rubles in one line. The surrounding component sets the currencies and the price. */
export class CurrencyExchangeSmallFormViewModel extends FormBaseViewModel<
  SmallPurchase,
  'AmountCredit' | 'CreditCurrCode' | 'AmountDebit' | 'DebitCurrCode'
> {
  constructor() {
    super(() => ({}));
  }

  /**
   * Accepts an argument but ignores it; the set-up of the base class runs without one.
   */
  override initialize(_rates?: unknown): void {
    super.initialize();
  }

  /**
   * The debit currency starts with the ruble as its only option, whereas the credit currency
   * starts with no choice and no options.
   */
  getControls(): FormControlViewModel[] {
    const ruble = Constants.BaseCode.RUB;
    return [
      new AmountFormControlViewModel('AmountCredit', 0, { label: 'Купить' }),
      new SelectFormControlViewModel('CreditCurrCode', null, [], { placeholder: ' ' }),
      new AmountFormControlViewModel('AmountDebit', 0, { label: 'За', readonly: true }),
      new SelectFormControlViewModel('DebitCurrCode', ruble, [new SelectItemModel(ruble, 'RUB')], { placeholder: ' ', readonly: true }),
    ];
  }

  /**
   * Writes only the ruble amount and the currency to buy. `??` turns null into `undefined`, as the
   * optional fields require, and lets an amount of 0 through.
   */
  override updateModel(purchase: SmallPurchase): void {
    purchase.AmountDebit = this.getFormValue('AmountDebit') ?? undefined;
    purchase.CreditCurrCode = this.getFormValue('CreditCurrCode') ?? undefined;
  }
}
