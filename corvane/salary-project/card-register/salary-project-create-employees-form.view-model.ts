/*
 * Runs the form of a card register: a list of employees, plus one pair of step forms in which a
 * single employee is entered or changed. `initialize` must come first, since the controls, the
 * rows and the steps all read its lists. After that, `describe` opens the steps, `putEmployee`
 * copies their data into a row, and `updateModel` gathers the rows into the register. The switch
 * for a common card is passed down to the rows, so that the card type is asked for either once or
 * in each row.
 */
import { takeUntil } from 'rxjs';

import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { CreateRegisterTypeDictionary } from 'corvane/salary-project/data/register-kinds';
import type { SalaryProjectCreateEmployeesItemModel } from 'corvane/salary-project/data/salary-project-create-employees-item.model';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { GeneralInfoConfig, GeneralInfoStepViewModel } from './general-info-step.view-model';
import { SalaryAddressFormViewModel } from './salary-address-form.view-model';
import { StepViewModel } from './step.view-model';
import { CardChoices, SalaryProjectCreateEmployeesFormItemViewModel } from './salary-project-create-employees-form-item.view-model';

type Item = SalaryProjectCreateEmployeesFormItemViewModel;

export interface CreateEmployeesConfig extends GeneralInfoConfig, CardChoices {
  salaryContractId?: string;
}

/** The form of a register for salary cards: the list of employees, and the steps in which one of them is entered. */
export class SalaryProjectCreateEmployeesFormViewModel extends DocumentCreateFormViewModel<
  SalaryProjectRegisterModel,
  'CardType' | 'IsCommonCardType'
> {
  /**
   * Comes from the configuration at first. A register that is opened later replaces it if it names
   * a contract.
   */
  SalaryContractId?: string;
  /** The personal data of the employee who is being entered. */
  General!: GeneralInfoStepViewModel;
  /**
   * Made anew by each call of `describe`, so don't hold on to an old instance.
   */
  Address!: SalaryAddressFormViewModel;
  /** The current step, or the list of employees. */
  Steps = new StepViewModel();

  /**
   * The callback reads `_config` when a row is made, so rows can be added only after `initialize`.
   */
  private readonly _lines = new LinesFormViewModel<Item>(this, 'Items', () => this._createItem());
  private _config!: CreateEmployeesConfig;
  /** The employee whose data is being changed; undefined for a new one. */
  private _changed?: Item;
  /** How the register was created, by the server's `registryType`. */
  private _registryType: string = CreateRegisterTypeDictionary.register_employee_direct;

  constructor() {
    super(DocumentTypes.salary_employee_card_req, DocumentModules.rozuvoz, () => new SalaryProjectRegisterModel());
    this.ButtonModels = [
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить реестр', 1),
      new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить реестр', 2),
    ];
  }

  get Items(): readonly Item[] {
    return this._lines.Lines;
  }

  /** All employees get the same card, in the office of the contract. */
  get IsCommonCardType(): boolean {
    return Boolean(this.getFormValue('IsCommonCardType'));
  }

  override initialize(config: CreateEmployeesConfig): void {
    // Has to be set before `super.initialize()`, because `getControls` takes the card types from
    // it.
    this._config = config;
    this.SalaryContractId = config.salaryContractId;
    super.initialize();
    this.valueChanges('IsCommonCardType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._followCommon());
    // The step forms have subscriptions of their own, which end together with those of this form.
    this.takeUntil$.subscribe(() => this._endSteps());
    // Opens empty steps, so that `General` and `Address` exist before the first employee is
    // entered.
    this.describe();
  }

  override getControls(): FormControlViewModel[] {
    const { cardTypes } = this._config;
    return [
      new SwitchToggleFormControlViewModel('IsCommonCardType', true, { label: 'Одинаковые карты для всех' }),
      new SelectFormControlViewModel('CardType', cardTypes[0], cardTypes, { label: 'Вид карты', required: true }),
    ];
  }

  /** Starts the steps for a new employee, or with the data of one on the register. */
  describe(item?: Item): void {
    // The old step forms are about to be replaced, so their subscriptions are ended first;
    // otherwise they would go on reacting to changes.
    this._endSteps();
    this._changed = item;
    this.General = new GeneralInfoStepViewModel('General');
    this.General.initialize(this._config);
    this.Address = new SalaryAddressFormViewModel('Address');
    if (!item) return;
    this.General.fromModel(item.person, true);
    // The steps are filled from the row, and nothing is written back to it here. That is left to
    // `putEmployee`.
    this.Address.fromModel(item.address);
  }

  /** Takes the data from the steps into the register. */
  putEmployee(): void {
    // `_changed` keeps its value after this call, so `describe` has to run before the next
    // employee is entered. Without it, data entered after changing the second employee would land
    // in the second row again.
    const item = this._changed ?? this._lines.add();
    item.setPerson(this.General.getData(), this.Address.toModel());
    item.IsExpanded = true;
    this._countItems();
  }

  deleteItem(index: number): void {
    this._lines.removeAt(index);
    this._countItems();
  }

  /** Expands the employees with missing data. */
  expandInvalid(): void {
    // Rows that are valid keep their state, so one that the user has opened isn't closed.
    for (const item of this.Items) if (item.Form.invalid) item.IsExpanded = true;
  }

  override fromModel(register?: SalaryProjectRegisterModel, editMode = false, noValidation = false): void {
    if (!register) return;
    super.fromModel(register, editMode, noValidation);
    // Only editing takes over the id and the way of creation. Otherwise the register serves as a
    // source of data, and the form keeps its own values for both.
    if (editMode) {
      this.Id = register.Id;
      this._registryType = register.RegistryType ?? this._registryType;
    }
    this.SalaryContractId = register.SalaryContractId ?? this.SalaryContractId;
    const lines = register.Lines as SalaryProjectCreateEmployeesItemModel[];
    const [first] = lines;
    // The rows are made before the switch is set, because `_followCommon` passes the switch on to
    // the rows that exist at that time.
    this._lines.fromModels(lines);
    this._countItems();
    // An office or a secret word is only entered when each employee has a card of their own.
    this.setFormValue('IsCommonCardType', !lines.some(({ Data }) => Data.branchId || Data.secretWord), true, false);
    // The first row stands for the whole list. If it has no card type, or there are no rows, the
    // current choice stays.
    if (first?.Data.cardType) this.setFormValue('CardType', first.Data.cardType, true, false);
  }

  override updateModel(register: SalaryProjectRegisterModel): void {
    register.setState(this.DocType);
    register.SalaryContractId = this.SalaryContractId;
    register.RegistryType = this._registryType;
    // With a common card the rows leave out their card type, so the loop below has to run after
    // this line to add it. With separate cards each row has already supplied its own, and the
    // method returns early.
    register.Lines = this._lines.toModels();
    if (!this.IsCommonCardType) return;
    const cardType: string | undefined = this.getFormValue('CardType') ?? undefined;
    for (const { Data } of register.Lines as SalaryProjectCreateEmployeesItemModel[]) Data.cardType = cardType;
  }

  private _createItem(): Item {
    const item = new SalaryProjectCreateEmployeesFormItemViewModel(this._config);
    // Assigned even when the value is true, because the setter is what disables the row's card
    // controls. Without it a new row would show them as active.
    item.IsCommonCardType = this.IsCommonCardType;
    return item;
  }

  private _countItems(): void {
    // Goes over each row and not just the new one: when a second employee is added, the first has
    // to stop being single. It must run after each change in the number of rows.
    for (const item of this.Items) item.IsSingle = this.Items.length === 1;
  }

  private _followCommon(): void {
    // The card type is required in one place at a time: here for a common card, in the rows for
    // separate ones.
    this.ControlsMap.CardType.replaceOptions({ required: this.IsCommonCardType }, { emitEvent: false });
    for (const item of this.Items) item.IsCommonCardType = this.IsCommonCardType;
  }

  private _endSteps(): void {
    // The first call comes from `initialize`, before any step form has been made, hence the
    // optional calls.
    this.General?.unsubscribeFromChanges();
    this.Address?.unsubscribeFromChanges();
  }
}
