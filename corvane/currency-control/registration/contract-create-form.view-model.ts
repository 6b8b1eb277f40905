/*
 * Runs the form of a claim that covers four cases: a trade contract or a credit agreement, each
 * either new or moved from another bank. The loaded dictionaries have to be stored before the
 * controls are built; after that, value changes drive three rules, which show fields, describe the
 * agreement to its lines and reckon the amount in rubles. An order is read into the form by
 * fromModel and written back by updateModel, which takes the detailed terms only for a new
 * contract. Switching the case hides fields but doesn't erase them.
 */
import dayjs from 'dayjs';
import { merge, takeUntil } from 'rxjs';

import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { round } from 'corvane/core/utils/number.utils';
import type { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import {
  PickableProduct,
  SelectProductFormControlItemViewModel,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import type { EntitledPersonModel } from '../entitled-person.model';
import { ClaimExecutor, ExecutorControl } from '../form/claim-executor';
import { CurrencyClaimFormViewModel } from '../form/currency-claim-form.view-model';
import { DealpassContrOrderModel } from './dealpass-contr-order.model';
import { DealpassCredOrderModel } from './dealpass-cred-order.model';
import type { DealpassOrderBaseModel } from './dealpass-order-base.model';
import type { NonResidentModel } from './non-resident.model';
import { NonresidentFormViewModel } from './nonresident-form.view-model';
import { PaymentReturnFormViewModel } from './payment-return-form.view-model';
import type { PaymentReturnModel } from './payment-return.model';
import { createRegistrationControls, RegistrationControl } from './registration-controls';

/** Registers a contract or a credit agreement with the bank, for the first time or after another bank. */
export class ContractCreateFormViewModel extends CurrencyClaimFormViewModel<DealpassOrderBaseModel, RegistrationControl | ExecutorControl> {
  /** Contracts from this amount in rubles have to be registered. */
  LimitAmount?: number;
  /** The contract's amount in rubles at the central bank's rate. */
  ContractAmountRub = 0;
  ContractEndDateTodayMessage = '';
  readonly WithOutDocsMessage = 'Без документов банк не поставит контракт на учёт';

  private _accounts: SelectProductFormControlItemViewModel[] = [];
  private _persons: EntitledPersonModel[] = [];
  private _countries: DictionaryBaseModel[] = [];
  private _currencies: DictionaryBaseModel[] = [];
  private _beneficiaries: BeneficiaryModel[] = [];
  private _settings = new DocSettings();
  private _kpp: SelectItemModel[] = [];

  private readonly _executor = new ClaimExecutor(this);
  /**
   * The factory reads the dictionaries when a line is made, so lines may be added only after
   * initialize has stored the lists.
   */
  private readonly _nonResidents = new LinesFormViewModel(
    this,
    'NonResidentList',
    () => new NonresidentFormViewModel(this._countries, this._beneficiaries),
  );
  /**
   * A line gets the currency known at its creation. Later changes reach it through
   * _describeAgreement.
   */
  private readonly _returns = new LinesFormViewModel(this, 'PaymentReturnList', () => new PaymentReturnFormViewModel(this._currency));

  constructor(
    readonly IsCredit: boolean,
    public IsOther: boolean,
  ) {
    // The factory reads IsCredit and IsOther when it is called, not here. They are assigned only
    // once super has returned, and setOther may change IsOther later, so a new order follows the
    // current choice.
    super(IsCredit ? DocumentTypes.dealpass_cred_181 : DocumentTypes.dealpass_contr_181, () =>
      this.IsCredit ? new DealpassCredOrderModel(this.IsOther) : new DealpassContrOrderModel(this.IsOther),
    );
  }

  get NonResidentList(): NonresidentFormViewModel[] {
    return this._nonResidents.Lines;
  }

  get PaymentReturnList(): PaymentReturnFormViewModel[] {
    return this._returns.Lines;
  }

  /** The person whom the bank may ask about the claim. */
  get Executor(): ClaimExecutor {
    return this._executor;
  }

  /** The letter code of the contract's currency. */
  private get _currency(): string | undefined {
    // Undefined while no currency is chosen or the dictionary lacks the code. The form holds Code,
    // whereas the amounts and payment lines are given IsoCode.
    return this._currencies.find(({ Code }) => Code === this.getFormValue('ContractCurrCode'))?.IsoCode;
  }

  override initialize(
    products: PickableProduct[] = [],
    employees: EntitledPersonModel[] = [],
    countryList: DictionaryBaseModel[] = [],
    currencies: DictionaryBaseModel[] = [],
    beneficiaries: BeneficiaryModel[] = [],
    docSettings = new DocSettings(),
    organization?: OrganizationInfoModel,
  ): void {
    // The fields up to the settings are filled before super.initialize, because getControls builds
    // the select lists and file limits from them.
    this._accounts = SelectProductFormControlItemViewModel.prepareBaseData(products);
    this._persons = employees;
    this._countries = countryList;
    this._currencies = currencies;
    this._beneficiaries = beneficiaries;
    this._settings = docSettings;
    // KPPKr comes before KPP, and a missing one is left out, so the list may have two, one or no
    // items.
    this._kpp = [organization?.KPPKr, organization?.KPP].flatMap((kpp) => (kpp ? new SelectItemModel(kpp, kpp) : []));
    this.LimitAmount = docSettings.LimitAmount;
    super.initialize();
    // The form starts with one blank foreign party, and removeLineForm never takes the last one
    // away.
    this.appendLineForm();
    this._startRules();
    // Comes last, since it reads the values of the finished form to decide which fields to show.
    this.setOther(this.IsOther);
  }

  override getControls(): FormControlViewModel[] {
    const currencies = this._currencies.map(({ Caption, Code, Name }) => new SelectItemModel(Code, `${Code} ${Caption ?? Name}`));
    return [
      ...this._executor.getControls(this._persons, true),
      ...createRegistrationControls({ isCredit: this.IsCredit, kpp: this._kpp, accounts: this._accounts, currencies }),
      this._createFilesControl(this._settings.attachmentLimits, true),
    ];
  }

  /** Changes between a new contract and one from another bank. The entered values are kept. */
  setOther(isOther: boolean): void {
    this.IsOther = isOther;
    // IsOther isn't a control, so no value change would start this rule.
    this._showFields();
  }

  appendLineForm(line?: NonResidentModel, editMode = false): void {
    this._nonResidents.add(line, editMode);
  }

  /** A contract needs at least one foreign party. */
  removeLineForm(index: number): void {
    if (this.NonResidentList.length > 1) this._nonResidents.removeAt(index);
  }

  appendPaymentLineForm(line?: PaymentReturnModel, editMode = false): void {
    this._returns.add(line, editMode);
    // The new line knows only the currency so far; this also gives it the dates of the agreement.
    this._describeAgreement();
  }

  removePaymentLineForm(index: number): void {
    // The last line stays. To do without a schedule, the user turns off FlagPayReturn instead.
    if (this.PaymentReturnList.length > 1) this._returns.removeAt(index);
  }

  /** The claim needs at least one file, attached before or now. */
  override setAttachments(attachments?: AttachmentModel[]): void {
    super.setAttachments(attachments);
    // Replaces the rule whenever the attachments change: with one stored file the field is
    // optional, with none it is required again.
    this.getControl('Files')?.replaceOptions({ required: !attachments?.length });
  }

  override fromModel(order: DealpassOrderBaseModel, editMode = false): void {
    super.fromModel(order, editMode);
    this._executor.fromModel(order);
    for (const name of ['IsContractNumber', 'IsContractAmount', 'Export', 'IsDirectInvest', 'FlagPayReturn'] as const)
      this.setFormValue(name, !!order[name], true, false);
    for (const name of ['ContractNumber', 'ContractDate', 'ContractEndDate', 'ContractCurrCode', 'ContractAmount'] as const)
      this.setFormValue(name, order[name], true, false);
    for (const name of ['PsNumber', 'ExportType', 'DebetsAmount'] as const) this.setFormValue(name, order[name], true, false);
    // An order without a KPP leaves the form's present value alone.
    if (order.Kpp) this.setFormValue('Kpp', order.Kpp, true, false);
    // A copy would cost another fee, so the user has to choose the paid services again.
    if (editMode)
      for (const name of ['IsUrgent', 'FlagSPD', 'CommissionAccountId', 'Email'] as const)
        this.setFormValue(name, order[name], true, false);
    // For an order without parties, the blank line from initialize remains.
    if (order.NonResidentList.length) this._nonResidents.fromModels(order.NonResidentList, editMode);
    if (order.PaymentReturnList.length) this._returns.fromModels(order.PaymentReturnList, editMode);
    // In a stored claim without an amount the user has already confirmed this.
    this.setFormValue('IsApproveContractAmount', !!order.IsContractAmount, true, false);
    this._describeAgreement();
    // Runs after the flags and lines are restored, as the visible fields depend on them. A new
    // credit whose order has FlagPayReturn but no payments gets its first blank line here.
    this.setOther(order.IsOther);
  }

  override updateModel(order: DealpassOrderBaseModel): void {
    super.updateModel(order);
    this._executor.updateModel(order);
    const isOn = (name: RegistrationControl) => !!this.getFormValue(name);
    order.Id = this.Id;
    order.IsOther = this.IsOther;
    order.Kpp = this.getFormValue('Kpp') ?? undefined;
    order.ContractNumber = this.getFormValue('ContractNumber');
    order.ContractDate = this.getFormValue('ContractDate');
    order.IsContractNumber = isOn('IsContractNumber');
    order.IsUrgent = isOn('IsUrgent');
    order.FlagSPD = isOn('FlagSPD');
    // The account is read only when a paid service is chosen. A value left in the hidden field
    // isn't copied to the order here.
    if (order.IsUrgent || order.FlagSPD) order.CommissionAccountId = this.getFormValue('CommissionAccountId')?.Id;
    if (order.FlagSPD) order.Email = this.getFormValue('Email');
    order.DpDocType = this.IsOther ? '1' : '0';
    // For a contract from another bank, its unique number replaces the detailed terms. Parties,
    // currency, amount and end date may still be in the form from before the switch, but aren't
    // written to the order.
    if (this.IsOther) order.PsNumber = this.getFormValue('PsNumber');
    else this._updateNewContract(order, isOn);
  }

  private _updateNewContract(order: DealpassOrderBaseModel, isOn: (name: RegistrationControl) => boolean): void {
    order.NonResidentList = this._nonResidents.toModels();
    order.ContractCurrCode = this.getFormValue('ContractCurrCode');
    order.ContractAmount = this.getFormValue('ContractAmount') ?? undefined;
    order.ContractEndDate = this.getFormValue('ContractEndDate');
    order.IsContractAmount = isOn('IsContractAmount');
    if (this.IsCredit) {
      order.FlagPayReturn = isOn('FlagPayReturn');
      // Lines entered before the flag was turned off remain in the form, so the order explicitly
      // gets an empty schedule.
      order.PaymentReturnList = order.FlagPayReturn ? this._returns.toModels() : [];
      order.IsDirectInvest = isOn('IsDirectInvest');
      order.DebetsAmount = this.getFormValue('DebetsAmount') ?? undefined;
    } else {
      order.Export = isOn('Export');
      order.ExportType = this.getFormValue('ExportType') ?? undefined;
    }
  }

  private _startRules(): void {
    this._executor.initPersonValueChangesSub();
    // Merges the changes of the named controls, so a rule runs after a change of any one of them,
    // until the form's stop signal.
    const on = (names: RegistrationControl[], run: () => void) =>
      merge(...names.map((name) => this.valueChanges(name)))
        .pipe(takeUntil(this.takeUntil$))
        .subscribe(run);
    on(['IsContractNumber', 'IsContractAmount', 'Export', 'FlagPayReturn', 'IsUrgent', 'FlagSPD'], () => this._showFields());
    // The currency stands in this group and the next: here it updates the payment lines, there the
    // ruble amount and the currency of the amount fields.
    on(['ContractDate', 'ContractEndDate', 'ContractCurrCode'], () => this._describeAgreement());
    on(['ContractAmount', 'ContractCurrCode', 'IsContractAmount'], () => this._reckonRubles());
  }

  private _showFields(): void {
    const isOn = (name: RegistrationControl) => !!this.getFormValue(name);
    const isNew = !this.IsOther;
    // Both are false for a contract from another bank, which hides the fields of either kind
    // together.
    const [isContract, isCredit] = [isNew && !this.IsCredit, isNew && this.IsCredit];
    // For a new trade contract with Export on and IsContractAmount off, the table shows Export,
    // ExportType and ContractAmount, and hides IsApproveContractAmount, PsNumber and the credit
    // fields. For one from another bank it shows PsNumber and hides the currency, amounts and end
    // date. The number and the paid services depend only on their own flags.
    const shown: Partial<Record<RegistrationControl, boolean>> = {
      PsNumber: this.IsOther,
      ContractNumber: !isOn('IsContractNumber'),
      ContractEndDate: isNew,
      ContractCurrCode: isNew,
      ContractAmount: isNew && !isOn('IsContractAmount'),
      IsContractAmount: isNew,
      IsApproveContractAmount: isNew && isOn('IsContractAmount'),
      Export: isContract,
      ExportType: isContract && isOn('Export'),
      IsDirectInvest: isCredit,
      DebetsAmount: isCredit,
      FlagPayReturn: isCredit,
      CommissionAccountId: isOn('IsUrgent') || isOn('FlagSPD'),
      Email: isOn('FlagSPD'),
    };
    for (const [name, isShown] of Object.entries(shown)) this._show(isShown, name as RegistrationControl);

    const hasSchedule = isCredit && isOn('FlagPayReturn');
    // The first payment is added before the lists are switched below, so that the blank line is
    // already part of the schedule when its state is settled.
    if (hasSchedule && !this.PaymentReturnList.length) this.appendPaymentLineForm();
    this._checkLines('NonResidentList', isNew);
    this._checkLines('PaymentReturnList', hasSchedule);
  }

  /** Hidden lines keep their values and aren't validated. */
  private _checkLines(name: string, isChecked: boolean): void {
    const lines = this.Form.get(name);
    // Acts only if the state has to change: a disabled list that should be checked is enabled, and
    // an enabled one that shouldn't be is disabled. A missing list gives undefined, which equals
    // neither value, so it is skipped. No event is emitted, as the user has entered nothing.
    if (lines?.disabled === isChecked) lines[isChecked ? 'enable' : 'disable']({ emitEvent: false });
  }

  private _describeAgreement(): void {
    const [from, until] = [this.getFormValue('ContractDate'), this.getFormValue('ContractEndDate')];
    // The agreement can't end before it is signed, so the start date becomes the earliest end
    // date.
    this.getControl('ContractEndDate')?.replaceOptions({ minDate: from }, { emitEvent: false });
    for (const line of this.PaymentReturnList) line.setAgreement(from, until, this._currency);
    // Compares whole days: if today is the 10th, an end on the 9th brings the message, while an
    // end on the 10th doesn't. Without an end date the message is cleared.
    const isOver = !!until && dayjs(until).isBefore(getBankToday(), 'day');
    this.ContractEndDateTodayMessage = isOver ? 'Срок обязательств уже истёк. Проверьте дату завершения' : '';
  }

  private _reckonRubles(): void {
    const code = this.getFormValue('ContractCurrCode');
    // An unknown currency or a missing rate counts as 0, so the ruble amount is then 0 as well.
    const rate = this._currencies.find(({ Code }) => Code === code)?.CbRate ?? 0;
    // The amount field may keep a value while it is hidden, so the flag for a contract without an
    // amount overrides it.
    const amount = this.getFormValue('IsContractAmount') ? 0 : (this.getFormValue('ContractAmount') ?? 0);
    // For example, 1000.50 at a rate of 90.1234 gives 90168.4617, which is rounded to 90168.46.
    this.ContractAmountRub = round(amount * rate, 2);
    for (const name of ['ContractAmount', 'DebetsAmount'] as const)
      this.getControl<AmountFormControlViewModel>(name)?.setCurrency(this._currency);
  }
}
