/*
 * Builds the form to open an account, keeps its fields consistent while the user chooses, and
 * fills the claim. Choosing a package lists its periods; choosing a period sets CurrentPackage,
 * clears the old options and emits TariffId$, after which setPackageOptions is expected with the
 * new ones. The visible switches Dravmel and Transfers are mirrored in group fields created for
 * the options at hand, and the claim is written from those group fields. Prices are recalculated
 * whenever the tariff or an option changes. initialize has to run before the other methods, as
 * they rely on its controls.
 */
import { TranslateService } from '@ngx-translate/core';
import { Subject, takeUntil } from 'rxjs';

import { numberSeparator, parseNumber } from 'corvane/core/utils/number.utils';
import { changeStringCase } from 'corvane/core/utils/string.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { OfficeFormControlViewModel, PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { PackageOption, RkoOptionsTypes } from 'corvane/rko/package-option';
import { RkoTariffModel } from 'corvane/rko/rko-tariff.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { AccountFormType } from '../enums/account-form-type.enum';
import { AccountTariffType } from '../enums/account-tariff-type.enum';
import { CreateAccountModel } from './create-account.model';

/** Each group of options has a checkbox and a select field. Both are created when a package has such options. */
type GroupChoice = 'OptionPlat' | 'OptionPfl' | 'OptionKass';
/**
 * The two names of a group differ by the ending: 'OptionPlatGroup' is the checkbox and
 * 'OptionPlat' the select field. The code goes from one to the other by that ending, so keep it
 * when adding a group.
 */
type GroupField = GroupChoice | `${GroupChoice}Group`;

export type CreateAccountField =
  | 'Currency'
  | 'Office'
  | 'Kpp'
  | 'Package'
  | 'PackagePeriod'
  | 'Prolongation'
  | 'Dravmel'
  | 'DravmelOption'
  | 'Transfers'
  | 'CommissionAcc'
  | GroupField;

/**
 * Both codes count as roubles, so a rouble form offers whichever of them the dictionary has.
 */
const rubleCodes = ['810', '643'];
/**
 * This is compared with the length of the INN. A 12-character INN hides the KPP; a shorter or
 * missing one shows it.
 */
const entrepreneurInn = 12;
const { OPTION_KASS, OPTION_PFL, OPTION_PLAT } = RkoOptionsTypes;

/** The form to open an account, with its currency, office and service package. */
export class CreateAccountFormViewModel extends DocumentCreateFormViewModel<CreateAccountModel, CreateAccountField> {
  FormType = AccountFormType.RUB;
  UserInfo?: OrganizationInfoModel;
  Tariffs: RkoTariffModel[] = [];
  Products: AccountModel[] = [];
  Currency: DictionaryBaseModel[] = [];
  TariffsPeriodOptions: SelectItemModel[] = [];
  ServicePackageOptions: PackageOption[] = [];
  /**
   * Undefined means the standard tariff. _chooseVariant sets it, and the price and the claim are
   * both derived from it.
   */
  CurrentPackage?: RkoTariffModel;
  ShowPackage = false;
  ShowPackagePeriod = false;
  /** The options of the chosen tariff could not be read. */
  OptionsFailed = false;
  /** Emits the id of the chosen tariff. The form manager then reads its options. */
  readonly TariffId$ = new Subject<RkoTariffModel['Id']>();

  /**
   * The costs of the chosen options, 0 when there is none. They are kept apart so that changing
   * one option leaves the other's cost alone.
   */
  TransfersOptionCost = 0;
  DravmelOptionCost = 0;
  TotalAmount = 0;
  /** The price without the discount. */
  TotalAmountWithDiscount = 0;
  ShowDiscountAmount = false;
  ShowKpp = true;
  AllowToCreateClaim = true;
  /** The options by group. */
  filteredOptions: PackageOption[][] = [];
  areControlsAdded = false;

  readonly textForOptions: Partial<Record<GroupField, { label: string; hint: string }>> = {
    OptionPlatGroup: {
      label: 'Опция "Дравмель"',
      hint: 'Дополнительное количество переводов за пределы Банка через Систему ДБО на Расчетный месяц',
    },
    OptionPflGroup: {
      label: 'Опция "Переводы физическим лицам"',
      hint: 'Дополнительная сумма нетарифицируемых переводов на счета физических лиц на Расчетный месяц',
    },
  };

  /** Ends the subscriptions to the fields of the former package's groups. */
  private readonly _groupsEnd = new Subject<void>();

  constructor(
    docType: keyof typeof DocumentTypes,
    protected readonly _translate: TranslateService,
  ) {
    // docType is the name of an enum member, not its value, so it is looked up here.
    super(DocumentTypes[docType], DocumentModules.rozuvoz, () => new CreateAccountModel());
    this.ButtonModels = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить', 0),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 1),
    ];
  }

  override initialize(
    config: { formType?: AccountFormType } = {},
    userInfo?: OrganizationInfoModel,
    tariffs: RkoTariffModel[] = [],
    offices: PickableOffice[] = [],
    products: AccountModel[] = [],
    currency: DictionaryBaseModel[] = [],
    allowToCreateClaim = true,
  ): void {
    // getControls reads these fields, so they are set before the base class initializes the form.
    // The offices and the subscriptions come afterwards, because they need the finished controls.
    this.FormType = config.formType ?? AccountFormType.RUB;
    this.UserInfo = userInfo;
    this.Tariffs = tariffs;
    this.Products = products;
    this.Currency = currency;
    this.ShowKpp = userInfo?.INN?.length !== entrepreneurInn;
    this.AllowToCreateClaim = allowToCreateClaim;
    // The package field exists in both kinds of form, but it is required only for a rouble account
    // with tariffs to choose from.
    this.ShowPackage = this.FormType === AccountFormType.RUB && tariffs.length > 0;
    super.initialize();
    (this.ControlsMap.Office as OfficeFormControlViewModel).setOffices(offices);
    this._followChoices();
    if (!allowToCreateClaim) this.disabledForm();
  }

  override getControls(): FormControlViewModel[] {
    const isCurrency = this.FormType === AccountFormType.CURR;
    const currencies = this.getAvailableCurrency().map(({ Caption = '', Code, IsoCode }) => new SelectItemModel(Code, Caption, IsoCode));
    const packages = this.getUniquePackageNames().map(
      ({ PackagePrefix, ServiceDescription, ServicePackageName = '' }) =>
        new SelectItemModel(PackagePrefix, ServicePackageName, ServiceDescription),
    );
    // The list shows the bank's names untranslated, so these two names are translated here.
    const [name, description] = ['Стандартный тариф', 'Без пакета услуг'].map((text) => this._translate.instant(text) as string);
    // This item is the default. Its value is expected to match no tariff's prefix, which is how
    // _choosePackage recognizes that no package is wanted.
    const standard = new SelectItemModel(AccountTariffType.STARNDART, name, description);
    // A rouble form starts with its first currency chosen, while a currency form leaves the choice
    // to the user and also requires an account for the commission. The period list starts empty
    // and the two switches start read-only, until a package and its options unlock them.
    return [
      new SelectFormControlViewModel('Currency', isCurrency ? undefined : currencies[0]?.Value, currencies, {
        required: true,
        label: 'Валюта счёта',
        showDescription: true,
        showSearch: isCurrency,
      }),
      new OfficeFormControlViewModel('Office', undefined, { required: true, label: 'Отделение банка' }),
      // The bank knows the KPP; the claim can't contain another one.
      new TextFormControlViewModel('Kpp', this.UserInfo?.KPP ?? '', { label: 'КПП', readonly: true }),
      new SelectFormControlViewModel('Package', AccountTariffType.STARNDART, [standard, ...packages], {
        required: this.ShowPackage,
        label: 'Пакет услуг',
        showDescription: true,
      }),
      new SelectFormControlViewModel('PackagePeriod', undefined, [], {
        required: false,
        label: 'Срок действия пакета',
        showDescription: true,
      }),
      new RadioButtonFormControlViewModel(
        'Prolongation',
        undefined,
        [new RadioButtonItemViewModel('Продлевать автоматически', '1'), new RadioButtonItemViewModel('Не продлевать', '0')],
        { required: false, label: 'Продление пакета' },
      ),
      new SwitchToggleFormControlViewModel('Dravmel', false, { label: 'Дравмель', readonly: true }),
      new SelectFormControlViewModel('DravmelOption', undefined, [], { required: false, label: 'Опция', showDescription: true }),
      new SwitchToggleFormControlViewModel('Transfers', false, { label: 'Перевод на счета физических лиц', readonly: true }),
      new SelectProductFormControlViewModel(
        'CommissionAcc',
        undefined,
        SelectProductFormControlItemViewModel.prepareBaseData(this.Products),
        {
          required: isCurrency,
          label: 'Счёт списания комиссии',
          noProducts: 'Сначала откройте счёт в рублях',
        },
      ),
    ];
  }

  getAvailableCurrency(): DictionaryBaseModel[] {
    const isRuble = ({ Code }: DictionaryBaseModel) => rubleCodes.includes(Code ?? '');
    // Keeps an item when both sides agree. Code 840 is not a rouble code, so a rouble form drops
    // it (false against true) and a currency form keeps it (false against false). An item without
    // a code counts as foreign currency.
    return this.Currency.filter((item) => isRuble(item) === (this.FormType === AccountFormType.RUB));
  }

  /** One tariff of each package: a package has several, for different periods. */
  getUniquePackageNames(): RkoTariffModel[] {
    // A tariff stays if it is the first with its prefix: for the prefixes A, A, B the first and
    // the third remain.
    return this.Tariffs.filter(
      ({ PackagePrefix }, index, tariffs) => tariffs.findIndex((tariff) => tariff.PackagePrefix === PackagePrefix) === index,
    );
  }

  /** Sets the options that the chosen tariff allows. */
  setPackageOptions(options: PackageOption[]): void {
    // The claim has no field for cash options.
    this.ServicePackageOptions = options.filter(({ optionGroup }) => optionGroup !== OPTION_KASS);
    this.preparePackageOptions(this.ServicePackageOptions);
    this.prepareOptionsData(this.ServicePackageOptions);
    // This has to follow prepareOptionsData, which ends the former group subscriptions and creates
    // the checkboxes that are listened to here.
    this._followOptions();
    const sizes = this.ServicePackageOptions.filter(({ optionGroup }) => optionGroup === OPTION_PLAT);
    // The visible list has the same absId values as the hidden OptionPlat field, so a chosen value
    // can be copied across as it is.
    (this.ControlsMap.DravmelOption as SelectFormControlViewModel).ListItems = sizes.map(toOptionItem);
  }

  calculatePackageAmount(): void {
    // The options are added to both totals, so they don't affect the discount. With prices 3000
    // and 3500 and an option for 300 the totals are 3300 and 3800, and the discount is shown.
    const options = this.TransfersOptionCost + this.DravmelOptionCost;
    this.TotalAmount = options + parseNumber(this.CurrentPackage?.ZonePrice);
    this.TotalAmountWithDiscount = options + parseNumber(this.CurrentPackage?.UnDiscSum);
    this.ShowDiscountAmount = this.TotalAmount !== this.TotalAmountWithDiscount;
  }

  /**
   * required applies to the period and the prolongation. With onlyOptions these two stay
   * untouched, which _chooseVariant needs: it runs on a change of the period and would otherwise
   * erase the value just chosen.
   */
  clearPackageSettings(required = false, onlyOptions = false): void {
    if (!onlyOptions) {
      for (const name of ['PackagePeriod', 'Prolongation'] as const) {
        this.ControlsMap[name].replaceOptions({ required }, { emitEvent: false });
        this.ControlsMap[name].resetValue();
      }
    }
    this.ControlsMap.DravmelOption.resetValue();
    // Switching these off also unchecks their groups and sets the option costs back to 0, through
    // the subscriptions made in _followChoices.
    for (const name of ['Dravmel', 'Transfers'] as const) this.setFormValue(name, false, true, false);
  }

  /** Only options that the package has can be switched on. */
  preparePackageOptions(options: PackageOption[]): void {
    const has = (group: RkoOptionsTypes) => options.some(({ optionGroup }) => optionGroup === group);
    this.setOptionsAdmission(this.ControlsMap.Dravmel, !has(OPTION_PLAT));
    this.setOptionsAdmission(this.ControlsMap.Transfers, !has(OPTION_PFL));
  }

  /**
   * The flag means read-only, not permission: true locks the switch. That is why the caller
   * negates its check for the group.
   */
  setOptionsAdmission(control: FormControlViewModel, readonly: boolean): void {
    control.setReadonly(readonly, { emitEvent: false });
  }

  /** Replaces the fields for the former package's options with new ones. */
  prepareOptionsData(options: PackageOption[] = []): void {
    // The subscriptions end before their fields are removed, so the removal can't set off the
    // rules between groups. The list of options is emptied too, because setGroupOptionControl
    // appends to it.
    this._groupsEnd.next();
    this.removeControls(this._getGroupFields());
    this.filteredOptions = [];
    // A group with several options appears once here, so it gets one checkbox and one select
    // field.
    const groups = [...new Set(options.map(({ optionGroup }) => optionGroup))];
    // The field name comes from the group's code: 'OPTION_PLAT' becomes 'OptionPlat' and then
    // 'OptionPlatGroup'.
    this.setOptionGroupsControls(
      groups.map((group) => `${changeStringCase(group)}Group` as GroupField),
      options,
    );
    this.areControlsAdded = true;
    this.setRequiredFields();
  }

  setOptionGroupsControls(names: GroupField[], options: PackageOption[]): void {
    for (const name of names) {
      if (this.getControl(name)) continue;
      // A group without an entry in textForOptions gets a checkbox without a label or hint, since
      // spreading undefined adds nothing.
      this.setControl(
        new CheckboxFormControlViewModel(name, false, { required: false, floatLabelMode: true, ...this.textForOptions[name] }),
      );
      this.setGroupOptionControl(options, name.replace(/Group$/, '') as GroupChoice);
    }
  }

  setGroupOptionControl(options: PackageOption[], name: GroupChoice): void {
    const ofGroup = options.filter(({ optionGroup }) => changeStringCase(optionGroup) === name);
    // The options are stored even if the field exists already, because the claim is looked up in
    // this list and not in the field's items.
    this.filteredOptions.push(ofGroup);
    if (this.getControl(name)) return;
    const settings = { required: false, floatLabelMode: true, isAllowClear: true };
    this.setControl(new SelectFormControlViewModel(name, undefined, ofGroup.map(toOptionItem), settings));
  }

  /** Only one group can be checked, and then one of its options is required. */
  setRequiredFields(): void {
    const checkboxes = this._getGroupFields().filter(isCheckbox);
    for (const name of checkboxes) {
      // Unchecking another group runs that group's own handler with false. It unchecks nothing
      // further and just drops its requirement, so the chain stops there. The requirement is
      // changed without an event, hence the explicit validity update at the end.
      this.valueChanges(name)
        .pipe(takeUntil(this._groupsEnd), takeUntil(this.takeUntil$))
        .subscribe((isOn) => {
          const others = checkboxes.filter((other) => other !== name && this.getFormValue(other));
          if (isOn) for (const other of others) this.setFormValue(other, false, true, false);
          this.ControlsMap[toChoice(name)].replaceOptions({ required: Boolean(isOn) }, { emitEvent: false });
          this.Form.updateValueAndValidity();
        });
    }
  }

  disabledForm(): void {
    this.setFormReadonly(true);
    // Without buttons the form can still be read, but it offers no action to save or sign.
    this.ButtonModels = [];
  }

  unsubscribeFromChange(): void {
    // Ends the group subscriptions, which have their own subject, and then calls the base method,
    // whose name differs by just the final s.
    this._groupsEnd.next();
    this.unsubscribeFromChanges();
  }

  override updateModel(claim: CreateAccountModel): void {
    const { CurrentPackage, FormType } = this;
    claim.RequestType = FormType === AccountFormType.RUB ? '1' : '2';
    claim.CurrTypeId = this.getFormValue('Currency');
    // '1' stands for the standard tariff and '0' for a package.
    claim.StandardTarif = CurrentPackage ? '0' : '1';
    claim.StatementOrder = '1';
    claim.OfficeCode = this.getFormValue('Office')?.Value;
    if (FormType === AccountFormType.CURR) claim.CommissAccount = this.getFormValue('CommissionAcc')?.Number;
    // With the standard tariff the claim gets no package, prolongation or options, so those fields
    // are not written.
    if (!CurrentPackage) return;
    claim.PacketId = String(CurrentPackage.Id);
    claim.PacketProlong = this.getFormValue('Prolongation');
    for (const option of this._getChosenOptions()) writeOption(claim, option);
  }

  private _getChosenOptions(): PackageOption[] {
    // Takes the checked groups and finds the option whose absId is in the group's select field. A
    // group whose value matches no option gives an empty array, which flatMap drops.
    return this._getGroupFields()
      .filter(isCheckbox)
      .filter((name) => this.getFormValue(name))
      .flatMap((name) => this.filteredOptions.flat().find(({ absId }) => absId === this.getFormValue(toChoice(name))) ?? []);
  }

  private _getGroupFields(): GroupField[] {
    // Matches 'OptionPlat' and 'OptionPlatGroup' but not 'DravmelOption', which doesn't begin with
    // the word. A new field named in this way would be removed with every change of options.
    return this.Controls.map(({ Name }) => Name).filter((name): name is GroupField => /^Option[A-Z]/.test(name));
  }

  /**
   * Connects the visible fields to the state behind them. A change of package leads to the period,
   * the period to the tariff, and the two switches to the hidden group fields and the costs.
   */
  private _followChoices(): void {
    this.valueChanges('Package')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((prefix) => this._choosePackage(prefix));
    this.valueChanges('PackagePeriod')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((id) => this._chooseVariant(this.Tariffs.find(({ Id }) => Id === id)));
    // Switching on makes an option required but adds no cost yet; the cost comes with the choice
    // in DravmelOption. Switching off clears that choice, so that its cost goes too.
    this.valueChanges('Dravmel')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isOn) => {
        if (!isOn) this.ControlsMap.DravmelOption.resetValue();
        this.ControlsMap.DravmelOption.replaceOptions({ required: Boolean(isOn) }, { emitEvent: false });
        this._setGroup('OptionPlat', isOn);
      });
    this.valueChanges('DravmelOption')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((absId) => this._setOption('OptionPlat', absId));
    this.valueChanges('Transfers')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isOn) => {
        // Transfers has no visible list, so the first option of its group is taken when the switch
        // is turned on. Switching off passes null, which clears the field and the cost.
        const [option] = this.ServicePackageOptions.filter(({ optionGroup }) => optionGroup === OPTION_PFL);
        this._setGroup('OptionPfl', isOn);
        this._setOption('OptionPfl', isOn ? option?.absId : null);
      });
  }

  /** Keeps the visible switches in step with the group checkboxes, from which the claim is filled. */
  private _followOptions(): void {
    for (const [choice, toggle] of [
      ['OptionPlat', 'Dravmel'],
      ['OptionPfl', 'Transfers'],
    ] as const) {
      if (!this.getControl(choice)) continue;
      // When one group unchecks another, this turns off the visible switch of the other. The
      // comparison stops the echo: a switch that caused the change already has the same value and
      // is not set again.
      this.valueChanges(`${choice}Group`)
        .pipe(takeUntil(this._groupsEnd), takeUntil(this.takeUntil$))
        .subscribe((isOn) => Boolean(isOn) !== Boolean(this.getFormValue(toggle)) && this.setFormValue(toggle, isOn, true, false));
    }
  }

  private _choosePackage(prefix?: string): void {
    // One package has a variant for each period. A prefix without variants, like that of the
    // standard tariff, hides the period and makes it optional.
    const variants = this.Tariffs.filter(({ PackagePrefix }) => PackagePrefix === prefix);
    this.ShowPackagePeriod = variants.length > 0;
    this.TariffsPeriodOptions = variants.map(
      (variant) => new SelectItemModel(variant.Id, variant.getTerm(), `${numberSeparator(variant.ZonePrice, false)} ₽`),
    );
    // Clearing the period also clears CurrentPackage through the period's subscription, so the old
    // price doesn't stay with the new package.
    this.clearPackageSettings(this.ShowPackagePeriod);
    (this.ControlsMap.PackagePeriod as SelectFormControlViewModel).ListItems = this.TariffsPeriodOptions;
  }

  private _chooseVariant(variant?: RkoTariffModel): void {
    // Resetting an empty period gives undefined again, and this check then avoids clearing and
    // loading a second time.
    if (variant === this.CurrentPackage) return;
    this.CurrentPackage = variant;
    this.OptionsFailed = false;
    // The switches are turned off while the former group fields still exist, and the next call
    // then removes those fields. The new tariff thus starts without options until its own have
    // been loaded.
    this.clearPackageSettings(false, true);
    this.setPackageOptions([]);
    this.calculatePackageAmount();
    // Automatic prolongation is the default, but a choice the user has already made is kept.
    if (variant && !this.getFormValue('Prolongation')) this.setFormValue('Prolongation', '1', true, false);
    // This comes last because a listener may answer at once, as the form manager does when no
    // tariff is chosen. Emitted earlier, the options it sets would be wiped by the steps above.
    this.TariffId$.next(variant?.Id);
  }

  private _setGroup(choice: GroupChoice, isOn: boolean): void {
    // Does nothing if the package lacks the group or the checkbox already agrees. Together with
    // the check in _followOptions this keeps the switch and the checkbox from setting each other
    // in a loop.
    if (this.getControl(choice) && Boolean(this.getFormValue(`${choice}Group`)) !== Boolean(isOn))
      this.setFormValue(`${choice}Group`, Boolean(isOn), true, false);
  }

  private _setOption(choice: GroupChoice, absId?: PackageOption['absId'] | null): void {
    this.setFormValue(choice, absId ?? null, true, false);
    // An absId that matches no option costs 0, so clearing a choice also lowers the total.
    const cost = this.ServicePackageOptions.find((option) => option.absId === absId)?.connectionCost ?? 0;
    if (choice === 'OptionPlat') this.DravmelOptionCost = cost;
    else this.TransfersOptionCost = cost;
    this.calculatePackageAmount();
  }
}

function toOptionItem({ absId, connectionCost, optionName }: PackageOption): SelectItemModel {
  // An option without a cost, or with a cost of 0, shows no price.
  return new SelectItemModel(absId, optionName, connectionCost ? `${numberSeparator(connectionCost, false)} ₽` : undefined);
}

/**
 * The return type narrows the name for the compiler, so that after this filter toChoice accepts
 * it.
 */
function isCheckbox(name: GroupField): name is `${GroupChoice}Group` {
  return name.endsWith('Group');
}

function toChoice(checkbox: `${GroupChoice}Group`): GroupChoice {
  // The $ limits the replacement to the ending: 'OptionPflGroup' becomes 'OptionPfl'.
  return checkbox.replace(/Group$/, '') as GroupChoice;
}

/**
 * Each of the two groups has its own set of fields in the claim: OPTION_PLAT fills the Option_1
 * fields and OPTION_PFL the Option_3 fields. An option of another group writes nothing.
 */
function writeOption(claim: CreateAccountModel, { absId, optionCode, optionGroup }: PackageOption): void {
  if (optionGroup === OPTION_PLAT) {
    claim.Option_1 = '1';
    claim.Option_1_code = optionCode;
    claim.Option_1_absId = String(absId);
    // The number is the last two characters of the code, so 'OPTION_PLAT_20' gives '20'.
    claim.option_1_number = optionCode.slice(-2);
  }
  if (optionGroup === OPTION_PFL) {
    claim.Option_3 = '1';
    claim.Option_3_code = optionCode;
    claim.Option_3_absId = String(absId);
  }
}
