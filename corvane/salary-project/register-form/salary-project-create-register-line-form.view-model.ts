/*
 * Holds the amount, deduction, codes and period of one employee in a salary register, and moves
 * them between the form and a stored line. Details of the employee come from fromEmployeeModel and
 * stay in plain fields outside the form's controls, while the editable values live in the
 * controls. fromModel then adds what a stored line knows, and updateModel writes the result back
 * into a line. IsDismissMode cuts this path short: there are no controls, so just the employee's
 * id is written.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { formatMonthAndYearToShortString } from 'corvane/core/utils/date-format.utils';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SalaryProjectEmployeeModel } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectRegisterLineModel } from 'corvane/salary-project/data/salary-project-register-line.model';
import { monthOptions } from './month-options';
import { parsePeriod } from './salary-period';

export interface RegisterLineCodes {
  paymentCodes: SelectItemModel[];
  revenueCodes: SelectItemModel[];
}

/** An employee on a register, with the amount and its codes. A dismissal has no fields. */
export class SalaryProjectCreateRegisterLineFormViewModel extends FormBaseViewModel<
  SalaryProjectRegisterLineModel,
  'Amount' | 'DeductionAmount' | 'PaymentCode' | 'RevenueTypeCode' | 'PayDate'
> {
  SalaryEmployeeId = '';
  FullName = '';
  IsFired = false;
  AccNumber = '';
  CardNumber = '';

  constructor(
    private readonly _codes: RegisterLineCodes,
    readonly IsDismissMode: boolean,
  ) {
    super(() => new SalaryProjectRegisterLineModel());
    // getControls reads _codes and IsDismissMode, which TypeScript assigns after super() returns.
    // Building the controls any earlier would find both undefined.
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    if (this.IsDismissMode) return [];
    const amount = { currency: 'RUB', showFastButton: false };
    const code = { isAllowClear: true, showDescription: true };
    return [
      new AmountFormControlViewModel('Amount', null, { ...amount, label: 'Сумма', required: true, minValue: 0.01 }),
      new AmountFormControlViewModel('DeductionAmount', null, { ...amount, label: 'Удержания' }),
      new SelectFormControlViewModel('PaymentCode', null, this._codes.paymentCodes, { ...code, label: 'Код вида выплаты' }),
      new SelectFormControlViewModel('RevenueTypeCode', null, this._codes.revenueCodes, { ...code, label: 'Код вида дохода' }),
      new DateFormControlViewModel('PayDate', null, { ...monthOptions, label: 'Период' }),
    ];
  }

  /**
   * Overwrites all five fields without a check, unlike fromModel, which fills gaps. Call it first
   * when both are used, so that the employee's own data wins over the line's copy.
   */
  fromEmployeeModel(employee: SalaryProjectEmployeeModel): void {
    this.SalaryEmployeeId = employee.Id;
    this.FullName = employee.getFullName();
    this.IsFired = employee.IsFired;
    this.AccNumber = employee.AccNumber;
    this.CardNumber = employee.CardNumber;
  }

  /** Takes all values of a stored line, also the empty ones, which replace those of the header. */
  override fromModel(line: SalaryProjectRegisterLineModel): void {
    // Keeps a value that is already set and takes the line's one in place of an empty string.
    // IsFired and CardNumber are not taken from the line and keep their earlier values.
    this.SalaryEmployeeId ||= line.SalaryEmployeeId;
    this.FullName ||= line.FullName ?? '';
    this.AccNumber ||= line.AccNumber ?? '';
    const values = {
      Amount: line.Amount,
      DeductionAmount: line.DeductionAmount,
      PaymentCode: line.PaymentCode,
      RevenueTypeCode: line.RevenueTypeCode,
      PayDate: parsePeriod(line.Period),
    };
    // In this mode getControls returned an empty list, so there is nothing to receive the values.
    if (this.IsDismissMode) return;
    for (const [name, value] of Object.entries(values)) this.setFormValue(name as keyof typeof values, value ?? null, false, false);
  }

  override updateModel(line: SalaryProjectRegisterLineModel): void {
    line.SalaryEmployeeId = this.SalaryEmployeeId;
    if (this.IsDismissMode) return;
    // An empty control gives null, which becomes undefined in the line. Because of ??, a zero is
    // kept: a deduction of 0 is written as 0, not dropped.
    line.Amount = this.getFormValue('Amount') ?? undefined;
    line.DeductionAmount = this.getFormValue('DeductionAmount') ?? undefined;
    line.PaymentCode = this.getFormValue('PaymentCode') ?? undefined;
    line.RevenueTypeCode = this.getFormValue('RevenueTypeCode') ?? undefined;
    // Here || is used instead, so an empty string from the formatter also becomes undefined and
    // the line has no period.
    line.Period = formatMonthAndYearToShortString(this.getFormValue('PayDate')) || undefined;
  }
}
