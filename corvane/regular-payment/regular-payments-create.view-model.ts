/*
 * Runs the form in which a regular payment is set up, and turns it into a claim. Loaded data
 * enters through initialize, which has to come first; an existing payment order may then be put in
 * with setPaymentData. After that, subscriptions keep dependent fields in step: the payee and
 * account decide the INN rules, the BIC the hours and the correspondent account, the kind of
 * amount and the period which fields are needed. PayeeFields looks after the payee and
 * PurposeWithVat after the VAT text. At the end updateModel copies only the values that apply to
 * the chosen kind and period.
 */
import { takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { contragetAutocompleteFilterFn } from 'corvane/contragent/contragent-select-items';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { PayeeFields, toPayeeItem } from 'corvane/contragent/payee-fields';
import { SelectBankModel } from 'corvane/contragent/select-bank.model';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import {
  checkResidentAccForRegularPayments,
  checkRubAccCurrencyForRegularPayments,
  isBudgetAccountNumber,
} from 'corvane/core/forms/validation/account.validators';
import { getPurposeValidator, paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { RegexpReplaceMasks, Regexps } from 'corvane/core/utils/masks';
import { isAccNumberOfFL } from 'corvane/core/utils/account-number.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AccountNumberAutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/account-number-autocomplete-input-form-control.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { ChangeBikAccountService } from 'corvane/form-controls/view-models/change-bik-account.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import {
  getBikControlOptions,
  getInnControlOptions,
  getInnFLControlOptions,
  getKppControlOptions,
} from 'corvane/form-controls/view-models/requisite-control.options';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { createIncomeItems } from 'corvane/payment-order/form/collected-amount';
import {
  changeFormatNdsDescription,
  getDescriptionNdsFromDescription,
  getNdsRateText,
  getNdsTypeFromDescription,
} from 'corvane/payment-order/form/purpose/nds-text';
import { PurposeWithVat } from 'corvane/payment-order/form/purpose/purpose-with-vat';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { DocumentRegularPaymentModel, formatPaymentTime } from './document-regular-payment.model';
import { findNextPayment } from './next-payment';
import {
  DayOfWeekDescription,
  hasAmount,
  hasPercent,
  Periodicity,
  PeriodicityDay,
  RegularPaymentType,
  RegularPaymentTypeDescription,
} from './regular-payment.enums';

type PayeeField = 'CorrFullName' | 'Inn' | 'Kpp' | 'BankBik' | 'AccNumber' | 'TreasuryAccount';
export type RegularPaymentField =
  | PayeeField
  | 'AccId'
  | 'AmountType'
  | 'Amount'
  | 'Percent'
  | 'Description'
  | 'NdsTypeId'
  | 'RevenueTypeCode'
  | 'PayPeriod'
  | 'PeriodWeek'
  | 'PeriodMonth'
  | 'PayTime';

/**
 * Everything may be missing: lists then count as empty, and the form still opens.
 */
export interface RegularPaymentFormData {
  banks?: BankRuModel[];
  contragents?: ContragentModel[];
  ndsType?: DictionaryNdsTypeModel[];
  /** The bank's own BICs: transfers inside the bank are possible until later in the evening. */
  ownBiks?: string[];
  /** Without the calendar the first working day of a month is unknown. */
  calendar?: WorkingDayCalendar;
}

const purposeLength = 210;
/**
 * The currency code is in digits 6 to 8 of an account number, as in 40702810900000012345. Both
 * codes stand for rubles.
 */
const { RUB, RUR } = { RUB: '643', RUR: '810' };
const digits = { inputMode: 'numeric' as const, regexpReplaceMask: RegexpReplaceMasks.onlyDigits };

/**
 * One of two sets of rules for the same field. The form starts with this one, and
 * checkFormForFlRequesties swaps them.
 */
const innOfCompany = getInnControlOptions({ ...digits, required: true });
/** A person may have no INN. */
const innOfPerson = getInnFLControlOptions({
  ...digits,
  required: false,
  regexp: `^0$|${Regexps.innIndividual}`,
  // The value "0" stands for a missing INN, so it is accepted before the ordinary check sees it.
  customValidators: (control) => (control.value === '0' ? null : ValidationService.innValidator(control)),
});

/** Fields that a payment order already fills in. */
const givenByPayment = ['AccId', 'CorrFullName', 'Inn', 'Kpp', 'BankBik', 'AccNumber'] as const;

/** The claim for a regular payment, which the bank then makes by itself. */
export class RegularPaymentsCreateViewModel extends DocumentCreateFormViewModel<DocumentRegularPaymentModel, RegularPaymentField> {
  /** The company has no suitable account to pay from, so the form can't be filled in. */
  showAccountWarningMessage = false;
  /** The name of the bank whose correspondent or treasury account the form shows. */
  selectedBank = '';
  /**
   * Changes together with selectedBank and is undefined while the BIC belongs to no known bank.
   */
  bank?: SelectBankModel;
  /** The counterparties that can be paid this way. */
  DboContragents: ContragentModel[] = [];
  /** The payee is a person, whose income may be protected. */
  isCorrFl = false;
  /**
   * PayeeFields calls back with the chosen payee, or with none, and asks proposeAccount which
   * account to fill in.
   */
  readonly Payee = new PayeeFields({ take: (payee) => this._takePayee(payee), propose: proposeAccount });

  /**
   * This and the next lists are filled by initialize before the controls are created, because
   * getControls reads them.
   */
  private _products: SelectProductFormControlItemViewModel[] = [];
  private _banks: BankRuModel[] = [];
  private _ownBiks: string[] = [];
  private _calendar?: WorkingDayCalendar;
  /** Only names the rate, as the sum may differ between payments. */
  private readonly _vat = new PurposeWithVat(this, { withSum: false });
  /**
   * Joins account and BIC, which can only be checked against each other. It is given to the
   * account control at creation and gets both controls afterwards.
   */
  private readonly _accountWithBik = new ChangeBikAccountService();

  constructor() {
    super(DocumentTypes.regular_payment_on, DocumentModules.rozuvoz, () => new DocumentRegularPaymentModel());
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  /**
   * Inside the getter the name means the imported function, not the getter itself.
   */
  get hasAmount(): boolean {
    return hasAmount(this.getFormValue('AmountType'));
  }

  get hasPercent(): boolean {
    return hasPercent(this.getFormValue('AmountType'));
  }

  get period(): Periodicity {
    return this.getFormValue('PayPeriod');
  }

  /** The bank may pay as early as tomorrow, even when the user has just paid the same by hand. Empty until the schedule is filled in. */
  get firstPayment(): string {
    // An invalid or empty field counts as not filled in. A disabled control isn't valid in Angular
    // either, so the day of a period that isn't chosen is ignored.
    const read = (name: RegularPaymentField) => (this.ControlsMap[name].Control.valid ? this.getFormValue(name) || undefined : undefined);
    const [periodMonth, periodWeek, payTime] = (['PeriodMonth', 'PeriodWeek', 'PayTime'] as const).map(read);
    const { period: payPeriod } = this;
    // A daily payment needs no day, a weekly one needs the weekday and a monthly one the day of
    // the month.
    const isKnown = payPeriod === Periodicity.DAILY || (payPeriod === Periodicity.WEEKLY ? periodWeek : periodMonth);
    if (!payTime || !isKnown) return '';
    const schedule = { payPeriod, periodMonth, periodWeek, payTime };
    // Without a calendar no day counts as a working day, so a schedule for the first or last
    // working day finds no payment. A plain number such as "25" doesn't depend on the calendar.
    return formatPaymentTime(findNextPayment(schedule, (day) => !!this._calendar?.isWorkingDay(day.toDate()))?.toDate());
  }

  /** The right VAT text, when the purpose says something else. */
  get unplacedNds(): string {
    return this._vat.unplacedNds;
  }

  /**
   * The order is fixed: first the data that getControls reads, then the controls, then the helpers
   * that work on them, and the subscriptions last.
   */
  override initialize(products?: ProductBaseModel[] | null, data: RegularPaymentFormData = {}): void {
    this.showAccountWarningMessage = !products?.length;
    this._products = SelectProductFormControlItemViewModel.prepareBaseData(products ?? []);
    this._banks = data.banks ?? [];
    this._ownBiks = data.ownBiks ?? [];
    this._calendar = data.calendar;
    this.DboContragents = (data.contragents ?? []).filter(canBePaid);
    // A copy is sorted, so the dictionary that was passed in keeps its own order.
    this._vat.types = [...(data.ndsType ?? [])].sort((one, other) => getNdsPlace(one) - getNdsPlace(other));
    super.initialize();
    // Both controls must exist by now, so this can't move above the base initialization.
    this._accountWithBik.setControls(this.getControl('AccNumber'), this.getControl('BankBik'), this._banks);
    this.Payee.start(this, { name: 'CorrFullName', account: 'AccNumber', bik: 'BankBik' });
    // Without an account the form is locked and nothing is watched, as no field can change.
    if (this.showAccountWarningMessage) return this.setFormReadonly(true);
    // If there is just one account, there is nothing to choose, so it is filled in.
    if (this._products.length === 1) this.setFormValue('AccId', this._products[0], true, false);
    this._watch();
    // The subscriptions react to later changes only, so the starting kind and period have to be
    // applied once by hand.
    this._followAmountType();
    this._followPeriod();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new SelectProductFormControlViewModel('AccId', null, this._products, {
        label: 'Счёт списания',
        placeholder: 'Введите счет или название счета',
        required: true,
      }),
      new AutocompleteInputFormControlViewModel('CorrFullName', null, this._getContragentItems(), {
        label: 'Получатель',
        placeholder: 'Название, ФИО или ИНН',
        required: true,
        allowInput: true,
        textarea: true,
        showDescription: false,
        resultValue: 'object',
        showTextInsteadRawValue: true,
        setSelectedItemWhenUnfocused: false,
        customValidators: paymentText,
        filterFn: contragetAutocompleteFilterFn,
      }),
      new TextFormControlViewModel('Inn', '', innOfCompany),
      new TextFormControlViewModel('Kpp', '', getKppControlOptions()),
      this.сorrAccountControl,
      new AutocompleteInputFormControlViewModel(
        'BankBik',
        '',
        this._getBanks(),
        getBikControlOptions(this._banks, { label: 'БИК банка получателя' }),
      ),
      new SelectFormControlViewModel('TreasuryAccount', null, [], { label: 'Корр. счёт', readonly: true }),
      new SelectFormControlViewModel('AmountType', RegularPaymentType.FIXED_SUM, toItems(RegularPaymentTypeDescription, Number), {
        label: 'Сколько платить',
        required: true,
      }),
      new AmountFormControlViewModel('Amount', null, { label: 'Сумма перевода', required: true, minValue: 0.01, currency: 'RUB' }),
      new TextFormControlViewModel('Percent', '', {
        label: 'Процент',
        inputMode: 'numeric',
        // Without its comma 1,5 would become 15.
        regexpReplaceMask: /[^\d.,]/g,
        maxLength: 4,
        regexp: /^([1-9]\d?|100)$/,
        hint: 'От 1 до 100',
      }),
      new TextAreaFormControlViewModel('Description', '', {
        label: 'Назначение платежа',
        required: true,
        maxLength: purposeLength,
        maxRows: 8,
        isOneLine: true,
        customValidators: getPurposeValidator((text) => this._vat.written.takeOff(text)),
      }),
      new SelectFormControlViewModel('NdsTypeId', null, this._getNdsItems(), {
        label: 'НДС',
        placeholder: 'Выберите вид НДС',
        required: true,
      }),
      new SelectFormControlViewModel('RevenueTypeCode', null, createIncomeItems(), { label: 'Вид дохода', isAllowClear: true }),
      new SelectFormControlViewModel('PayPeriod', Periodicity.MONTHLY, toValues(Object.values(Periodicity)), {
        label: 'Периодичность',
        required: true,
      }),
      new SelectFormControlViewModel('PeriodWeek', null, toItems(DayOfWeekDescription, Number), { label: 'День недели' }),
      new SelectFormControlViewModel('PeriodMonth', null, this.generateDaysOfMonth(), { label: 'День месяца' }),
      new TextFormControlViewModel('PayTime', '', {
        label: 'Время перевода',
        required: true,
        placeholder: 'ЧЧ:ММ',
        inputMode: 'numeric',
        kwMask: { mask: '99:99' },
      }),
    ];
  }

  /** Only accepts ruble accounts of residents outside the treasury. Accounts are suggested once a counterparty is chosen. */
  get сorrAccountControl(): FormControlViewModel {
    // The last three validators look at the number alone, while accbik also takes the BIC into
    // account. This getter makes a new control each time it is read, so code that wants the one in
    // the form has to use getControl.
    return new AccountNumberAutocompleteInputFormControlViewModel('AccNumber', '', [], {
      label: 'Номер счёта',
      hint: 'Номер счёта должен состоять из 20 цифр',
      required: true,
      allowInput: true,
      inputMode: 'numeric',
      accbik: this._accountWithBik,
      customValidators: [checkRubAccCurrencyForRegularPayments(), checkResidentAccForRegularPayments, isBudgetAccountNumber],
    });
  }

  /** Takes payee and purpose from an existing payment order, so that the user only has to choose the schedule. */
  setPaymentData(order: DocumentPaymentOrderModel, noValidation = false): void {
    // The form is locked in this case, and an order can't supply the missing account.
    if (this.showAccountWarningMessage) return;
    const put = (name: RegularPaymentField, value: unknown) => this.setFormValue(name, value, true, !noValidation);
    const { Inn, Fullname = '', Kpp } = order.Contragent;
    // Many people have no INN, and "0" stands for it: it identifies nobody.
    const known = this.DboContragents.find((contragent) => Inn !== '0' && contragent.Inn === Inn);
    // Ids may be numbers or strings, so both sides are compared as text. If the account is no
    // longer offered, the field becomes empty.
    put('AccId', this._products.find(({ Id }) => String(Id) === String(order.AccId)) ?? null);
    // A sum of 0 is treated as none, which leaves the field empty for the user.
    put('Amount', order.Amount || null);
    // Tells Payee whose requisites follow before the name changes, since a name that differs from
    // the former owner's clears the account.
    this.Payee.owner.set(Fullname);
    // The name is the one from the order, even if the payee is in the directory; only the id comes
    // from there.
    put('CorrFullName', new SelectItemModel(known?.Id, Fullname));
    // INN and KPP are written after the name, because _takePayee fills the same two fields when
    // the payee changes.
    put('Inn', Inn ?? '');
    put('Kpp', Kpp || '0');
    put('BankBik', order.CorrDirection.CorrBankBik ?? '');
    put('AccNumber', order.CorrDirection.CorrAccNumber ?? '');
    this._setPurpose(order, noValidation);
    if (order.RevenueTypeCode) put('RevenueTypeCode', order.RevenueTypeCode);
    // Locks the payer's account as well. If it wasn't found, the required field is empty and
    // therefore invalid, and the loop below opens it again.
    this.setContragentReadonly(true);
    // The account may have been closed since, and regular payments can't go to every payee. Invalid fields stay open.
    for (const name of givenByPayment) if (this.ControlsMap[name].Control.invalid) this.ControlsMap[name].setReadonly(false);
  }

  /**
   * Brings the purpose of the order into the form. With a 20% kind, "Аренда В т.ч. НДС 20% -
   * 2000.00 р." becomes "Аренда В т.ч. НДС 20%".
   */
  private _setPurpose({ Description = '', NdsTypeId }: DocumentPaymentOrderModel, noValidation: boolean): void {
    const text = changeFormatNdsDescription(Description);
    // The sum of VAT is removed, as it may differ between payments.
    const nds = getDescriptionNdsFromDescription(text, this._vat.types);
    const written = getNdsTypeFromDescription(text, this._vat.types);
    // The kind named in the order wins over the one in its text, which only helps out when the
    // order names no known kind.
    const type = this._vat.find(NdsTypeId) ?? written;
    const isIndividual = type?.UniqueCode === NdsTypesUniqueCodes.INDIVIDUAL_NDS;
    // Individual VAT has no standard wording to fall back on, so the user's text stays as it was,
    // sum included. Otherwise the VAT passage is cut down to its rate before createDescription
    // settles the kind.
    const purpose = isIndividual ? Description : this.createDescription(nds ? text.replace(nds, getNdsRateText(written)) : text, type?.Id);
    this.setFormValue('Description', purpose, true, !noValidation);
    this.setFormValue('NdsTypeId', type?.Id ?? null, false, false);
  }

  /** The directory tells whether the payee is a person; for other payees the account number does. */
  checkFormForFlRequesties(): void {
    // The related data may be something other than a counterparty, so its class is checked before
    // CorrType is read.
    const payee: unknown = this.getFormValue('CorrFullName')?.RelatedData;
    const kind = payee instanceof ContragentModel ? payee.CorrType : undefined;
    const isCorrFl = kind ? kind === ContragentTypes.FL : isAccNumberOfFL(this.getFormValue('AccNumber'));
    // This runs at each change of the name or account, and the rules need replacing only when the
    // answer is a different one.
    if (isCorrFl === this.isCorrFl) return;
    this.isCorrFl = isCorrFl;
    // No event is sent, so swapping the rules doesn't look like a new INN to those who watch the
    // field.
    this.ControlsMap.Inn.replaceOptions(isCorrFl ? innOfPerson : innOfCompany, { emitEvent: false });
  }

  /** Offers the counterparties as they are now. Whoever has been chosen stays as they are. */
  offerContragents(contragents: ContragentModel[]): void {
    this.DboContragents = contragents.filter(canBePaid);
    this.Payee.offer(this.DboContragents);
    // Whoever has been chosen may have got an account to which no regular payment can go.
    this.Payee.correction.renew(contragents);
  }

  setContragentReadonly(readonly = true): void {
    for (const name of givenByPayment) this.getControl(name)?.setReadonly(readonly);
  }

  /**
   * Goes through the name field, as if the user had picked the payee from the list, so the other
   * requisites follow in the same way.
   */
  setContragent(contragent: ContragentModel): void {
    this.setFormValue('CorrFullName', toPayeeItem(contragent), true, false);
  }

  /** Without arguments, as long as no counterparty is chosen, the form suggests no accounts and all banks. */
  setContragentAccAndBikOptions(corrAccNumbers: SelectItemModel[] = [], corrBankBiks = this._getBanks()): void {
    this.getControl<AutocompleteInputFormControlViewModel>('AccNumber')?.setItems(corrAccNumbers);
    this.getControl<AutocompleteInputFormControlViewModel>('BankBik')?.setItems(corrBankBiks);
  }

  _refillAccNumberByBik(bik: string): void {
    this.Payee.refillAccNumberByBik(bik);
  }

  _refillBikByAccNumber(accNumber: string): void {
    this.Payee.refillBikByAccNumber(accNumber);
  }

  /** A treasury may have several such accounts, other banks have one. */
  updateTreasuryAccountControl(bank?: BankRuModel): void {
    // An unknown bank empties the name, the list and the chosen account, so nothing of the former
    // bank remains.
    this.selectedBank = bank?.Name ?? '';
    this.bank = bank && SelectBankModel.fromBank(bank);
    const accounts = this.getTreasuryAccountSelectItems(bank);
    const control = this.getControl<SelectFormControlViewModel>('TreasuryAccount');
    control?.setItems(accounts);
    // The first account is chosen in advance. With one or none there is nothing to select, so the
    // field is locked.
    control?.setValue(accounts[0]?.Value ?? null, true, false);
    control?.setReadonly(accounts.length < 2);
  }

  getTreasuryAccountSelectItems(bank?: BankRuModel): SelectItemModel[] {
    // A correspondent account takes precedence; the treasury accounts are used only if there is
    // none.
    return toValues(bank?.CorrAccount ? [bank.CorrAccount] : (bank?.TreasuryAccounts ?? []).map(({ number }) => number));
  }

  /** Transfers to other banks end earlier in the day. */
  changeTransferTimeOptions(isExternalTransfer = true): void {
    // The last hour is the only difference: 16:45 is accepted inside the bank and refused for a
    // transfer to another one, where 16:30 is the latest.
    const [end, last] = isExternalTransfer ? ['16:30', '16:([0-2]\\d|30)'] : ['17:00', '16:[0-5]\\d|17:00'];
    const hint = `Укажите в формате: 09:00. Допустимое время перевода с 9:00 до ${end}. Указывается местное время списания денежных средств со счета`;
    // The hour needs two digits, so 9:00 doesn't match but 09:00 does. No event is sent, as the
    // time itself hasn't changed.
    this.getControl('PayTime')?.replaceOptions({ regexp: `^(09:[0-5]\\d|1[0-5]:[0-5]\\d|${last})$`, hint }, { emitEvent: false });
  }

  createDescription(description: string, ndsTypeId?: DictionaryNdsTypeModel['Id']): string {
    // An empty purpose stays empty, so that a VAT text alone doesn't pass for a purpose.
    if (!description) return description;
    const type = this._vat.find(ndsTypeId);
    // Without a kind the rate text of each known kind is taken out, at its first occurrence. Kinds
    // without such a text are skipped.
    if (!type) return this._vat.types.map(getNdsRateText).reduce((text, known) => (known ? text.replace(known, '') : text), description);
    // The kind has to be settled before its text is placed.
    this._vat.settle(type);
    return this._vat.place(description);
  }

  updateDescriptionNds(ndsTypeId?: DictionaryNdsTypeModel['Id']): void {
    this._vat.update(ndsTypeId);
  }

  generateDaysOfMonth(): SelectItemModel[] {
    // Goes up to 31 for any month: in April a payment on "31" is made on the 30th, as isDue takes
    // the smaller of the two.
    const days = Array.from({ length: 31 }, (_, index) => String(index + 1));
    return toValues([...Object.values(PeriodicityDay), ...days]);
  }

  /**
   * Fields that are hidden by the chosen kind or period may still hold a value, so each of them is
   * copied only under its own condition.
   */
  override updateModel(claim: DocumentRegularPaymentModel): void {
    super.updateModel(claim);
    // Empty strings, null and 0 become undefined, so the claim has no empty entries.
    const read = (name: RegularPaymentField) => this.getFormValue(name) || undefined;
    const bank = this._findBank(read('BankBik'));
    claim.payerAccount = read('AccId')?.Number;
    claim.receiver = read('CorrFullName')?.Name;
    claim.receiverInn = read('Inn');
    claim.receiverKpp = read('Kpp');
    claim.receiverBankBik = read('BankBik');
    claim.receiverBankName = bank?.Name;
    claim.receiverAccount = read('AccNumber');
    claim.receiverBankCorrAccount = read('TreasuryAccount');
    claim.amountType = read('AmountType');
    // If the user typed 500 and then chose a percentage of the balance, the 500 is still in the
    // form but must not reach the bank.
    claim.amount = this.hasAmount ? read('Amount') : undefined;
    claim.percent = this.hasPercent ? parseNumber(read('Percent')) : undefined;
    // Taken from the VAT helper and not straight from the field, so the purpose is completed with
    // its VAT text.
    claim.ground = this._vat.complete(this._vat.written.text) || undefined;
    claim.ndsTypeId = read('NdsTypeId');
    // The kind of income is only given for a payee who is a person.
    claim.groundCode = this.isCorrFl ? read('RevenueTypeCode') : undefined;
    claim.payPeriod = this.period;
    // At most one of the two days is set, so the claim can't name two schedules. A daily payment
    // has neither.
    claim.periodWeek = this.period === Periodicity.WEEKLY ? read('PeriodWeek') : undefined;
    claim.periodMonth = this.period === Periodicity.MONTHLY ? read('PeriodMonth') : undefined;
    claim.payTime = read('PayTime');
  }

  private _watch(): void {
    // Each subscription ends with the form, so a closed form no longer reacts.
    const follow = (name: RegularPaymentField, react: (value: FormValue) => void) =>
      this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(react);
    follow('CorrFullName', () => this.checkFormForFlRequesties());
    // An emptied INN isn't passed on.
    follow('Inn', (inn) => inn && this.Payee.note());
    follow('BankBik', (bik: string) => {
      // The BIC decides two things: which correspondent accounts are shown, and whether the
      // transfer stays inside the bank and may run until 17:00.
      this.updateTreasuryAccountControl(this._findBank(bik));
      this.changeTransferTimeOptions(!this._ownBiks.includes(bik));
    });
    // The account number matters here when the directory doesn't know what kind of payee it is, so
    // a typed number can switch the INN rules.
    follow('AccNumber', () => this.checkFormForFlRequesties());
    this._vat.start();
    follow('AmountType', () => this._followAmountType());
    follow('PayPeriod', () => this._followPeriod());
    // While no BIC has been entered, the shorter hours for other banks apply.
    this.changeTransferTimeOptions();
  }

  /** Also offers only the banks in which the payee has accounts. */
  private _takePayee(payee?: ContragentModel): void {
    // Without a payee both fields are emptied. A payee without a KPP gets "0", which stands for
    // none, so the two cases remain distinct.
    this.setFormValue('Inn', payee?.Inn ?? '', true, false);
    this.setFormValue('Kpp', payee ? payee.Kpp || '0' : '', true, false);
    const banks = this._getBanks().filter(({ Value }) => payee?.Accounts.some(({ CorrBankBik }) => CorrBankBik === Value));
    // If none of the payee's banks is in the list, undefined brings in the default, and all banks
    // are offered.
    this.setContragentAccAndBikOptions([], banks.length ? banks : undefined);
  }

  private _followAmountType(): void {
    // The field holds the sum to pay for this kind only; for the others that use it, it is the
    // rest to be kept, and the label changes with it.
    const isSum = this.getFormValue('AmountType') === RegularPaymentType.FIXED_SUM;
    this._need('Amount', this.hasAmount, { label: isSum ? 'Сумма перевода' : 'Остаток, который сохранится на счёте' });
    this._need('Percent', this.hasPercent);
  }

  private _followPeriod(): void {
    // A daily payment needs neither field, so both are disabled.
    this._need('PeriodWeek', this.period === Periodicity.WEEKLY);
    this._need('PeriodMonth', this.period === Periodicity.MONTHLY);
  }

  /** A field that isn't needed is disabled, so that it doesn't make the form invalid. */
  private _need(name: RegularPaymentField, isNeeded: boolean, options = {}): void {
    const control = this.ControlsMap[name];
    // Both steps stay silent, because they run in reaction to a change and must not set off
    // another one.
    control.replaceOptions({ ...options, required: isNeeded }, { emitEvent: false });
    control.setDisabled(!isNeeded, { emitEvent: false });
  }

  private _findBank(bik?: string): BankRuModel | undefined {
    return this._banks.find(({ Bik }) => Bik === bik);
  }

  private _getContragentItems(): SelectItemModel[] {
    return this.DboContragents.map(toPayeeItem);
  }

  private _getBanks(): SelectItemModel[] {
    return this._banks.map((bank) => SelectBankModel.fromBank(bank));
  }

  private _getNdsItems(): SelectItemModel[] {
    // The value is the Id, which is what find and update of the VAT helper expect.
    return this._vat.types.map(({ Id, Caption }) => new SelectItemModel(Id, Caption ?? ''));
  }
}

/** Regular payments can't go abroad or in another currency. */
function canBePaid({ Accounts }: ContragentModel): boolean {
  // One unsuitable account is enough to exclude the payee, and so is a missing number, which has
  // no currency code. A payee without accounts passes, as every is true for an empty list.
  return Accounts.every(
    ({ CorrAccNumber = '' }) => [RUB, RUR].includes(CorrAccNumber.slice(5, 8)) && !/^(40807|40820|03|401)/.test(CorrAccNumber),
  );
}

/** Of several accounts the user chooses one; their bank may be the same. */
function proposeAccount([first, ...others]: CorrDirectionModel[]): Partial<CorrDirectionModel> | undefined {
  // A single account is proposed whole, and with none the result is undefined.
  if (!others.length) return first;
  // Two accounts in one bank give just the BIC, and the user picks the number. Accounts in
  // different banks give nothing.
  return others.some(({ CorrBankBik }) => CorrBankBik !== first.CorrBankBik) ? undefined : { CorrBankBik: first.CorrBankBik };
}

/** The most usual kinds come first. Unknown kinds are placed before them, so that they are noticed. */
const ndsOrder: (string | undefined)[] = [
  NdsTypesUniqueCodes.WITHOUT_NDS,
  NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_22,
  NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_20,
  NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_10,
  NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_7,
  NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_5,
  NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_18,
  NdsTypesUniqueCodes.INDIVIDUAL_NDS,
  NdsTypesUniqueCodes.NDS_FROM_TAX_AGENT,
];
/**
 * An unknown code gives -1, which is less than the place 0 of the first known kind.
 */
const getNdsPlace = ({ UniqueCode }: DictionaryNdsTypeModel) => ndsOrder.indexOf(UniqueCode);

/**
 * The text serves as both value and label, as these words and numbers are stored just as they are
 * shown.
 */
function toValues(texts: string[]): SelectItemModel[] {
  return texts.map((text) => new SelectItemModel(text, text));
}

function toItems(names: Record<number, string>, parse: (key: string) => number): SelectItemModel[] {
  // Object keys are strings, so parse turns "3" back into 3; otherwise the chosen value wouldn't
  // equal the member of the enum.
  return Object.entries(names).map(([key, name]) => new SelectItemModel(parse(key), name));
}
