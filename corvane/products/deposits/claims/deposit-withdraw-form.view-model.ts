/*
 * Extends the return form with a sum, for a claim that takes out only a part of the deposit. The
 * base class still handles the receiving account, and the sum is limited by the deposit's balance.
 */
import { Observable } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositReturnFormViewModel } from './deposit-return-form.view-model';
import { DepositReturnModel } from './deposit-return.model';

/** The form to withdraw a part of a deposit. */
export class DepositWithDrawFormViewModel extends DepositReturnFormViewModel {
  /**
   * If banks is left out, undefined reaches the base constructor and its default, an empty list,
   * applies.
   */
  constructor(accounts$: Observable<AccountModel[]>, deposit: DepositModel, banks?: BankRuModel[]) {
    super(DocumentTypes.partial_deposit_return, accounts$, deposit, banks);
  }

  override getControls(): FormControlViewModel[] {
    // Counting in whole kopecks avoids fractions: 0.29 * 100 is slightly under 29, is rounded to
    // 29, and gives a maximum of 0.28. A balance of 100 gives 99.99. With a balance of 0 or 0.01
    // the maximum is 0, below the minimum, so no sum fits.
    const { Balance, Currency } = this._deposit;
    const amount = new AmountFormControlViewModel('amount', null, {
      label: 'Сумма',
      currency: Currency,
      required: true,
      minValue: 0.01,
      // At least one kopeck has to stay. To withdraw everything, the user closes the deposit.
      maxValue: Math.max(0, Math.round(Balance * 100) - 1) / 100,
    });
    return [amount, ...super.getControls()];
  }

  override updateModel(claim: DepositReturnModel): void {
    // The base fills in the deposit and the receiving account. Without this call the claim would
    // carry only the sum.
    super.updateModel(claim);
    claim.Amount = this.getFormValue('amount');
  }
}
