/*
 * Turns employees and payroll lines into rows with a checkbox and a set of actions. The factory
 * picks the row class by the class of the model, and `initialize` then copies the model's fields
 * and works out the actions. Which actions appear, and whether a dismissed employee can be ticked,
 * depends on the module's shared options.
 */
import { formatDateStringOperation } from 'corvane/core/utils/date-format.utils';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { SalaryProjectEmployeeModel } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectPayrollLineModel } from 'corvane/salary-project/data/salary-project-payroll-line.model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { SalaryProjectItemActionViewModel } from './salary-project-item-action.view-model';

/** A row that the user can choose in a list of employees. */
export abstract class SalaryProjectEmployeesItemBaseViewModel<TModel> {
  Id = '';
  FullName = '';
  AccNumber = '';
  CardNumber = '';
  ShowCheckbox = true;
  readonly Checkbox = new CheckboxFormControlViewModel('Selected', false, { required: false, showMessage: false });
  Actions: SalaryProjectItemActionViewModel[] = [];

  private _isVisible = true;
  private _model?: TModel;

  get IsVisible(): boolean {
    return this._isVisible;
  }

  get IsSelected(): boolean {
    return Boolean(this.Checkbox.getValue());
  }

  abstract getActions(): SalaryProjectItemActionViewModel[];

  initialize(model: TModel): void {
    // The order matters: `getActions` of an employee's row depends on `IsFired`, which `fromModel`
    // sets.
    this.fromModel(model);
    this.Actions = this.getActions();
  }

  fromModel(model: TModel): void {
    // A shallow copy with the same prototype, so the model's methods still work on it. Later
    // assignments to the original's fields don't reach the row, but nested objects stay shared.
    this._model = Object.assign(Object.create(Object.getPrototypeOf(model)), model);
  }

  /** The model with which the row was created. */
  toModel(): TModel {
    // Call it only after `initialize` or `fromModel`; before that there is no model to return.
    return this._model!;
  }

  setVisible(isVisible?: boolean): void {
    // Without an argument the visibility stays as it is.
    this._isVisible = isVisible ?? this._isVisible;
  }

  setSelected(isSelected: boolean): void {
    // Leaves the control untouched when it already has the wanted value.
    if (isSelected !== this.IsSelected) this.Checkbox.setValue(isSelected);
  }
}

/** An employee of the salary project. */
export class SalaryProjectEmployeesItemViewModel extends SalaryProjectEmployeesItemBaseViewModel<SalaryProjectEmployeeModel> {
  Number = '';
  PersonnelNumber = '';
  IsFired = false;
  IsResident = false;
  PaymentSystemName = '';
  Status?: string;
  StatusCaption = '';
  HiringDate = '';
  TerminationDate = '';
  DismissAccNumber = '';

  override fromModel(employee: SalaryProjectEmployeeModel): void {
    super.fromModel(employee);
    // The dates are taken out because the row stores them as formatted text. `plain` has only the
    // object's own fields, so `getFullName` below is called on `employee` itself.
    const { HiringDate, TerminationDate, ...plain } = employee;
    this.Id = plain.Id;
    this.Number = this.PersonnelNumber = plain.PersonnelNumber;
    this.FullName = employee.getFullName();
    this.IsFired = plain.IsFired;
    this.IsResident = plain.IsResident;
    this.CardNumber = plain.CardNumber;
    this.PaymentSystemName = plain.PaymentSystemName;
    this.Status = plain.Status;
    this.StatusCaption = plain.StatusCaption;
    this.AccNumber = plain.AccNumber;
    this.DismissAccNumber = plain.DismissAccNumber;
    this.HiringDate = formatDateStringOperation(HiringDate);
    this.TerminationDate = formatDateStringOperation(TerminationDate);
    // Needs `IsFired` from above. A dismissed employee can be ticked only if the options keep
    // dismissed employees enabled.
    this.ShowCheckbox = !this.IsFired || this._isFiredEnabled;
  }

  override getActions(): SalaryProjectItemActionViewModel[] {
    // The options are read when the row is initialized, so a later change doesn't alter the
    // `Actions` of existing rows.
    const { EmployeesActions } = SalaryProjectModuleOptions.Instance.BasicOptions;
    if (!this.IsFired)
      return SalaryProjectItemActionViewModel.prepareDataWithFilter(['create_register', 'employee_delete'], EmployeesActions);
    if (!this._isFiredEnabled) return [];
    // Dismissed employees get this fixed pair, whatever `EmployeesActions` says. `employee_hire`
    // is offered only for a single chosen row.
    return SalaryProjectItemActionViewModel.prepareData({
      create_register: { title: 'Выплатить заработную плату', enabled: true },
      employee_hire: { title: 'Принять сотрудника в ЗП', enabled: true, ignoreAsCommon: true },
    });
  }

  private get _isFiredEnabled(): boolean {
    return SalaryProjectModuleOptions.Instance.BasicOptions.EnabledFired;
  }
}

/** An employee in a payroll. */
export class SalaryProjectPayrollEmployeeItemViewModel extends SalaryProjectEmployeesItemBaseViewModel<SalaryProjectPayrollLineModel> {
  override fromModel(line: SalaryProjectPayrollLineModel): void {
    super.fromModel(line);
    // Missing fields of the line become empty strings, as the row's fields are plain strings.
    this.Id = line.Id ?? '';
    this.FullName = line.FullName ?? '';
    this.AccNumber = line.AccNumber ?? '';
    this.CardNumber = line.CardNumber ?? '';
  }

  override getActions(): SalaryProjectItemActionViewModel[] {
    const { EmployeesActions } = SalaryProjectModuleOptions.Instance.BasicOptions;
    return SalaryProjectItemActionViewModel.prepareDataWithFilter(['create_payroll', 'employee_delete'], EmployeesActions);
  }
}

/** The caller has to call `initialize`. */
export function salaryProjectEmployeesItemViewModelFabric(
  item: unknown,
): SalaryProjectEmployeesItemViewModel | SalaryProjectPayrollEmployeeItemViewModel | undefined {
  // The returned row is still blank and has no actions. A model of any other class gives
  // undefined.
  if (item instanceof SalaryProjectPayrollLineModel) return new SalaryProjectPayrollEmployeeItemViewModel();
  return item instanceof SalaryProjectEmployeeModel ? new SalaryProjectEmployeesItemViewModel() : undefined;
}
