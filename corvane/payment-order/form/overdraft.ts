/*
 * Follows the chosen account and the amount typed, and puts a warning on the amount field when the
 * account's overdraft would have to cover part of the payment. Nothing happens until the
 * overdrafts are supplied; from then on each change of account restarts the watch on the amount.
 * The result goes to the form's HasOverdraft and to the options of the amount control.
 */
import { EMPTY, startWith, Subscription, switchMap, takeUntil, tap } from 'rxjs';

import { maxValueWarning as standardWarning } from 'corvane/core/utils/constants';
import { numberSeparator, round } from 'corvane/core/utils/number.utils';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { PaymentOrderFormOptions } from './payment-order-form.options';

/** If the account has too little money, its overdraft pays the rest. The form tells the user how much that is. */
export class Overdraft {
  Overdrafts: CreditModel[] = [];
  /** Whether the paying account has an overdraft. */
  IsPaymentByOverdraft = false;

  private _watching?: Subscription;

  constructor(
    private readonly _form: Pick<
      TransferFormBaseViewModel<DocumentPaymentOrderModel>,
      'currencyFilter' | 'getControl' | 'getFormValue' | 'HasOverdraft' | 'setProductAmount' | 'takeUntil$' | 'valueChanges'
    >,
    private readonly _tellsLack = () => true,
  ) {}

  /**
   * A repeated call drops the former subscription, so two watches never write the warning at once.
   * startWith handles the account that is already chosen, and switchMap stops following the amount
   * for the previous account.
   */
  initializeWithOverdrafts(credits?: CreditModel[] | null): void {
    if (!credits || !PaymentOrderFormOptions.Instance.UsePaymentByOverdraft) return;
    this.Overdrafts = credits.filter((credit) => credit.IsOverdraftCorporate && this._form.currencyFilter(credit));
    this._watching?.unsubscribe();
    this._watching = this._form
      .valueChanges('AccId')
      .pipe(
        startWith(this._form.getFormValue('AccId')),
        switchMap((account: SelectProductFormControlItemViewModel | null) => this.followAccount(account)),
        takeUntil(this._form.takeUntil$),
      )
      .subscribe();
  }

  private followAccount(account: SelectProductFormControlItemViewModel | null) {
    const amount = this._form.getControl<AmountFormControlViewModel>('Amount');
    const overdraft = account && this.Overdrafts.find(({ RepaymentAccountNumber }) => RepaymentAccountNumber === account.Number);
    // An overdraft without a known limit counts as unlimited.
    const limit = overdraft?.CreditInformation?.CreditCurrentLimit ?? Infinity;
    this.IsPaymentByOverdraft = this._form.HasOverdraft = !!overdraft;
    // Clears the text left by the previous account, as the early return below sets none.
    amount?.setOptions({ maxValueWarning: standardWarning });
    if (account) this._form.setProductAmount(account);
    // With a payment by credit the overdraft isn't needed.
    if (!amount || !this.IsPaymentByOverdraft || amount.MaxAmount === undefined) return EMPTY;
    return amount.ValueChanges.pipe(
      startWith(amount.CurrentValue),
      tap((sum: number | null) => {
        // With 1500 entered and a MaxAmount of 1000 the lack is 500: a limit of 500 gives the
        // overdraft text, a limit of 400 the standard one. An empty amount counts as 0, so nothing
        // is lacking.
        const lack = round(Math.max(0, (sum ?? 0) - (amount.MaxAmount ?? 0)), 2);
        const maxValueWarning =
          lack && lack <= limit && this._tellsLack()
            ? `На расчётном счёте не хватает ${numberSeparator(lack).replaceAll(' ', '\u00a0')} руб. для проведения платежа. Эта сумма будет списана с Овердрафта.`
            : standardWarning;
        amount.setOptions({ maxValueWarning });
      }),
    );
  }
}
