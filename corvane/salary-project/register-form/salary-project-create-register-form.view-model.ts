/*
 * Edits a salary register: header values, a sorted and paged list of employee lines, and two
 * switches that add staff in bulk. initialize takes the settings first, then prepares the codes,
 * the controls, the switches and the lines, and only at the end listens to the header. _setLines
 * is the one place that replaces the lines; it also renews the form array, the page number and the
 * total. In dismiss mode there is no header and no amount is counted, so the methods that touch
 * them check IsDismissMode. fromModel and updateModel carry a stored register in and out.
 */
import { FormArray } from '@angular/forms';
import { debounceTime, Subscription, takeUntil } from 'rxjs';

import { formatMonthAndYearToShortString } from 'corvane/core/utils/date-format.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { SalaryProjectEmployeeModel } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectRegisterLineModel } from 'corvane/salary-project/data/salary-project-register-line.model';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import type { SalaryPaymentCodeDto } from 'corvane/salary-project/salary-project.service';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { monthOptions } from './month-options';
import { parsePeriod } from './salary-period';
import { RegisterLineCodes, SalaryProjectCreateRegisterLineFormViewModel } from './salary-project-create-register-line-form.view-model';
import { SalaryProjectItemsGroupTotalViewModel } from './salary-project-items-group-total.view-model';

type Line = SalaryProjectCreateRegisterLineFormViewModel;

export interface CreateRegisterConfig {
  /** The employees on the new register. */
  employees?: SalaryProjectEmployeeModel[];
  /** The employees who can be added. */
  staff?: SalaryProjectEmployeeModel[];
  isDismissMode?: boolean;
  salaryContractAccept?: boolean;
  salaryContractId?: string;
  salaryEmployeeId?: string;
  registryType?: string;
  revenueTypeCodes?: DictionaryBaseModel[];
  paymentTypeCodes?: SalaryPaymentCodeDto[];
}

/**
 * In milliseconds, for debounceTime.
 */
const headerPause = 100;
/** Fields of the register's header, with the fields of the lines that take their values. */
const headerFields = [
  ['PayDate', 'PayDate'],
  ['RevenueCode', 'RevenueTypeCode'],
  ['PaymentCode', 'PaymentCode'],
] as const;
/**
 * A plain comparison by character codes would put ё after я; the Russian collator keeps it next to
 * е. compare is bound to its collator, so it can be used on its own.
 */
const byName = new Intl.Collator('ru').compare;

/** The form of a register: the employees, and the values that all of them have in common. */
export class SalaryProjectCreateRegisterFormViewModel extends DocumentCreateFormViewModel<
  SalaryProjectRegisterModel,
  'PaymentCode' | 'RevenueCode' | 'PayDate'
> {
  readonly Currency = 'RUR';
  readonly TotalModel = new SalaryProjectItemsGroupTotalViewModel();
  IsDismissMode = false;
  SalaryContractAccept = false;
  SalaryContractId?: string;
  salaryEmployeeId?: string;
  registryType?: string;
  FioSortSign = true;
  /** In lower case. */
  FilterString = '';
  /**
   * Counts from 0.
   */
  PageNumber = 0;
  PageSize = 10;
  /**
   * Both switches are created by initializeCheckboxes and are undefined before that.
   */
  TotalCheckbox!: SwitchToggleFormControlViewModel;
  TotalWorkCheckbox!: SwitchToggleFormControlViewModel;
  /** False after the user has removed an employee: then switching "all" off doesn't remove the others. */
  clearAll = true;

  private _lines: Line[] = [];
  /** The ids of the employees that a switch has added. */
  private readonly _addedBySwitch = new Set<string>();
  private _staff: SalaryProjectEmployeeModel[] = [];
  /**
   * The same codes are kept twice, as the header and the lines label them differently.
   */
  private _headerCodes: RegisterLineCodes = { paymentCodes: [], revenueCodes: [] };
  private _lineCodes: RegisterLineCodes = { paymentCodes: [], revenueCodes: [] };
  private _amounts?: Subscription;

  constructor() {
    super(DocumentTypes.unknown, DocumentModules.rozuvoz, () => new SalaryProjectRegisterModel());
    this.ButtonModels = [
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить реестр', 1),
      new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить реестр', 2),
    ];
  }

  get Lines(): readonly Line[] {
    return this._lines;
  }

  /** The employees who can still be added. */
  get others(): SalaryProjectEmployeeModel[] {
    const known = new Set(this._lines.map(({ SalaryEmployeeId }) => SalaryEmployeeId));
    return this._staff.filter((employee) => !known.has(employee.Id) && this._isAllowed(employee));
  }

  get MatchingLines(): Line[] {
    // Matches only the beginning of the name: "ан" finds Анна but not Иван. An empty filter finds
    // every line.
    const found = this._lines.filter(({ FullName }) => FullName.toLowerCase().startsWith(this.FilterString));
    const sign = this.FioSortSign ? 1 : -1;
    // sort works in place, but on the new array from filter, so _lines keeps its own order.
    // Dismissed employees aren't put last here.
    return found.sort((one, other) => sign * byName(one.FullName, other.FullName));
  }

  get PageableLines(): Line[] {
    // Page 2 with 10 lines each covers indexes 20 to 29; with 23 matches it shows the last 3.
    return this.MatchingLines.slice(this.PageNumber * this.PageSize, (this.PageNumber + 1) * this.PageSize);
  }

  private get _isWithFired(): boolean {
    return !this.IsDismissMode && SalaryProjectModuleOptions.Instance.BasicOptions.EnabledFired;
  }

  override initialize(config: CreateRegisterConfig = {}): void {
    const { employees, paymentTypeCodes = [], revenueTypeCodes = [], staff = employees } = config;
    // Without employees nothing is set up, and super.initialize isn't reached either.
    if (!employees) return;
    this.IsDismissMode = Boolean(config.isDismissMode);
    this.SalaryContractAccept = Boolean(config.salaryContractAccept);
    this.SalaryContractId = config.salaryContractId;
    this.salaryEmployeeId = config.salaryEmployeeId;
    this.registryType = config.registryType;
    this._staff = staff ?? [];
    this.setDocIdentity();
    // Comes before super.initialize, because getControls needs the codes for its options.
    this._setCodes(paymentTypeCodes, revenueTypeCodes);
    super.initialize();
    this.initializeCheckboxes();
    this.TotalModel.ButtonModels = this.ButtonModels;
    this.initializeLines(employees);
    this.watchForFormChanges();
  }

  override getControls(): FormControlViewModel[] {
    if (this.IsDismissMode) return [];
    const code = { required: false, floatLabelMode: true, isAllowClear: true };
    const { paymentCodes, revenueCodes } = this._headerCodes;
    return [
      new SelectFormControlViewModel('PaymentCode', null, paymentCodes, { ...code, label: 'Код вида выплаты' }),
      new SelectFormControlViewModel('RevenueCode', null, revenueCodes, { ...code, label: 'Код вида дохода' }),
      new DateFormControlViewModel('PayDate', null, { ...monthOptions, floatLabelMode: true, label: 'Период' }),
    ];
  }

  setDocIdentity(): void {
    const { salary_reg_dismissal, salary_reg_trans_money, salary_reg_trans_money_order } = DocumentTypes;
    const ofContract = this.SalaryContractAccept ? salary_reg_trans_money_order : salary_reg_trans_money;
    // Dismiss mode decides first; the contract flag only matters outside it.
    this.DocType = this.IsDismissMode ? salary_reg_dismissal : ofContract;
  }

  initializeLines(employees: SalaryProjectEmployeeModel[]): void {
    this._setLines(employees.filter((employee) => this._isAllowed(employee)).map((employee) => this._createLine(employee)));
  }

  initializeCheckboxes(): void {
    const create = (name: string, label: string) => new SwitchToggleFormControlViewModel(name, false, { required: false, label });
    this.TotalCheckbox = create('SelectedTotal', this.IsDismissMode ? 'Все сотрудники организации' : 'Добавить всех, включая уволенных');
    this.TotalWorkCheckbox = create('SelectedWorkTotal', 'Добавить только работающих');
    // Everyone, or only those still working. Which of them may be on the register is left to
    // _isAllowed.
    this._followSwitch(this.TotalCheckbox, this.TotalWorkCheckbox, () => true);
    this._followSwitch(this.TotalWorkCheckbox, this.TotalCheckbox, ({ IsFired }) => !IsFired);
  }

  /** A new value in the header replaces those of all lines. The user can change each line afterwards. */
  watchForFormChanges(): void {
    if (this.IsDismissMode) return;
    // The pause lets only the last of several quick changes through. An empty value is skipped, so
    // clearing a header field leaves the lines as they are.
    for (const [header, own] of headerFields)
      this.valueChanges(header)
        .pipe(debounceTime(headerPause), takeUntil(this.takeUntil$))
        .subscribe((value) => value && this._lines.forEach((line) => line.setFormValue(own, value, false, false)));
  }

  addEmployeeLines(employees: { toModel(): SalaryProjectEmployeeModel }[]): void {
    // Taken once before adding, so the rows given mustn't name an employee twice.
    const known = new Set(this._lines.map(({ SalaryEmployeeId }) => SalaryEmployeeId));
    const added = employees.map((row) => row.toModel()).filter((employee) => !known.has(employee.Id) && this._isAllowed(employee));
    this._setLines([...this._lines, ...added.map((employee) => this._createLine(employee))]);
  }

  removeLine(employeeId: string): void {
    const switches = [this.TotalCheckbox, this.TotalWorkCheckbox];
    if (switches.some((one) => one.getValue())) {
      // Set before the switches go off, since their watchers read it: the other employees added by
      // a switch are meant to stay.
      this.clearAll = false;
      for (const one of switches) one.setValue(false, false, false);
    }
    this._setLines(this._lines.filter(({ SalaryEmployeeId }) => SalaryEmployeeId !== employeeId));
  }

  /** Changes to the page with the first line that has an error. */
  showFirstInvalid(): void {
    const isOnPage = this.PageableLines.some(({ Form }) => Form.invalid);
    if (isOnPage || !this._lines.some(({ Form }) => Form.invalid)) return;
    // The line with the error may be filtered out. Without a filter MatchingLines has every line,
    // so findIndex does find one: index 23 with 10 lines a page gives page 2.
    this.FilterString = '';
    this.PageNumber = Math.floor(this.MatchingLines.findIndex(({ Form }) => Form.invalid) / this.PageSize);
  }

  /**
   * An empty form builds its lines from the stored ones. A form that initialize has filled keeps
   * its employees, and only those found in the stored register get its values.
   */
  override fromModel(register?: SalaryProjectRegisterModel, editMode = false, noValidation = false): void {
    if (!register) return;
    super.fromModel(register, editMode, noValidation);
    if (editMode) this.Id = register.Id;
    this.SalaryContractId = register.SalaryContractId ?? this.SalaryContractId;
    this.registryType = register.RegistryType ?? this.registryType;
    // Without events, as otherwise the header's values would replace those of the stored lines.
    if (!this.IsDismissMode) {
      this.setFormValue('PaymentCode', register.PaymentCode, false, false);
      this.setFormValue('RevenueCode', register.RevenueTypeCode, false, false);
      this.setFormValue('PayDate', parsePeriod(register.Period), false, false);
    }
    if (!this._lines.length) this._setLines(register.Lines.flatMap((line) => this._createLineOf(line, editMode)));
    else
      for (const line of this._lines) {
        // The header was set without events, so lines that aren't stored have to be given its
        // values here.
        const saved = register.Lines.find(({ SalaryEmployeeId }) => SalaryEmployeeId === line.SalaryEmployeeId);
        if (saved) line.fromModel(saved);
        else this._applyHeader(line);
      }
    // Counted again, as _setLines isn't called for lines that were already present.
    this._recount();
  }

  override updateModel(register: SalaryProjectRegisterModel): void {
    register.setState(this.DocType);
    register.SalaryContractId = this.SalaryContractId;
    register.RegistryType = this.registryType;
    if (!this.IsDismissMode) {
      register.PaymentCode = this.getFormValue('PaymentCode') ?? undefined;
      register.RevenueTypeCode = this.getFormValue('RevenueCode') ?? undefined;
      // An empty result becomes undefined, so a register without a month has no Period.
      register.Period = formatMonthAndYearToShortString(this.getFormValue('PayDate')) || undefined;
      register.Amount = this.TotalModel.Amount;
    }
    register.Lines = this._lines.map((line) => line.toModel());
  }

  private _setCodes(payments: SalaryPaymentCodeDto[], revenues: DictionaryBaseModel[]): void {
    // By number, because as text "10" would come before "9". The copy leaves the caller's array in
    // its order.
    const sorted = [...payments].sort((one, other) => parseInt(one.code, 10) - parseInt(other.code, 10));
    const create = (withName: boolean): RegisterLineCodes => ({
      paymentCodes: sorted.map(({ code, name }) => toItem(code, name, withName)),
      revenueCodes: revenues.map(({ Code = '', Description, Name }) => toItem(Code, Description ?? Name ?? '', withName)),
    });
    this._headerCodes = create(true);
    this._lineCodes = create(false);
  }

  /** Dismissed employees can't be dismissed again, and can only be paid if the bank allows it. */
  private _isAllowed({ IsFired }: SalaryProjectEmployeeModel): boolean {
    return !IsFired || this._isWithFired;
  }

  private _createLine(employee?: SalaryProjectEmployeeModel): Line {
    const line = new SalaryProjectCreateRegisterLineFormViewModel(this._lineCodes, this.IsDismissMode);
    if (employee) line.fromEmployeeModel(employee);
    // Comes after the employee's data, so that the header's values stand.
    this._applyHeader(line);
    return line;
  }

  /** A copy of a register leaves out employees who can't be on a new one. */
  private _createLineOf(saved: SalaryProjectRegisterLineModel, editMode: boolean): Line[] {
    const employee = this._staff.find(({ Id }) => Id === saved.SalaryEmployeeId);
    // An edited register keeps all its lines, even for an employee who has been dismissed or isn't
    // among the staff. In the latter case the line has no employee data and is filled from the
    // stored line.
    if (!editMode && !(employee && this._isAllowed(employee))) return [];
    const line = this._createLine(employee);
    // Comes after _createLine, which has applied the header, so that the stored values are the
    // last to be written.
    line.fromModel(saved);
    return [line];
  }

  private _applyHeader(line: Line): void {
    if (this.IsDismissMode) return;
    for (const [header, own] of headerFields) {
      const value = this.getFormValue(header);
      // Empty header fields don't wipe what the line has.
      if (value) line.setFormValue(own, value, false, false);
    }
  }

  /** Sorted by name, with dismissed employees last. */
  private _setLines(lines: Line[]): void {
    // Needs the old list, so it runs before _lines is replaced.
    for (const gone of this._lines) if (!lines.includes(gone)) gone.unsubscribeFromChanges();
    // A working employee counts as 0 and a dismissed one as 1, so this difference decides before
    // the names do: a working Яна comes before a dismissed Анна.
    this._lines = [...lines].sort((one, other) => Number(one.IsFired) - Number(other.IsFired) || byName(one.FullName, other.FullName));
    const forms = new FormArray(this._lines.map(({ Form }) => Form));
    this.Form.setControl('Lines', forms);
    // The form array is new each time, so the subscription to the old one is dropped before the
    // next begins.
    this._amounts?.unsubscribe();
    this._amounts = forms.valueChanges.pipe(takeUntil(this.takeUntil$)).subscribe(() => this._recount());
    // Keeps the page within what is left. With 10 lines a page, going from 21 matches to 20 moves
    // page 2 to page 1; with no matches the result is -1 until Math.max makes it 0.
    this.PageNumber = Math.max(0, Math.min(this.PageNumber, Math.ceil(this.MatchingLines.length / this.PageSize) - 1));
    this._recount();
  }

  private _recount(): void {
    // Each line counts as 0 when dismissing, so no amount is read.
    this.TotalModel.recount(this._lines.map((line) => (this.IsDismissMode ? 0 : line.getFormValue('Amount'))));
  }

  private _followSwitch(
    own: SwitchToggleFormControlViewModel,
    other: SwitchToggleFormControlViewModel,
    isMeant: (employee: { IsFired: boolean }) => boolean,
  ): void {
    own.ValueChanges.pipe(takeUntil(this.takeUntil$)).subscribe((isOn) => {
      if (!isOn) {
        if (this.clearAll) this._removeAdded();
        return;
      }
      // Switches the other one off, and removes the employees that it has added and that this one doesn't include.
      if (other.getValue()) this._removeAdded((line) => !isMeant(line));
      // Without an event, as the other switch's watcher could otherwise remove everyone it has
      // added.
      other.setValue(false, false, false);
      this.clearAll = true;
      // others leaves out employees already on the register, so those present before aren't
      // recorded here as added by a switch.
      const added = this.others.filter(isMeant);
      for (const { Id } of added) this._addedBySwitch.add(Id);
      // Wraps each employee in the shape of a list row, which addEmployeeLines expects.
      this.addEmployeeLines(added.map((employee) => ({ toModel: () => employee })));
    });
  }

  /** Removes the employees added by a switch, except those who already have an amount. */
  private _removeAdded(isUnwanted: (line: Line) => boolean = () => true): void {
    // An amount marks a line as worked on. In dismiss mode amounts don't matter, so each line
    // counts as untouched.
    const isUntouched = (line: Line) => this.IsDismissMode || !line.getFormValue('Amount');
    // A line goes only if a switch added it, it is untouched and it is unwanted. On changing from
    // everyone to working employees only, a dismissed one without an amount goes, while one with
    // an amount stays.
    this._setLines(
      this._lines.filter((line) => !(this._addedBySwitch.has(line.SalaryEmployeeId) && isUntouched(line) && isUnwanted(line))),
    );
  }
}

/** The header shows codes with their names. The lines only have room for the codes. */
function toItem(code: string, description: string, withName: boolean): SelectItemModel {
  // Code 5 reads "5 — name" in the header, but just 5 in a line, where the description is passed
  // separately.
  return withName ? new SelectItemModel(code, `${code} — ${description}`) : new SelectItemModel(code, code, description);
}
