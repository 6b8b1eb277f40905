/*
 * Edits one payroll line: the employee, the amounts, the codes and either an account or a card.
 * The constructor builds the controls, starts watching the switch between the two numbers and then
 * loads a model; updateModel writes the values back. While the sheet is open, openEditModal holds
 * a copy of the values, and handleChanges restores it if the user cancels. handleOnClosureModal
 * has to come after that, because it makes the payroll check whether the line is blank, and that
 * check reads the current values.
 */
import { Subject, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { guid } from 'corvane/core/utils/guid';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SalaryProjectPayrollLineModel } from 'corvane/salary-project/data/salary-project-payroll-line.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

type LineControl =
  'FullName' | 'Amount' | 'DeductionAmount' | 'RevenueTypeCode' | 'Code2Ndfl' | 'IsCardNumber' | 'AccNumber' | 'CardNumber';

/** An employee in a payroll, edited in a sheet. */
export class SalaryProjectCreatePayrollLineFormViewModel extends FormBaseViewModel<SalaryProjectPayrollLineModel, LineControl> {
  readonly Currency = 'RUR';
  /**
   * Exists even for a line that has no _id yet; updateModel doesn't write it.
   */
  readonly Guid = guid();
  readonly ButtonModels = [new ButtonViewModel('save', 'Сохранить', 2)];
  /** Asks the payroll to remove this line if it is empty. */
  readonly OnRequireCheckEmpty = new Subject<void>();
  IsFilled = false;
  /** The search hides the line. */
  IsHidden = false;
  IsOpenedEditModal = false;
  IsSaveChanges = false;

  private _id?: string;
  private _beforeEdit?: Record<string, unknown>;

  constructor(
    line: SalaryProjectPayrollLineModel | undefined,
    /** Only shows the name and the account. */
    readonly isShortMode = false,
    private readonly _revenueTypeCodes: DictionaryBaseModel[] = [],
    private readonly _codes2Ndfl: DictionaryBaseModel[] = [],
  ) {
    super(() => new SalaryProjectPayrollLineModel());
    // Has to follow super: getControls reads isShortMode and the code lists, and these parameter
    // properties are only assigned after super returns.
    this.initialize();
    // Subscribes before fromModel, so that loading a card can already change which number is
    // required.
    this.checkIsCardNumber();
    if (line) this.fromModel(line);
  }

  get IsCardNumber(): boolean {
    return Boolean(this.getFormValue('IsCardNumber'));
  }

  get Number(): string {
    return this.getFormValue(this.IsCardNumber ? 'CardNumber' : 'AccNumber') ?? '';
  }

  /** The line has neither a name nor an account. */
  get IsBlank(): boolean {
    return !this.getFormValue('FullName') && !this.Number;
  }

  /** The name or the account is missing. */
  get IsEmpty(): boolean {
    return !this.getFormValue('FullName') || !this.Number;
  }

  /**
   * In short mode the amount isn't required, as a field that isn't shown would keep the form
   * invalid. The card starts out optional because the switch starts off; checkIsCardNumber swaps
   * the requirement. An account needs exactly 20 digits, a card 16 to 19.
   */
  override getControls(): FormControlViewModel[] {
    const amount = { currency: 'RUB', showFastButton: false };
    const select = (name: LineControl, label: string, codes: DictionaryBaseModel[]) =>
      new SelectFormControlViewModel(name, null, codes.map(toItem), { label, isAllowClear: true, showDescription: true });
    const digits = { inputMode: 'numeric', regexpReplaceMask: /\D/g } as const;
    return [
      new TextFormControlViewModel('FullName', '', { label: 'Фамилия, имя и отчество', required: true, maxLength: 150 }),
      new AmountFormControlViewModel('Amount', null, { ...amount, label: 'Сумма', required: !this.isShortMode, minValue: 0.01 }),
      new AmountFormControlViewModel('DeductionAmount', null, { ...amount, label: 'Удержания' }),
      select('RevenueTypeCode', 'Код вида дохода', this._revenueTypeCodes),
      select('Code2Ndfl', 'Код дохода для 2-НДФЛ', this._codes2Ndfl),
      new SwitchToggleFormControlViewModel('IsCardNumber', false, { label: 'Платить на карту' }),
      new TextFormControlViewModel('AccNumber', '', { ...digits, label: 'Номер счёта', required: true, maxLength: 20, regexp: /^\d{20}$/ }),
      new TextFormControlViewModel('CardNumber', '', { ...digits, label: 'Номер карты', maxLength: 19, regexp: /^\d{16,19}$/ }),
    ];
  }

  /** A line has either an account or a card, so a change clears the other number. */
  checkIsCardNumber(): void {
    this.valueChanges('IsCardNumber')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isCard) => {
        this.ControlsMap.CardNumber.replaceOptions({ required: Boolean(isCard) });
        this.ControlsMap.AccNumber.replaceOptions({ required: !isCard });
        // Switching back doesn't bring the old number back, as it has been cleared here.
        this.setFormValue(isCard ? 'AccNumber' : 'CardNumber', '', true, false);
      });
  }

  /**
   * The account takes precedence: if the model has both numbers, the card isn't read.
   */
  override fromModel(line: SalaryProjectPayrollLineModel): void {
    this._id = line.Id;
    if (line.FullName) this.setFormValue('FullName', line.FullName);
    if (line.AccNumber) this.setFormValue('AccNumber', line.AccNumber);
    else {
      this.setFormValue('IsCardNumber', Boolean(line.CardNumber));
      this.setFormValue('CardNumber', line.CardNumber ?? '');
    }
    // Deductions and codes are only read along with an amount; without one, or with 0, these
    // fields stay as they are.
    if (this.isShortMode || !line.Amount) return;
    this.setFormValue('Amount', line.Amount);
    this.setFormValue('DeductionAmount', line.DeductionAmount);
    // Without a list the select has no option for the code, so it isn't set; updateModel then
    // leaves the code in the model alone.
    if (this._revenueTypeCodes.length) this.setFormValue('RevenueTypeCode', line.RevenueTypeCode);
    if (this._codes2Ndfl.length) this.setFormValue('Code2Ndfl', line.Code2Ndfl);
  }

  /**
   * Writes the unused number as an empty text, so the model doesn't carry both. An amount left
   * empty is null in the form and becomes undefined here.
   */
  override updateModel(line: SalaryProjectPayrollLineModel): void {
    if (this._id) line.Id = this._id;
    line.FullName = String(this.getFormValue('FullName') ?? '').trim();
    line.CardNumber = this.IsCardNumber ? this.Number : '';
    line.AccNumber = this.IsCardNumber ? '' : this.Number;
    if (this.isShortMode) return;
    line.Amount = this.getFormValue('Amount') ?? undefined;
    line.DeductionAmount = this.getFormValue('DeductionAmount') ?? undefined;
    if (this._revenueTypeCodes.length) line.RevenueTypeCode = this.getFormValue('RevenueTypeCode') ?? undefined;
    if (this._codes2Ndfl.length) line.Code2Ndfl = this.getFormValue('Code2Ndfl') ?? undefined;
  }

  openEditModal(): void {
    // Takes the raw value, because Form.value leaves out disabled controls, and setValue in
    // handleChanges throws if a control is missing.
    this._beforeEdit = this.Form.getRawValue();
    this.IsOpenedEditModal = true;
  }

  /** Without saving, each field gets back the value from before, also an empty one. */
  handleChanges(isSave: boolean): void {
    this.IsOpenedEditModal = false;
    this.IsSaveChanges = isSave;
    if (!isSave && this._beforeEdit) this.Form.setValue(this._beforeEdit);
  }

  handleOnClosureModal(): void {
    // Set whether or not the changes were saved.
    this.IsFilled = true;
    this.OnRequireCheckEmpty.next();
  }
}

/**
 * The name stands in for a missing description, and an empty text for a missing code.
 */
function toItem({ Code = '', Description, Name }: DictionaryBaseModel): SelectItemModel {
  return new SelectItemModel(Code, Code, Description ?? Name);
}
