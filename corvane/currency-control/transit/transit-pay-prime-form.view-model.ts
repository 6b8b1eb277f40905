/*
 * Builds the order form for a transit credit, which either moves as a whole in its own currency or
 * is sold for rubles, in part or in full, at a firm rate. `initialize` must run first, because the
 * controls, limits and validators read its options; `fromModel` can then fill in a stored order,
 * and `updateModel` writes the fields back. A change in a pricing field drops the quote,
 * `refreshRate` asks for a new one, and `setRate` takes the answer and asks for the commission.
 * Fields that the present choice doesn't use are disabled, and disabled fields go into the order
 * as `undefined`.
 */
import { merge, Subject, takeUntil } from 'rxjs';

import type { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { pairAccountWithBank } from 'corvane/contragent/bank-account-pair';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { isRuble } from 'corvane/core/models/money';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { getNowDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import type { CommissionEchangeModel, CommissionRequest } from 'corvane/currency-exchange/quote/commission';
import { FirmQuote } from 'corvane/currency-exchange/quote/firm-quote';
import type { CurrencyRatePrimeCorporateModel } from 'corvane/currency-exchange/quote/firm-rate';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { needNoticeContact } from 'corvane/document/form/notice-contact';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import type { DocSettings } from 'corvane/document/models/doc-settings';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import type { DealPassModel } from '../contracts/deal-pass.model';
import type { CurrencyNoticeModel } from '../receipts/currency-notice.model';
import { TransitPayDocModel } from './transit-pay-doc.model';

/** What the company can do with the credited currency. */
export enum TransitActions {
  /**
   * The whole credit goes to an account in the same currency, chosen in `AccCreditId`.
   */
  Enroll = 'Enroll',
  /**
   * The sold amount lies between the mandatory part and the whole credit, and the rubles go to an
   * own account or to another bank.
   */
  Sell = 'Sell',
}

/** The names of the bank's settings. */
export enum TransitPaySettingTypes {
  /** The percentage of each credit that must be sold. */
  AMOUNT_SELL_PERC = 'AMOUNT_SELL_PERC',
}

/** The data that the form needs. */
export interface TransitFormOptions {
  /**
   * This is either the notice or, when the notice is gone, an object made from the stored order,
   * which has no `PsNumber`.
   */
  transit: Pick<CurrencyNoticeModel, 'Id' | 'Amount' | 'PsNumber'>;
  transitAcc: AccountModel;
  /** The company's open current accounts. */
  accounts: AccountModel[];
  /**
   * Contracts without a `DpNum` are left out of the selection.
   */
  contracts: DealPassModel[];
  operCodes: DictionaryBaseModel[];
  /**
   * The first entry is the preselected urgency.
   */
  urgentTypes: DictionaryBaseModel[];
  settings: DocSettings;
  employee?: string;
}

/**
 * Most of these names are also fields of `TransitPayDocModel`, so `fromModel` and `updateModel`
 * can copy them in loops. `SellAction` and `IsSpecifyContract` are worked out from other fields of
 * the order, and `AmountEnrollCurr` is written to `AmountCredit`.
 */
type Control =
  | 'SellAction'
  | 'AccCreditId'
  | 'AmountEnrollCurr'
  | 'AmountSellCurr'
  | 'ChargesAccId'
  | 'TransferRurAnotherBank'
  | 'RecvRurAccId'
  | 'RecvRurBic'
  | 'RecvRurAcc'
  | 'OperCode'
  | 'Urgenttype'
  | 'IsSpecifyContract'
  | 'ContrNum'
  | 'ContrDate'
  | 'DpNum'
  | 'NotifyReceiverEnabled'
  | 'NotifyReceiverPhone'
  | 'NotifyReceiverEmail';

/** The rate or the commission depends on these fields. */
const pricedBy = [
  'SellAction',
  'TransferRurAnotherBank',
  'AmountSellCurr',
  'RecvRurAccId',
  'RecvRurBic',
  'RecvRurAcc',
  'ChargesAccId',
] as const;

/** The order for a credit to a transit account: the currency is sold at a firm rate or transferred. */
export class TransitPayPrimeFormViewModel extends DocumentCreateFormViewModel<TransitPayDocModel, Control> {
  /**
   * The rate, the commission and their state live here; the getters below read them afresh, so
   * there is no second copy to keep in step.
   */
  readonly Quote = new FirmQuote(this);
  /** Asks the form manager for the list of banks. */
  readonly NeedBankBiks = new Subject<void>();
  Transit!: TransitFormOptions['transit'];
  TransitAcc!: AccountModel;

  /** The list of banks couldn't be read. */
  hasNoBanks = false;

  /**
   * `getControls` and `MandatoryAmount` fail with a type error until `initialize` has set this.
   */
  private _options!: TransitFormOptions;
  /**
   * Becomes true when a list is paired with the fields, and from then on stops both further
   * requests from `_showFields` and further lists.
   */
  private _hasBanks = false;
  /** The author of the order. */
  private _employee?: string;

  constructor(
    readonly transitId: DocumentId | undefined,
    private readonly _ownAccountCaption: string,
  ) {
    super(DocumentTypes.doc_transit_pay_doc, DocumentModules.rozuvoz_curr, () => new TransitPayDocModel());
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  /** The rubles are transferred to another bank. */
  get isElsewhere(): boolean {
    return this.getFormValue('TransferRurAnotherBank') === '1';
  }

  /**
   * Everything except `Sell` counts as a transfer, a missing value included.
   */
  get isEnroll(): boolean {
    return this.getFormValue('SellAction') !== TransitActions.Sell;
  }

  get IsNotify(): boolean {
    return !!this.getFormValue('NotifyReceiverEnabled');
  }

  get CurrRate(): CurrencyRatePrimeCorporateModel | undefined {
    return this.Quote.Rate;
  }

  get Commission(): CommissionEchangeModel | undefined {
    return this.Quote.Commission;
  }

  get ChargesAccCurrency(): string | undefined {
    return this.getFormValue('ChargesAccId')?.Currency;
  }

  /** The form is complete, but has no valid rate. */
  get AllowRateRequest(): boolean {
    // Angular leaves disabled controls out of a form's validity, so only the fields of the present
    // choice have to be complete. A live quote or a pending request blocks another one.
    return !this.isEnroll && this.Form.valid && !this.Quote.IsLive && !this.Quote.IsWaiting;
  }

  get ExpiredAlet(): string {
    return this.Quote.IsExpired && !this.isEnroll ? 'Время действия курса истекло. Узнайте новый курс' : '';
  }

  /** A sale can only be signed at a valid rate. */
  get ValiForSubmit(): boolean {
    return this.isEnroll || this.Quote.IsLive;
  }

  /** The part of the credit that must be sold by law. */
  get MandatoryAmount(): number {
    // The percentage applies to the whole credit, not to the amount sold. A credit of 333.33 at 25
    // percent gives 83.3325, rounded to 83.33.
    const percent = parseNumber(this._options.settings.get(TransitPaySettingTypes.AMOUNT_SELL_PERC));
    return round((this.Transit.Amount * percent) / 100, 2);
  }

  /**
   * The options are stored before `super.initialize()`, because `getControls` reads them. The
   * validator and the subscriptions follow it, because they need the controls, and the closing
   * `_showFields` sets the starting state.
   */
  override initialize(options: TransitFormOptions): void {
    this._options = options;
    this.Transit = options.transit;
    this.TransitAcc = options.transitAcc;
    this.ParentId = options.transit.Id;
    this._employee = options.employee;
    super.initialize();
    // Checks the account that pays the commission against the live quote. Without an account, in a
    // transfer or without a live quote there is nothing to compare, and the field passes.
    this.getControl('ChargesAccId')?.addValidators(({ value }) => {
      const isSent = this.isElsewhere;
      // Rubles from the sale count as income only if they arrive on the very account that pays.
      // With a rate amount of 90000, paying from the receiving account gives 90000; paying from
      // another one, or sending the rubles to another bank, gives 0.
      const income = !isSent && value?.Id === this.getFormValue('RecvRurAccId')?.Id ? this.CurrRate?.Amount : 0;
      const message =
        value && !this.isEnroll && this.Quote.IsLive ? this.Quote.findFeeFault({ charges: value, income, isSent }) : undefined;
      return message ? { error: { message } } : null;
    });
    // A quote belongs to the values it was asked for, so a change in one of these fields makes it
    // unusable.
    merge(...pricedBy.map((name) => this.valueChanges(name)))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => {
        // The quote is dropped before the check, because the commission validator reads
        // `Quote.IsLive` and would otherwise judge by the old rate.
        this.Quote.drop();
        this.checkFormValidation();
      });
    // A rate can arrive or expire without a change in the form, so the commission validator has to
    // be run again from here.
    merge(this.Quote.Priced$, this.Quote.Expired$)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.checkFormValidation());
    // These four switches decide which other fields are in use.
    merge(
      ...(['SellAction', 'TransferRurAnotherBank', 'IsSpecifyContract', 'NotifyReceiverEnabled'] as const).map((name) =>
        this.valueChanges(name),
      ),
    )
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._showFields());
    this.valueChanges('SellAction')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._startAnew());
    // Neither contact is required by itself, so the rule that links them to each other is set up
    // here.
    needNoticeContact(this.ControlsMap.NotifyReceiverPhone, this.ControlsMap.NotifyReceiverEmail, this.takeUntil$);
    this._showFields();
  }

  override getControls(): FormControlViewModel[] {
    const { accounts, contracts, operCodes, urgentTypes } = this._options;
    const { Amount, PsNumber } = this.Transit;
    const currency = this.TransitAcc.Currency;
    const required = true;
    // A single suitable account is preselected. With two or more the field starts empty and the
    // user has to choose; with none it stays empty and, being required, keeps the form incomplete
    // while it is enabled.
    const account = (name: Control, label: string, isWanted: (account: AccountModel) => boolean) => {
      const items = SelectProductFormControlItemViewModel.prepareBaseData(accounts.filter(isWanted));
      return new SelectProductFormControlViewModel(name, items.length === 1 ? items[0] : undefined, items, { label, required });
    };
    const inRubles = ({ Currency }: AccountModel) => isRuble(Currency);
    // `DpNum` serves as the value of the list item, so a contract without one can't be selected.
    // Such a contract is entered by number and date instead.
    const listed = contracts.filter(({ DpNum }) => DpNum);
    // Fields of both operations are created together, and `_showFields` later switches them on and
    // off. The sold amount runs from the mandatory part, but at least 0.01, up to the whole
    // credit: for 1000 at 25 percent from 250 to 1000, at 0 percent from 0.01 to 1000.
    return [
      new RadioButtonFormControlViewModel(
        'SellAction',
        TransitActions.Enroll,
        [
          new RadioButtonItemViewModel('Перевести в валюте поступления', TransitActions.Enroll),
          new RadioButtonItemViewModel('Продать валюту', TransitActions.Sell),
        ],
        { label: 'Операция', showLabel: false },
      ),
      // Only the whole credit can be transferred, as there would be no notice for the rest.
      new AmountFormControlViewModel('AmountEnrollCurr', Amount, { label: 'Сумма зачисления', required, currency, readonly: true }),
      account('AccCreditId', 'Счёт зачисления', ({ Currency }) => Currency === currency),
      new AmountFormControlViewModel('AmountSellCurr', Amount, {
        label: 'Сумма продажи',
        required,
        currency,
        maxValue: Amount,
        minValue: Math.max(this.MandatoryAmount, 0.01),
      }),
      new RadioButtonFormControlViewModel(
        'TransferRurAnotherBank',
        '0',
        [new RadioButtonItemViewModel(this._ownAccountCaption, '0'), new RadioButtonItemViewModel('На счет в другом банке', '1')],
        { label: 'Куда зачислить', showLabel: false },
      ),
      account('RecvRurAccId', 'Рублёвый счёт', inRubles),
      new AutocompleteInputFormControlViewModel('RecvRurBic', '', [], {
        label: 'БИК банка',
        required,
        allowInput: true,
        inputMode: 'numeric',
      }),
      new TextFormControlViewModel('RecvRurAcc', '', {
        label: 'Номер счёта',
        required,
        maxLength: 20,
        inputMode: 'numeric',
        regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
      }),
      account('ChargesAccId', 'Счёт списания комиссии', inRubles),
      new SelectFormControlViewModel(
        'OperCode',
        undefined,
        operCodes.map(({ Caption, Code = '' }) => new SelectItemModel(Code, Code, Caption)),
        { label: 'Код валютной операции', required, showDescription: true },
      ),
      new RadioButtonFormControlViewModel(
        'Urgenttype',
        urgentTypes[0]?.Code,
        urgentTypes.map(({ Caption, Code, Name }) => new RadioButtonItemViewModel(Caption ?? Name ?? '', Code)),
        { label: 'Срочность', showLabel: false },
      ),
      new SwitchToggleFormControlViewModel('IsSpecifyContract', false, { label: 'Контракт без уникального номера' }),
      new TextFormControlViewModel('ContrNum', '', { label: 'Номер контракта', required, maxLength: 50 }),
      new DateFormControlViewModel('ContrDate', undefined, { label: 'Дата контракта', required, maxDate: getBankNow }),
      new SelectFormControlViewModel(
        'DpNum',
        PsNumber,
        listed.map(({ CorrName, DpNum, DpNumWithMask }) => new SelectItemModel(DpNum, DpNumWithMask, CorrName)),
        { label: 'Уникальный номер контракта', showDescription: true, isAllowClear: true },
      ),
      ...this.getNotifyControls(),
    ];
  }

  getNotifyControls(): FormControlViewModel[] {
    return [
      new CheckboxFormControlViewModel('NotifyReceiverEnabled', false, { label: 'Уведомить о переводе', showMessage: false }),
      new PhoneFormControlViewModel('NotifyReceiverPhone', '', { label: 'Номер телефона' }),
      new TextFormControlViewModel('NotifyReceiverEmail', '', {
        label: 'E-Mail',
        inputMode: 'email',
        customValidators: ValidationService.emailValidator,
      }),
    ];
  }

  /** Only takes the first list. */
  setBankItems(banks: BankRuModel[]): void {
    const bik = this.getControl<AutocompleteInputFormControlViewModel>('RecvRurBic');
    // If the field doesn't exist yet, `_hasBanks` stays false, so a later list is still accepted.
    if (this._hasBanks || !bik) return;
    this._hasBanks = true;
    pairAccountWithBank(this.ControlsMap.RecvRurAcc, bik, banks);
  }

  refreshRate(): void {
    // A second request is ignored while the first is waiting for its answer.
    if (this.Quote.IsWaiting) return;
    const { Currency: currency = '', Id } = this.TransitAcc;
    // The amount is stated in the sold currency, not in rubles. `type` passes on the radio
    // button's value, "1" for another bank and "0" for an own account.
    this.Quote.ask({
      docModule: this.DocModule,
      docType: this.DocType,
      type: this.getFormValue('TransferRurAnotherBank'),
      accId: Id,
      buyCurrency: 'RUB',
      sellCurrency: currency,
      transactionDate: 'TOD',
      amount: this.getFormValue('AmountSellCurr'),
      amountCurrency: currency,
    });
  }

  setRate(rate?: CurrencyRatePrimeCorporateModel | null): void {
    // The commission request contains the rate's price and amount, so it is sent only after the
    // quote has accepted the rate.
    if (this.Quote.take(rate)) this.getCommission();
  }

  getCommission(): void {
    this.Quote.askCommission(this._describeCommission());
    this.checkFormValidation();
  }

  askBanks(): void {
    // The flag is cleared before the request, because an answer may come at once and a later reset
    // would wipe out a new failure.
    this.hasNoBanks = false;
    this.NeedBankBiks.next();
  }

  /** The mandatory part of the sale; the method below returns the rest. Together they are exactly the sold amount. */
  getAmountSellValue({ AmountSellCurr }: Pick<TransitPayDocModel, 'AmountSellCurr'>): string {
    // The result doesn't grow with the sale: for a credit of 1000 at 25 percent it is "250"
    // whether 600 or 1000 is sold.
    return parseNumber(AmountSellCurr) < this.MandatoryAmount ? '0' : String(this.MandatoryAmount);
  }

  getAmountSellOverValue(order: Pick<TransitPayDocModel, 'AmountSellCurr'>): string {
    // With a credit of 1000 at 25 percent and 600 sold, the mandatory part is 250 and this returns
    // "350". Rounding removes the tiny remainders that subtracting decimal fractions can leave.
    const sold = parseNumber(order.AmountSellCurr);
    return sold < this.MandatoryAmount ? '0' : String(round(sold - this.MandatoryAmount, 2));
  }

  override fromModel(order: TransitPayDocModel, editMode = false): void {
    // Keeps the parent set by `initialize`, which is put back below if the order leaves the model
    // without one.
    const { ParentId } = this;
    super.fromModel(order, editMode);
    this.ParentId ??= ParentId;
    // An `undefined` value leaves the control's default in place, while `null` is written.
    const set = (name: Control, value: unknown) => value !== undefined && this.setFormValue(name, value, true, false);
    // The operation isn't stored as such: a credited currency account means a transfer, its
    // absence a sale. It is set before the amount and the destination, because `_startAnew` resets
    // those two when the operation changes.
    set('SellAction', order.AccCreditId ? TransitActions.Enroll : TransitActions.Sell);
    set('TransferRurAnotherBank', order.TransferRurAnotherBank ? '1' : '0');
    for (const name of [
      'AccCreditId',
      'AmountSellCurr',
      'RecvRurAccId',
      'RecvRurBic',
      'RecvRurAcc',
      'ChargesAccId',
      'OperCode',
      'Urgenttype',
    ] as const)
      set(name, order[name]);
    // The switch is on only for an order with both a contract number and a date but no `DpNum`. If
    // a `DpNum` is there, it wins and the switch is off.
    set('IsSpecifyContract', !!order.ContrNum && !!order.ContrDate && !order.DpNum);
    // Removes the notice's contract, too, if the order has none.
    this.setFormValue('DpNum', order.DpNum ?? null, true, false);
    // Editing keeps the employee named in the order; otherwise the one from the options stays.
    if (editMode) this._employee = order.Employee;
    for (const name of ['ContrNum', 'ContrDate', 'NotifyReceiverEnabled', 'NotifyReceiverPhone', 'NotifyReceiverEmail'] as const)
      set(name, order[name]);
  }

  override updateModel(order: TransitPayDocModel): void {
    // Values of disabled fields become `undefined`, and so does `null`. An order changed from sale
    // to transfer therefore loses its sold amount and ruble account, even though the controls may
    // still hold them.
    const value = (name: Control) => (this.getControl(name)?.Disabled ? undefined : (this.getFormValue(name) ?? undefined));
    // `fillModel` finds the account and the amount through these two fields when the notice no
    // longer exists, so they are written for both operations.
    order.TransAccId = this.TransitAcc.Id;
    order.TransAmountTotal = this.Transit.Amount;
    order.AccCreditId = value('AccCreditId')?.Id;
    order.AmountCredit = value('AmountEnrollCurr');
    order.AmountSellCurr = value('AmountSellCurr');
    order.ChargesAccId = value('ChargesAccId')?.Id;
    order.RecvRurAccId = value('RecvRurAccId')?.Id;
    for (const name of ['RecvRurBic', 'RecvRurAcc', 'OperCode', 'Urgenttype', 'DpNum', 'ContrNum', 'ContrDate'] as const)
      Object.assign(order, { [name]: value(name) });
    // Written directly, so the order gets `false` and not `undefined` when no notification is
    // wanted.
    order.NotifyReceiverEnabled = this.IsNotify;
    order.NotifyReceiverPhone = value('NotifyReceiverPhone');
    order.NotifyReceiverEmail = value('NotifyReceiverEmail');
    order.Employee = this._employee;
    if (this.isEnroll) return;
    order.TransferRurAnotherBank = value('TransferRurAnotherBank') === '1';
    // Reads `AmountSellCurr` from the order, so it must follow the assignment of that field above.
    order.AmountSellPerc = this.getAmountSellValue(order);
    order.AmountRub = this.CurrRate?.Amount;
    order.RequestRate = this.CurrRate?.Price;
    Object.assign(order, this.Quote.Term);
  }

  /** Starts with the whole credit again after a change between sale and transfer. */
  private _startAnew(): void {
    // After 400 of 1000 was entered, switching to a transfer and back offers 1000 again, with an
    // own account as the destination.
    this.setFormValue('AmountSellCurr', this.Transit.Amount, true, false);
    this.setFormValue('TransferRurAnotherBank', '0', true, false);
  }

  private _showFields(): void {
    const isSale = !this.isEnroll;
    const { isElsewhere } = this;
    const isOwnContract = !!this.getFormValue('IsSpecifyContract');
    // Fields missing from this table, such as `OperCode` and `Urgenttype`, stay enabled for both
    // operations. A sale with the rubles going to another bank enables `RecvRurBic` and
    // `RecvRurAcc` and disables `RecvRurAccId`.
    const shown: Partial<Record<Control, boolean>> = {
      AccCreditId: !isSale,
      AmountEnrollCurr: !isSale,
      AmountSellCurr: isSale,
      ChargesAccId: isSale,
      TransferRurAnotherBank: isSale,
      RecvRurAccId: isSale && !isElsewhere,
      RecvRurBic: isSale && isElsewhere,
      RecvRurAcc: isSale && isElsewhere,
      ContrNum: isOwnContract,
      ContrDate: isOwnContract,
      DpNum: !isOwnContract,
      NotifyReceiverPhone: this.IsNotify,
      NotifyReceiverEmail: this.IsNotify,
    };
    // Without `emitEvent: false`, disabling `TransferRurAnotherBank` would trigger the
    // subscriptions on that field, which call this method again and drop the quote.
    for (const [name, isShown] of Object.entries(shown)) this.getControl(name as Control)?.setDisabled(!isShown, { emitEvent: false });
    // The list is requested only when a bank has to be chosen. After a failed read `_hasBanks` is
    // still false, so the next call with this choice asks again.
    if (isSale && isElsewhere && !this._hasBanks) this.askBanks();
  }

  /** The commission depends on the credited amount. */
  private _describeCommission(): CommissionRequest {
    const { isElsewhere } = this;
    // The receiving account is described in one of two ways: by number and BIK in another bank, or
    // by identifier for an own account, with an empty string while none is chosen.
    return {
      requestRateType: '0',
      dealType: 'ToBank',
      requestRate: this.CurrRate?.Price,
      chargeAccId: this.getFormValue('ChargesAccId')?.Id,
      creditAmount: this.CurrRate?.Amount,
      debitAccId: this.TransitAcc.Id,
      debitAmount: this.Transit.Amount,
      docDate: getNowDateOnlyString(),
      type: '4',
      ...(isElsewhere
        ? { creditCurrIsoCode: '643', creditAccNumber: this.getFormValue('RecvRurAcc'), creditBankBik: this.getFormValue('RecvRurBic') }
        : { creditAccId: this.getFormValue('RecvRurAccId')?.Id ?? '' }),
    };
  }
}
