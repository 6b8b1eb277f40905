/*
 * Offers one employee for selection: it takes the name and number from a payroll line, keeps a
 * checkbox and a visibility flag, and hands the same line back through toModel.
 */
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { SalaryProjectPayrollLineModel } from 'corvane/salary-project/data/salary-project-payroll-line.model';

/** An employee who can be added to a payroll, with the account or the card. */
export class SalaryProjectCreatePayrollListItemViewModel {
  FullName?: string;
  Number?: string;
  Checkbox?: CheckboxFormControlViewModel;

  private _isVisible = true;

  constructor(private readonly _line?: SalaryProjectPayrollLineModel) {
    // Without a line there is no checkbox, so IsSelected stays false.
    if (!_line) return;
    this.FullName = _line.FullName;
    // || instead of ??, so that an empty account number also gives way to the card.
    this.Number = _line.AccNumber || _line.CardNumber;
    this.Checkbox = new CheckboxFormControlViewModel('Selected', false, { required: false });
  }

  get IsVisible(): boolean {
    return this._isVisible;
  }

  get IsSelected(): boolean {
    return Boolean(this.Checkbox?.getValue());
  }

  toModel(): SalaryProjectPayrollLineModel | undefined {
    return this._line;
  }

  setVisible(isVisible?: boolean): void {
    this._isVisible = isVisible ?? this._isVisible;
  }

  setSelected(isSelected: boolean): void {
    if (isSelected !== this.IsSelected) this.Checkbox?.setValue(isSelected);
  }
}
