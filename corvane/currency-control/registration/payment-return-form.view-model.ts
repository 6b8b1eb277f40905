/*
 * Builds the form for one repayment and moves its values from and to `PaymentReturnModel`. The
 * date and amount of the principal are required, those of the interest are optional. The currency
 * comes with the constructor, and `setAgreement` can later replace it together with the period in
 * which the principal has to be repaid.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { PaymentReturnModel } from './payment-return.model';

type Control = 'PayDebtDate' | 'PayDebtAmount' | 'PayPercDate' | 'PayPercAmount' | 'SpecConditions';

/** A repayment in the schedule of a credit. */
export class PaymentReturnFormViewModel extends FormBaseViewModel<PaymentReturnModel, Control> {
  /**
   * Both bounds stay undefined until `setAgreement` is called.
   */
  private _from?: Date | null;
  private _until?: Date | null;

  constructor(private readonly _currency?: string) {
    super(() => new PaymentReturnModel());
  }

  getControls(): FormControlViewModel[] {
    const currency = this._currency;
    // Read when the date is validated, as the dates of the agreement may change.
    const isWithinAgreement = ValidationService.checkIsDateBetweenMinAndMaxWithMessage(
      () => this._from,
      () => this._until,
    );
    // Only the principal's date is checked against the agreement; the interest date has no such
    // validator.
    return [
      new DateFormControlViewModel('PayDebtDate', undefined, {
        label: 'Дата (основной долг)',
        required: true,
        customValidators: isWithinAgreement,
      }),
      new AmountFormControlViewModel('PayDebtAmount', undefined, { label: 'Сумма (основной долг)', required: true, minValue: 1, currency }),
      new DateFormControlViewModel('PayPercDate', undefined, { label: 'Дата (проц. плата)' }),
      new AmountFormControlViewModel('PayPercAmount', undefined, { label: 'Сумма (проц. плата)', currency }),
      new TextFormControlViewModel('SpecConditions', '', { label: 'Описание особых условий', maxLength: 250 }),
    ];
  }

  /** Sets the dates and the currency of the agreement. */
  setAgreement(from?: Date | null, until?: Date | null, currency?: string): void {
    // The validator reads these two fields through its callbacks, while the control gets its own
    // copy of the bounds below. Both have to be updated together.
    [this._from, this._until] = [from, until];
    // The control is used without a check, so it has to exist before this method is called. The
    // amount controls may be absent.
    this.ControlsMap.PayDebtDate.replaceOptions({ minDate: from, maxDate: until }, { emitEvent: false });
    for (const name of ['PayDebtAmount', 'PayPercAmount'] as const)
      this.getControl<AmountFormControlViewModel>(name)?.setCurrency(currency);
  }

  override fromModel(line?: PaymentReturnModel): void {
    if (!line) return;
    for (const name of ['PayDebtDate', 'PayDebtAmount', 'PayPercDate', 'PayPercAmount'] as const)
      this.setFormValue(name, line[name], true, false);
    // Missing conditions become an empty string, the value with which this control is created.
    this.setFormValue('SpecConditions', line.SpecConditions ?? '', true, false);
  }

  override updateModel(line: PaymentReturnModel): void {
    line.PayDebtDate = this.getFormValue('PayDebtDate');
    line.PayDebtAmount = this.getFormValue('PayDebtAmount');
    line.PayPercDate = this.getFormValue('PayPercDate');
    // Turns null into undefined. A zero passes through here and is left out later by the model's
    // `toDto`.
    line.PayPercAmount = this.getFormValue('PayPercAmount') ?? undefined;
    line.SpecConditions = this.getFormValue('SpecConditions');
  }
}
