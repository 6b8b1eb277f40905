/*
 * Keeps both sides of an exchange consistent while the user changes currencies, accounts or the
 * kind of deal. Initialization derives the offered lists from the accounts and pairs, then
 * subscribes to the controls that drive the rest. A changed currency leads through _changePair,
 * which finds the pair, derives the direction and document type, clears the rate and decides anew
 * which fields are enabled. Subclasses supply the handling of rates, and the lists for an account
 * in another bank are requested through subjects and handed back by method calls.
 */
import dayjs from 'dayjs';
import { Subject, takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { pairAccountWithBank } from 'corvane/contragent/bank-account-pair';
import { restrictSwift } from 'corvane/contragent/swift-restriction';
import { minAmountPay } from 'corvane/core/forms/validation/amount.validators';
import { unifyRuble } from 'corvane/core/models/money';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { needNoticeContact } from 'corvane/document/form/notice-contact';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { CurrencyRatePrimeCorporateModel } from '../quote/firm-rate';
import { ExchangeRatePrimeItemModel } from '../rates/currency-pair-rate-prime.model';
import { CurrencyExchangePrimeFormBaseViewModel } from './currency-exchange-prime-form-base.view-model';
import { createDealTypes, DealTypes } from './deal-types';
import { AmountField, ExchangeField } from './exchange-fields';
import { getNeededFields } from './needed-fields';

/** The data that the form needs before it is shown. */
export interface ExchangeFormData {
  /**
   * May include blocked and closed accounts; initialize leaves those out of the lists to choose
   * from.
   */
  accounts: AccountModel[];
  /** The pairs that the bank exchanges today. */
  pairs: ExchangeRatePrimeItemModel[];
  /**
   * Used for the captions of currencies, found by IsoCode; which currencies are offered depends on
   * the pairs.
   */
  currencies: DictionaryBaseModel[];
  commissionTypes: DictionaryBaseModel[];
  countries: DictionaryBaseModel[];
  /** The most days by which an order can be postponed. */
  mostDays?: number;
}

export interface OtherBankConversion {
  operCodes?: { Code?: string; Description?: string }[];
  contracts?: SelectItemModel[];
}

/**
 * The direction as seen from the foreign currency: "buy" pays rubles for it, "sell" receives
 * rubles, and "conv" is a deal in which neither side or both sides are the ruble.
 */
export type ExchangeMode = 'buy' | 'sell' | 'conv';

/**
 * Value of CreditType for the client's own account; the other choice, "1", means another bank.
 */
const ownBank = '0';
const yen = 'JPY';
const docTypes: Record<ExchangeMode, DocumentTypes> = {
  buy: DocumentTypes.doc_currbuy,
  sell: DocumentTypes.doc_currsell,
  conv: DocumentTypes.doc_platpor_conv,
};

/** The two sides of the exchange: their currencies and accounts, and the kind of deal. */
export abstract class ExchangeSidesFormViewModel extends CurrencyExchangePrimeFormBaseViewModel {
  override readonly PayerField = 'DebitAccId';
  readonly DealTypes = createDealTypes();
  /**
   * The ruble as the currency fields hold it. DebitCurr and CreditCurr hold letters instead, so
   * don't compare them with this.
   */
  readonly baseCurrCode = Constants.BaseCode.RUB;
  /**
   * Fires from askLists for a sale until setBankItems has delivered the banks.
   */
  readonly NeedBankBiks$ = new Subject<void>();
  /**
   * The counterpart for a purchase or conversion; the answer goes to initOtherBankConv.
   */
  readonly NeedOtherBankConv$ = new Subject<void>();
  DealTypeCode: string = DealTypes.bank;
  /**
   * Derived from the two currency fields by setDocType, so it follows them even when the document
   * type is fixed.
   */
  Mode: ExchangeMode = 'buy';
  /** Letter codes. */
  DebitCurr = '';
  CreditCurr = '';
  /** The user has entered the debited amount, and the credited one is calculated. */
  calculateCredit = true;
  /** True when the rate is the price of the bought currency, false for that of the sold one. */
  IsDirect = false;
  /**
   * Undefined while a side is empty, when both sides have the same currency, or when the bank
   * doesn't deal in the pair.
   */
  activePairPrime?: ExchangeRatePrimeItemModel;
  CbType = 'CbBuy';
  /**
   * True while a purchase is debited from a conversion account, which rules out crediting another
   * bank.
   */
  HideCreditTypes = false;
  IsCreditOtherBank = false;
  IsIntermediary = false;
  isBanksInited = false;
  isOtherBankConv = false;
  /** The list of banks or of operation codes couldn't be read. */
  hasNoLists = false;
  /**
   * Includes blocked and closed accounts, unlike the two lists below.
   */
  Accounts: SelectProductFormControlItemViewModel[] = [];
  /**
   * Open payment and conversion accounts, from which money can be taken.
   */
  debitAccounts: SelectProductFormControlItemViewModel[] = [];
  /**
   * Open payment accounts, which can be credited or charged with the commission.
   */
  checkingAccounts: SelectProductFormControlItemViewModel[] = [];
  corrDebitCodes: SelectItemModel[] = [];
  corrCreditCodes: SelectItemModel[] = [];
  corrCbCodes: SelectItemModel[] = [];

  /** A stored order can't change its type. */
  protected _keepsType = false;
  private _pairs: ExchangeRatePrimeItemModel[] = [];
  /**
   * Stays at 30 when the data gives no limit or gives 0.
   */
  private _mostDays = 30;

  /** Takes the bank's rate. Without an argument it clears the rate, because something on which it depends has changed. */
  abstract setRate(rate?: CurrencyRatePrimeCorporateModel | null): void;
  abstract checkDateRate(date?: Date | null): void;

  get IsBuy(): boolean {
    return this.Mode === 'buy';
  }

  get IsSell(): boolean {
    return this.Mode === 'sell';
  }

  get IsConv(): boolean {
    return this.Mode === 'conv';
  }

  get isBank(): boolean {
    return this.DealTypeCode === DealTypes.bank;
  }

  get isOrder(): boolean {
    return this.DealTypeCode === DealTypes.order;
  }

  get isOrderCB(): boolean {
    return this.DealTypeCode === DealTypes.centralBank;
  }

  get isInsurance(): boolean {
    return this.DealTypeCode === DealTypes.insurance;
  }

  /**
   * False while one side is still empty, so that a half-filled form doesn't report a missing pair.
   */
  get IsNotPair(): boolean {
    return !!this.DebitCurr && !!this.CreditCurr && !this.activePairPrime;
  }

  get IsNotify(): boolean {
    return !!this.getFormValue('NotifyReceiverEnabled');
  }

  /**
   * Looks at open payment accounts in the credited currency; crediting another bank needs none.
   */
  get hasNoCreditAccount(): boolean {
    return !!this.CreditCurr && !this.IsCreditOtherBank && !this._inCurrency(this.checkingAccounts, this.CreditCurr).length;
  }

  get IsdNoCurrencyCreditAccounts(): boolean {
    return !this.HideCreditTypes;
  }

  override initialize(data: ExchangeFormData): void {
    const { accounts, commissionTypes, countries, currencies, mostDays, pairs } = data;
    const isOpen = ({ IsBlocked, IsClosed }: AccountModel) => !IsBlocked && !IsClosed;
    // The account holds its type as text, so the enum value is turned into text before comparing.
    const isOf = (account: AccountModel, ...types: AccountTypes[]) => types.some((type) => String(type) === account.Type);
    const open = accounts.filter(isOpen);
    this.Accounts = SelectProductFormControlItemViewModel.prepareBaseData(accounts);
    this.checkingAccounts = SelectProductFormControlItemViewModel.prepareBaseData(
      open.filter((account) => isOf(account, AccountTypes.PAYMENT)),
    );
    this.debitAccounts = SelectProductFormControlItemViewModel.prepareBaseData(
      open.filter((account) => isOf(account, AccountTypes.PAYMENT, AccountTypes.CONVERSION)),
    );
    this._pairs = pairs;
    if (mostDays) this._mostDays = mostDays;

    const toItems = (letters: string[]) => letters.map((code) => toCurrencyItem(code, currencies));
    // The pairs USD/RUB and EUR/RUB, each with the ruble as ContCurr, give RUB, USD, RUB, EUR, and
    // the set reduces this to RUB, USD, EUR.
    const dealt = [...new Set(pairs.flatMap(({ BaseCurr, ContCurr }) => [ContCurr, BaseCurr]))];
    this.corrCreditCodes = toItems(dealt);
    // A currency can only be sold from an account, so those without a matching debit account
    // aren't offered on this side.
    this.corrDebitCodes = toItems(dealt.filter((code) => this._inCurrency(this.debitAccounts, code).length));
    this.corrCbCodes = toItems(pairs.filter(({ CbAvailable }) => CbAvailable).map(({ BaseCurr }) => BaseCurr));
    this.commissionTypes = commissionTypes.map(({ Caption, Code = '' }) => new SelectItemModel(Code, Code, Caption));
    this.countries = countries.map(({ Code, Name = '' }) => new SelectItemModel(Code, Name));

    // getControls hands the lists above to the controls, so they have to be filled before the
    // controls are built. The subscriptions come afterwards, because they need those controls.
    super.initialize();
    const follow = (name: ExchangeField, react: (value: FormValue) => void) =>
      this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(react);
    follow('DebitCurrCode', (code) => this.toggleDebitCurr(code));
    follow('CreditCurrCode', (code) => this.toggleCreditCurr(code));
    follow('DebitAccId', (account) => this.toggleDebitAcc(account));
    follow('CbType', (type) => this.setCbType(type));
    follow('CreditType', (type) => this.toggleOtherBank(type !== ownBank));
    follow('NotifyReceiverEnabled', () => this._showFields());
    needNoticeContact(this.ControlsMap.NotifyReceiverPhone, this.ControlsMap.NotifyReceiverEmail, this.takeUntil$);
    const message = 'Ваш платеж в Евро не может быть исполнен в связи с ограничениями банков-корреспондентов';
    // The currency is passed as a function, because it changes after the validator is added.
    // toggleCreditCurr then has the field checked again.
    this.getControl('CreditBankSwift')?.addValidators(restrictSwift(() => this.CreditCurr, message));
    this._showFields();
  }

  override getControls(): FormControlViewModel[] {
    // Both amounts start out as required; _showFields later leaves this to the one that the user
    // enters.
    const amount = (name: ExchangeField) =>
      new AmountFormControlViewModel(name, null, {
        label: 'Сумма',
        showLabel: false,
        minValue: 0.01,
        required: true,
        placeholder: '0,00',
      });
    const currency = (name: ExchangeField, items: SelectItemModel[]) =>
      new SelectFormControlViewModel(name, null, items, { label: 'Валюта', showLabel: false, required: true });
    // Functions, so that the bank's day is read when the limit is asked for. With 30 days the
    // choice runs from tomorrow to 30 days after today.
    const limits = { minDate: () => addDays(1), maxDate: () => addDays(this._mostDays) };
    const date = (name: ExchangeField, label: string) => new DateFormControlViewModel(name, null, { label, required: true, ...limits });
    return [
      amount('AmountCredit'),
      currency('CreditCurrCode', this.corrCreditCodes),
      amount('AmountDebit'),
      currency('DebitCurrCode', this.corrDebitCodes),
      this.getDebitAccControl(),
      this.getCreditAccControl(),
      new SelectFormControlViewModel(
        'CbType',
        'CbBuy',
        [new SelectItemModel('CbBuy', 'Купить'), new SelectItemModel('CbSell', 'Продать')],
        { label: 'Операция', showLabel: false },
      ),
      new AmountFormControlViewModel('PreferredExchangeRate', null, {
        label: 'Желаемый курс',
        required: true,
        fractionSize: 4,
        autoFractionZero: false,
        customValidators: minAmountPay(0, 'Курс должен быть больше нуля'),
      }),
      date('OrderValidity', 'Действует до'),
      date('RateDate', 'Дата курса'),
      new TextFormControlViewModel('SettlementDate', '', { label: 'Дата расчётов', readonly: true, required: true }),
      new SelectFormControlViewModel(
        'CreditType',
        ownBank,
        [new SelectItemModel(ownBank, 'На свой счёт'), new SelectItemModel('1', 'В другой банк')],
        { label: 'Куда зачислить' },
      ),
      new SelectProductFormControlViewModel('ChargesAccId', null, this.checkingAccounts, { label: 'Счёт для комиссии', required: true }),
      ...this.getCreditOtherBankBuyControls(),
      ...this.getCreditOtherBankSellControls(),
      ...this._getBeneficiaryControls(),
      new SelectFormControlViewModel('Urgenttype', '0', [new SelectItemModel('0', 'Обычный'), new SelectItemModel('1', 'Срочный')], {
        label: 'Срочность',
        showLabel: false,
      }),
      new TextFormControlViewModel('LifeInsurancePolicyNumber', '', { label: 'Номер полиса', required: true, maxLength: 50 }),
      new TextFormControlViewModel('LifeInsurancePolicybuyer', '', { label: 'Страхователь', readonly: true, required: true }),
      ...this.getNotifyControls(),
      new HiddenFormControlViewModel('RateId', null, { required: true }),
    ];
  }

  setDocType(): void {
    const isBase = (name: ExchangeField) => this.getFormValue(name) === this.baseCurrCode;
    const [isCreditBase, isDebitBase] = [isBase('CreditCurrCode'), isBase('DebitCurrCode')];
    // With RUB debited and USD credited only the debit side is the ruble, which gives "buy"; the
    // reverse gives "sell". Equal answers, as for USD to EUR or two empty fields, give "conv".
    this.Mode = isCreditBase === isDebitBase ? 'conv' : isCreditBase ? 'sell' : 'buy';
    if (!this._keepsType) this.DocType = docTypes[this.Mode];
    this.askLists();
  }

  /** Requests the lists that an account in another bank needs. */
  askLists(): void {
    // Clears the failure first, so that another call can retry a list that hasn't arrived.
    this.hasNoLists = false;
    if (!this.IsCreditOtherBank) return;
    // A sale needs the list of banks for the BIK, the other directions need operation codes and
    // contracts. A list that is already here isn't requested again.
    if (this.IsSell && !this.isBanksInited) this.NeedBankBiks$.next();
    if (!this.IsSell && !this.isOtherBankConv) this.NeedOtherBankConv$.next();
  }

  toggleDebitCurr(code?: string | null): void {
    // Has to run before DebitCurr changes, because it compares the new currency with the former
    // one.
    this.checkCurrJPY(code, true);
    this.DebitCurr = toLetters(code);
    this.checkDebitProductCurr();
    // Takes the chosen currency out of the other side's list, so both sides can't be the same. At
    // the central bank's rate setCbType sets the lists instead.
    if (!this.isOrderCB) this._offer('CreditCurrCode', this.corrCreditCodes, code);
    this._changePair();
  }

  toggleCreditCurr(code?: string | null): void {
    this.checkCurrJPY(code, false);
    this.CreditCurr = toLetters(code);
    // CreditCurr is already new here, as the SWIFT check reads it.
    this.checkIsSwiftAvailable();
    this.checkCreditProductCurr();
    if (!this.isOrderCB) this._offer('DebitCurrCode', this.corrDebitCodes, code);
    this._changePair();
  }

  /** Replaces an account whose currency isn't the chosen one. */
  checkDebitProductCurr(): void {
    const account = this.getFormValue('DebitAccId');
    // Without a chosen account getCurrency gives undefined, which differs from DebitCurr too, so
    // the matching accounts are sent in that case as well.
    if (getCurrency(account) !== this.DebitCurr) this.debitAcc$.next(this._inCurrency(this.debitAccounts, this.DebitCurr));
  }

  checkCreditProductCurr(): void {
    const account = this.getFormValue('CreditAccId');
    if (getCurrency(account) !== this.CreditCurr) this.creditAcc$.next(this._inCurrency(this.checkingAccounts, this.CreditCurr));
  }

  toggleDebitAcc(account?: SelectProductFormControlItemViewModel | null): void {
    this._limitToBalance();
    // Suggests the debited account for the commission. A conversion account isn't among the
    // checking accounts, so it leaves the former choice in place.
    if (account && this.checkingAccounts.some(({ Id }) => Id === account.Id)) this.setFormValue('ChargesAccId', account.Id, true, false);
    const isConversion = account?.Type === String(AccountTypes.CONVERSION) && this.IsBuy;
    // Returns to the client's own account just at the moment when the choice gets hidden;
    // otherwise the form would still credit another bank with no way to change it.
    if (isConversion && !this.HideCreditTypes) this.toggleOtherBank(false);
    this.HideCreditTypes = isConversion;
    this.setRate();
    this.checkDateRate();
  }

  /** At the central bank's rate one of the two currencies is always the ruble. */
  setCbType(type: string): void {
    this.CbType = type;
    const [debit, credit] = [this.getFormValue('DebitCurrCode'), this.getFormValue('CreditCurrCode')];
    // For the other kinds of deal the direction is free, so this restores the full lists, less the
    // currency that the opposite side has.
    if (!this.isOrderCB) {
      this._offer('DebitCurrCode', this.corrDebitCodes, credit);
      this._offer('CreditCurrCode', this.corrCreditCodes, debit);
      return;
    }
    const isPurchase = type === 'CbBuy';
    const [base, foreign] = isPurchase ? (['DebitCurrCode', 'CreditCurrCode'] as const) : (['CreditCurrCode', 'DebitCurrCode'] as const);
    // "present" is the currency on the side that has to be foreign, "former" the one on the side
    // that becomes the ruble. For a purchase with USD debited and RUB credited, present is RUB and
    // former is USD.
    const [present, former] = isPurchase ? [credit, debit] : [debit, credit];
    const isOffered = (code: string) => this.corrCbCodes.some(({ Value }) => Value === code);
    const choose = () => {
      // The lists come before the values, because the currencies set below may be absent from the
      // lists that the fields had until now.
      this._offer(foreign, this.corrCbCodes);
      this._offer(base, isPurchase ? this.corrDebitCodes : this.corrCreditCodes);
      this.setFormValue(base, this.baseCurrCode);
      // Keeps a foreign currency that is already in place, then tries the one from the other side,
      // then the first offered. In the example above RUB isn't offered, so USD moves to the credit
      // side.
      if (!isOffered(present)) this.setFormValue(foreign, isOffered(former) ? former : this.corrCbCodes[0]?.Value);
    };
    // The ruble on the foreign side means that the sides swap, so the entered amount has to move
    // along with its currency.
    if (present === this.baseCurrCode) this._turn(choose);
    else choose();
  }

  /** The yen has no fractions. */
  checkCurrJPY(code: string | null | undefined, isDebit: boolean): void {
    const [isYen, wasYen] = [toLetters(code) === yen, (isDebit ? this.DebitCurr : this.CreditCurr) === yen];
    // Acts just when the yen is chosen or left; between two other currencies the number of
    // decimals stays the same.
    if (!isYen && !wasYen) return;
    const name = isDebit ? 'AmountDebit' : 'AmountCredit';
    this.getControl(name)?.replaceOptions(isYen ? { fractionSize: 0, placeholder: '0' } : { fractionSize: 2, placeholder: '0,00' }, {
      emitEvent: false,
    });
    // Sets the same amount once more, now that the control has its new number of decimals.
    this.setFormValue(name, this.getFormValue(name), false, false);
  }

  setBankItems(banks: BankRuModel[]): void {
    // The account and the BIK are paired once per form, however often the banks are delivered.
    if (this.isBanksInited) return;
    this.isBanksInited = true;
    const { CreditAccNumber, CreditBankBik } = this.ControlsMap;
    pairAccountWithBank(CreditAccNumber, CreditBankBik as AutocompleteInputFormControlViewModel, banks);
  }

  initOtherBankConv({ contracts = [], operCodes = [] }: OtherBankConversion): void {
    const codes = operCodes.map(({ Code = '', Description }) => new SelectItemModel(Code, Code, Description));
    // An empty answer leaves the codes that the field already has.
    if (codes.length) this.getControl<SelectFormControlViewModel>('OperCode')?.setItems(codes);
    const known = this.getControl<SelectFormControlViewModel>('Unk');
    if (contracts.length && known?.ListItems.length) return;
    if (contracts.length) known?.setItems(contracts);
    this.isOtherBankConv = true;
  }

  checkIsSwiftAvailable(): void {
    // The outcome depends on the credited currency as well as on the text, so the check has to be
    // repeated although the field itself hasn't changed.
    this.getControl('CreditBankSwift')?.Control.updateValueAndValidity({ emitEvent: false });
  }

  toggleOtherBank(isOther: boolean): void {
    // Set before setDocType, because that calls askLists, which requests nothing while this is
    // false.
    this.IsCreditOtherBank = isOther;
    this.setFormValue('CreditType', isOther ? '1' : ownBank, false, false);
    this.setDocType();
    this.setRate();
    this._showFields();
  }

  toggleIntermediary(isShown: boolean): void {
    this.IsIntermediary = isShown;
    this._showFields();
  }

  /** The central bank's rate is only available for some pairs with the ruble. */
  changeDisabledCbTab(): void {
    const tab = this.DealTypes.find(({ Value }) => Value === DealTypes.centralBank);
    // Without an active pair the tab stays open as long as some currency is available at this
    // rate; a known pair has to be available itself.
    if (tab) tab.IsDisabled = !this.corrCbCodes.length || (!!this.activePairPrime && !this.activePairPrime.CbAvailable);
  }

  /** Chooses the pair and the account with which a page opens a new order. Currencies are letter codes. */
  choosePair(sold?: string, bought?: string, accId?: string): void {
    const account = this.debitAccounts.find(({ Id }) => Id === accId);
    const isOffered = this.corrDebitCodes.some(({ Name }) => Name === 'RUB');
    // The account's currency goes before the requested one, so that the account can be used.
    // Failing both, the ruble is sold if it is offered, otherwise the first currency in the list.
    const debit = getCurrency(account) ?? sold ?? (isOffered ? 'RUB' : this.corrDebitCodes[0]?.Name);
    // One side has to be the ruble in this default: with USD sold it finds RUB, with RUB sold it
    // finds the first foreign currency.
    const credit = bought ?? this.corrCreditCodes.find(({ Name }) => Name !== debit && (debit === 'RUB' || Name === 'RUB'))?.Name;
    this._setPair(Constants.BaseCode[debit], credit && Constants.BaseCode[credit]);
    // Comes last, because the change of currency in _setPair can replace the account.
    if (account) this.setFormValue('DebitAccId', account.Id, true, false);
  }

  /** Offers all currencies first, because each side's list lacks the currency that the other side still has. */
  protected _setPair(debit?: string, credit?: string): void {
    this._offer('DebitCurrCode', this.corrDebitCodes);
    this._offer('CreditCurrCode', this.corrCreditCodes);
    if (credit) this.setFormValue('CreditCurrCode', credit, false, false);
    this.setFormValue('DebitCurrCode', debit, false, false);
    // Both fields have their new values before the first toggle runs. This one still sees the
    // former CreditCurr, so the pair is final only after the second.
    this.toggleDebitCurr(debit);
    this.toggleCreditCurr(credit);
  }

  /** A stored order can't change its type, so only currencies of this type are offered. */
  keepType(type: DocumentTypes): void {
    // From here on setDocType still updates Mode but leaves DocType alone.
    this._keepsType = true;
    this.DocType = type;
    this.getControl('CbType')?.setReadonly(true, { emitEvent: false });
    const isBase = ({ Value }: SelectItemModel) => Value === this.baseCurrCode;
    // For a purchase the debit side keeps only the ruble and the credit side loses it; a sale is
    // the reverse. For a conversion both sides lose it.
    this.corrDebitCodes = this.corrDebitCodes.filter((item) => isBase(item) === (type === DocumentTypes.doc_currbuy));
    this.corrCreditCodes = this.corrCreditCodes.filter((item) => isBase(item) === (type === DocumentTypes.doc_currsell));
    // The controls still have their former lists; setCbType, called in here, offers them the new
    // ones.
    this._keepDirection();
  }

  /** At the central bank's rate the direction (`CbType`) follows the type of the order. */
  protected _keepDirection(): void {
    // A conversion isn't a sale, so it gets "CbBuy" as well.
    const type = this.DocType === DocumentTypes.doc_currsell ? 'CbSell' : 'CbBuy';
    this.setFormValue('CbType', type, false, false);
    this.setCbType(type);
  }

  /** Swaps the sides. The entered amount stays with its currency. */
  protected _turn(changeSides: () => void): void {
    // Read before the sides change, as that can alter the amounts. If 100 USD is debited, the swap
    // empties AmountDebit and puts 100 into AmountCredit.
    const { amount = null, name } = this._entered;
    changeSides();
    this.setFormValue(name, null, false, false);
    this.setFormValue(name === 'AmountDebit' ? 'AmountCredit' : 'AmountDebit', amount);
  }

  protected get _entered(): { name: AmountField; amount?: number } {
    // calculateCredit tells which amount the user typed; the other one is a result and isn't
    // carried over.
    const name = this.calculateCredit ? 'AmountDebit' : 'AmountCredit';
    return { name, amount: this.getFormValue(name) ?? undefined };
  }

  override setProductAmount(): void {
    this._limitToBalance();
  }

  /** Only a deal that is made now has to be covered by the balance, which may change before a later one. */
  protected _limitToBalance(): void {
    const account = this.getFormValue('DebitAccId');
    // The flag is false for both kinds of postponed order and when no account is chosen.
    this.getControl<AmountFormControlViewModel>('AmountDebit')?.setProduct(account, !!account && (this.isBank || this.isInsurance));
  }

  protected _changePair(): void {
    const isOfPair = ({ BaseCurr, ContCurr }: ExchangeRatePrimeItemModel) =>
      [BaseCurr, ContCurr].includes(this.DebitCurr) && [BaseCurr, ContCurr].includes(this.CreditCurr);
    // Equal currencies are ruled out first: RUB on both sides would otherwise match the first pair
    // that contains the ruble. The order within a pair doesn't matter, so USD/RUB serves both
    // directions.
    this.activePairPrime = this.DebitCurr !== this.CreditCurr ? this._pairs.find(isOfPair) : undefined;
    // For USD/RUB with USD as BaseCurr, crediting USD gives true and crediting RUB gives false.
    // Without a pair it is false.
    this.IsDirect = this.activePairPrime?.BaseCurr === this.CreditCurr;
    this.changeDisabledCbTab();
    this.setDocType();
    this.setRate();
    // The wished rate and the checks of dates below don't concern an insurance payment.
    if (this.isInsurance) return;
    // The wished rate belonged to the former pair.
    this.setFormValue('PreferredExchangeRate', null, true, false);
    this._showFields();
    this.checkDateRate();
  }

  private _inCurrency(accounts: SelectProductFormControlItemViewModel[], currency: string): SelectProductFormControlItemViewModel[] {
    return accounts.filter((account) => getCurrency(account) === currency);
  }

  protected _offer(name: 'DebitCurrCode' | 'CreditCurrCode', items: SelectItemModel[], without?: string | null): void {
    // Without a third argument the whole list is offered.
    this.getControl<SelectFormControlViewModel>(name)?.setItems(items.filter(({ Value }) => Value !== without));
  }

  /** Disables the fields that aren't needed, so that they don't make the form invalid. */
  protected _showFields(): void {
    const needed = getNeededFields(this);
    // Events are suppressed, because the subscriptions made in initialize could lead back to this
    // method.
    for (const control of this.Controls) control.setDisabled(!needed.includes(control.Name as ExchangeField), { emitEvent: false });
    // The calculated amount may stay empty until there is a rate, so only the entered one is
    // required.
    for (const name of ['AmountDebit', 'AmountCredit'] as const)
      this.getControl(name)?.replaceOptions({ required: name === this._entered.name }, { emitEvent: false });
    // Runs last, once the disabled and required states on which validity depends are settled.
    this.checkFormValidation();
  }
}

/** Accounts may write the ruble as "RUR"; the order and the rates know it as "RUB". */
function getCurrency(account?: { Currency?: string } | null): string | undefined {
  return account?.Currency && unifyRuble(account.Currency);
}

function toLetters(code?: string | null): string {
  // Constants.BaseCode is read in both directions, here from code to letters. An empty or unknown
  // code gives an empty text, which stands for no currency.
  return (code && Constants.BaseCode[code]) || '';
}

function toCurrencyItem(letters: string, currencies: DictionaryBaseModel[]): SelectItemModel {
  // Value is the code and Name the letters, which is why choosePair searches by Name while _offer
  // and setCbType compare Value. A currency missing from the dictionary has no caption.
  return new SelectItemModel(Constants.BaseCode[letters], letters, currencies.find(({ IsoCode }) => IsoCode === letters)?.Caption);
}

function addDays(days: number): Date {
  // Counts from the bank's day, not from the clock of the user's device.
  return dayjs(getBankToday()).add(days, 'day').toDate();
}
