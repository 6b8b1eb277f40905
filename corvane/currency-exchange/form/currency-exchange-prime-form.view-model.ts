import { debounceTime, merge, Subject, takeUntil, tap } from 'rxjs';

import { RequisitesOwner } from 'corvane/contragent/requisites-owner';
import { unifyRuble } from 'corvane/core/models/money';
import { Constants } from 'corvane/core/utils/constants';
import { formatDateTostring, getNowDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { toWireDate } from 'corvane/document/models/document-transfer-base.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { commissionTypes } from '../exchange-types';
import { CurrencyDealDateModel, DealDateRequest } from '../orders/deal-date';
import { CurrencyExchangeDocumentBaseModel } from '../orders/currency-exchange-document-base.model';
import { CurrencyRateFromPolicyModel } from '../orders/policy-rate';
import { PreferredRateRequest } from '../orders/preferred-rate';
import { CommissionEchangeModel, CommissionRequest } from '../quote/commission';
import { CurrencyRatePrimeCorporateModel } from '../quote/firm-rate';
import { FirmQuote } from '../quote/firm-quote';
import { convertAmount } from '../rates/convert-amount';
import { DealTypes, exchangeMessages, jointBankRate } from './deal-types';
import { AmountField, ExchangeField } from './exchange-fields';
import { readExchangeOrder, writeExchangeOrder } from './exchange-order-mapping';
import { ExchangeFormData, ExchangeMode, ExchangeSidesFormViewModel } from './exchange-sides-form.view-model';

interface FormerDeal {
  debit?: string;
  credit?: string;
  accounts: Partial<Record<'DebitAccId' | 'CreditAccId', DocumentId>>;
  name: AmountField;
  amount?: number;
}

interface Wish {
  pair: string;
  rate?: number | null;
  until?: Date | null;
}

const quietTime = 300;
/** The commission depends on these fields. */
const pricedBy = [
  'ChargesAccId',
  'CommissionType',
  'DebitAccId',
  'CreditAccId',
  'CreditType',
  'AmountDebit',
  'AmountCredit',
  'PreferredExchangeRate',
  'CreditAccNumber',
  'CreditBankBik',
  'CreditIban',
  'CreditBankSwift',
] as const;
/** Fields that belong to one foreign payee, and are cleared for another one. */
const payeeFields = [
  'CountryCode',
  'City',
  'Street',
  'House',
  'CreditIban',
  'CreditBankSwift',
  'NotifyReceiverPhone',
  'NotifyReceiverEmail',
] as const;
const commissionRequestType: Record<ExchangeMode, string> = {
  buy: commissionTypes.doc_currbuy,
  sell: commissionTypes.doc_currsell,
  conv: commissionTypes.doc_platpor_conv,
};

/**
 * The form to buy, sell and convert currency. The user enters one of the two amounts, and the other one is calculated with the
 * bank's firm rate (`Quote`), the wished rate or that of a policy. The form asks for data through its subjects (`...$`), and the
 * form manager answers them.
 */
export class CurrencyExchangePrimeFormViewModel extends ExchangeSidesFormViewModel {
  readonly Quote = new FirmQuote(this);
  readonly Messages = exchangeMessages;
  readonly commissionRequestType = commissionRequestType;
  readonly GetRateDate$ = new Subject<DealDateRequest | undefined>();
  readonly CheckPreferredRate$ = new Subject<PreferredRateRequest | undefined>();
  readonly GetPolicy$ = new Subject<string | undefined>();
  IsValidRate?: boolean;
  DealDate?: CurrencyDealDateModel;
  /** The request for the date of an order at the central bank's rate has failed. */
  hasNoDealDate = false;
  PolicyData?: CurrencyRateFromPolicyModel;
  /** Always true, as this form has no fields about the payer. */
  readonly PayerValid = true;

  /** The order also needs the signature of somebody else. */
  private _needsOthers = false;
  /** The deal before the user switched to the insurance policies. */
  private _former?: FormerDeal;
  /** The wished rate before the user switched to another kind of deal. */
  private _wish?: Wish;
  private readonly _owner = new RequisitesOwner();

  get DealTypeCodeForMode(): string {
    return this.IsSell ? this.DealTypeCode.replace(/^From/, 'To') : this.DealTypeCode;
  }

  get CurrRate(): CurrencyRatePrimeCorporateModel | undefined {
    return this.Quote.Rate;
  }

  get Commission(): CommissionEchangeModel | undefined {
    return this.Quote.Commission;
  }

  get IsLoadingRate(): boolean | null {
    return this.Quote.IsLoading;
  }

  get Timer() {
    return this.Quote.Timer;
  }

  /** For widgets that show the rate outside the form. */
  get TimerForWidget() {
    return this.Quote.Timer;
  }

  /** Also after a refusal: the bank may only have no rate at this time of the day. */
  get AllowRateRequest(): boolean {
    return this.isBank && !this.IsNotPair && !this.Quote.IsLive;
  }

  /** The sides also can't be swapped when the company has no account in the bought currency. */
  get IsNoReplace(): boolean {
    return this._keepsType || this.isInsurance || this.isOrderCB || !this.corrDebitCodes.some(({ Name }) => Name === this.CreditCurr);
  }

  get ChargesAccCurrency(): string {
    return this.getFormValue('ChargesAccId')?.Currency ?? '';
  }

  /** Warns for an order at a later rate that the account may not cover the commission. */
  get feeWarning(): string | undefined {
    return (this.isOrder || this.isOrderCB) && this.Commission ? this._compareFee() : undefined;
  }

  override initialize(data: ExchangeFormData): void {
    super.initialize(data);
    this.getControl('ChargesAccId')?.addValidators(() => {
      const message = this._findFeeFault();
      return message ? { error: { message } } : null;
    });
    this._listen();
  }

  /** Called for a user who doesn't sign alone. */
  expectOthers(): void {
    this._needsOthers = true;
    for (const tab of this.DealTypes) if (tab.Value === DealTypes.bank) tab.Description = jointBankRate;
  }

  /** A new order begins with a rate that waits for all signatures. */
  beginDeal(): void {
    if (this._needsOthers) this.takeDealType(DealTypes.order);
  }

  /** A copy of an order at the bank's rate, which has run out, begins like a new one. */
  repeatDeal(type: string): void {
    this.takeDealType(type);
    if (type === DealTypes.bank) this.beginDeal();
  }

  /** Also takes a kind that is still disabled, as the pair may not be known yet. */
  takeDealType(type: string): void {
    const tab = this.DealTypes.find(({ Value }) => Value === type);
    if (tab) this.setDealType(new SelectItemModel(tab.Value, tab.Name));
  }

  /** A disabled kind of deal can't be chosen, as the bank has no such rate for this pair. */
  setDealType({ IsDisabled, Value }: SelectItemModel): void {
    if (IsDisabled || Value === this.DealTypeCode) return;
    const wasInsurance = this.isInsurance;
    const former = wasInsurance ? this._former : this._readDeal();
    if (this.isOrder) this._wish = this._readWish();
    this.DealTypeCode = Value;
    this._former = this.isInsurance ? former : undefined;
    this._forgetWish();
    this.GetPolicy$.next(undefined);
    this._limitToBalance();
    this.setRate();
    if (this.isInsurance || wasInsurance) this.setPolicyData();
    if (wasInsurance) this._restoreDeal(former);
    this._keepDirection();
    this.setCalculateAmount(null);
    this._showFields();
    this.checkDateRate();
    if (this.isOrder) this._restoreWish();
  }

  replacementAmounts(): void {
    if (this.IsNoReplace || this.Quote.IsWaiting) return;
    const [debit, credit] = [this.getFormValue('DebitCurrCode'), this.getFormValue('CreditCurrCode')];
    this._turn(() => this._setPair(credit, debit));
  }

  /** Without an amount the field shows an error, and the bank isn't asked. */
  refreshRate(): void {
    const { amount, name } = this._entered;
    const accId = this.getFormValue('DebitAccId')?.Id ?? this.debitAccounts[0]?.Id;
    if (!amount || !accId || this.getControl(name)?.Control.invalid) {
      this.getControl(name)?.markAsTouched();
      this.getControl('DebitAccId')?.markAsTouched();
      return;
    }
    this.Quote.ask({
      docModule: this.DocModule,
      docType: this.DocType,
      type: this.getFormValue('CreditType'),
      accId,
      buyCurrency: this.CreditCurr,
      sellCurrency: this.DebitCurr,
      transactionDate: 'TOD',
      amount,
      amountCurrency: this.calculateCredit ? this.DebitCurr : this.CreditCurr,
    });
  }

  /** Takes the bank's answer. Without an argument it clears the rate, because something on which it depends has changed. */
  setRate(rate?: CurrencyRatePrimeCorporateModel | null): void {
    if (rate === undefined) this.Quote.drop();
    else if (this.Quote.take(rate) && rate && this.isBank) {
      this.IsDirect = rate.IsDirect;
      this.setCalculateAmount(rate.Amount ?? 0);
      this.getCommission();
    }
    this.setExpiredRate(this.Quote.IsExpired);
  }

  /** An order can only be signed while its rate is valid. */
  setExpiredRate(isExpired = true): void {
    if (this.isBank) this.IsValidRate = this.Quote.IsLive || (isExpired ? false : undefined);
    this.setFormValue('RateId', this.Quote.IsLive ? (this.CurrRate?.RateId ?? 'live') : null, true, false);
    this.checkFormValidation();
  }

  getCommission(): void {
    const [charge, debit] = [this.getFormValue('ChargesAccId'), this.getFormValue('DebitAccId')];
    const [creditAmount, debitAmount] = [this.getFormValue('AmountCredit'), this.getFormValue('AmountDebit')];
    const requestRate = this.rate;
    if (!charge || !debit || !creditAmount || !debitAmount || !requestRate) return this.Quote.askCommission();
    this.Quote.askCommission({
      requestRateType: '1',
      dealType: this.DealTypeCodeForMode,
      chargeAccId: charge.Id,
      debitAccId: debit.Id,
      docDate: getNowDateOnlyString(),
      type: this.commissionRequestType[this.Mode],
      requestRate,
      creditAmount,
      debitAmount,
      ...this._getCommissionTarget(),
    });
    this.checkFormValidation();
  }

  setCalculateAmount(amount: number | null, change = false): void {
    const name = this.calculateCredit ? 'AmountCredit' : 'AmountDebit';
    if (amount !== this.getFormValue(name)) this.setFormValue(name, amount, change, change);
    // The balance's notice would otherwise speak of the former amount.
    this.getControl<AmountFormControlViewModel>(name)?.checkMaxAmount();
  }

  /** Calculates the other amount at the wished rate or that of the policy. */
  calculateAmount(rate?: number | null, validity?: boolean): void {
    if (!this.isOrder && !this.isInsurance) return;
    if (!rate) {
      this.setCalculateAmount(null);
      this.IsValidRate = validity;
      return;
    }
    const { amount = 0 } = this._entered;
    const currency = this.calculateCredit ? this.CreditCurr : this.DebitCurr;
    const result = convertAmount(amount, rate, this.IsDirect === !this.calculateCredit, currency);
    this.setCalculateAmount(result);
    if (!result) this.IsValidRate = undefined;
    else if (this.IsValidRate !== true) this.checkPreferredRate(rate);
  }

  checkPreferredRate(rate?: number | null): void {
    if (this.isInsurance) this.setPreferredRate(rate ? true : undefined);
    if (!this.isOrder) return;
    const market = this.IsDirect ? this.activePairPrime?.CurrBid : this.activePairPrime?.CurrAsk;
    if (rate && market) this.CheckPreferredRate$.next({ docType: this.DocType, rate: market, preferredRate: String(rate) });
    else this.setPreferredRate();
  }

  setPreferredRate(isValid?: boolean | null): void {
    this.IsValidRate = isValid ?? undefined;
  }

  checkDateRate(date: Date | null = this.getFormValue('RateDate')): void {
    const [debit, credit, account] = (['DebitCurrCode', 'CreditCurrCode', 'DebitAccId'] as const).map((name) => this.getFormValue(name));
    if (!this.isOrderCB || !debit || !credit || !account || !date) {
      this.GetRateDate$.next(undefined);
      this.setDealDate();
      return;
    }
    const today = getNowDateOnlyString();
    this.GetRateDate$.next({
      workDate: today,
      branch: this.Accounts.find(({ Id }) => Id === account.Id)?.ProductModel.OfficeCode,
      dealType: this.DealTypeCodeForMode,
      rateDate: toWireDate(date) ?? '',
      debitCurrCode: debit,
      creditCurrCode: credit,
      calculatedDate: today,
    });
  }

  /** Null after a failed request, undefined when there was nothing to ask. */
  setDealDate(answer?: CurrencyDealDateModel | null): void {
    this.DealDate = answer ?? undefined;
    this.hasNoDealDate = answer === null;
    this.setFormValue('SettlementDate', formatDateTostring(answer?.SettlementDate), true, false);
    this.checkRateOrderCB();
  }

  checkRateOrderCB(): void {
    if (!this.isOrderCB) return;
    const isReady = !this.IsNotPair && !!this._entered.amount;
    this.IsValidRate = !this.DealDate ? undefined : this.DealDate.IsError ? false : isReady || undefined;
  }

  getPolicyDate(): void {
    this.GetPolicy$.next(String(this.getFormValue('LifeInsurancePolicyNumber') ?? '').trim());
  }

  /** A policy determines the whole deal, so the user can only choose the accounts. */
  setPolicyData(data?: CurrencyRateFromPolicyModel | null): void {
    this.PolicyData = data ?? undefined;
    const numeric = (currency?: string) => (currency ? Constants.BaseCode[unifyRuble(currency)] : null);
    this._keepAccounts(() => {
      for (const name of ['DebitCurrCode', 'CreditCurrCode'] as const) this.setFormValue(name, null, true, false);
      this.setFormValue('DebitCurrCode', numeric(data?.SellCurrency), true, false);
      this.setFormValue('CreditCurrCode', numeric(data?.BuyCurrency), true, false);
    });
    this.setFormValue('LifeInsurancePolicybuyer', data?.ClientName ?? '', false, false);
    this.setFormValue('OrderValidity', parseDate(data?.OrderValidity), false, false);
    this.calculateCredit = !data || data.AmountCurrency === data.SellCurrency;
    const [given, calculated] = [data?.Amount ?? null, data?.CalculatedAmount ?? null];
    this.setFormValue('AmountDebit', this.calculateCredit ? given : calculated, false, false);
    this.setFormValue('AmountCredit', this.calculateCredit ? calculated : given, false, false);
    this.setFormValue('PreferredExchangeRate', data?.ExchangeRate ?? null, false, false);
    this.checkPreferredRate(data?.ExchangeRate);
    this.setInsuranceReadonly(!data && this.isInsurance);
    this.getCommission();
    this.checkFormValidation();
  }

  setInsuranceReadonly(readonly: boolean): void {
    const lock = (names: ExchangeField[], isLocked: boolean) =>
      names.forEach((name) => this.getControl(name)?.setReadonly(isLocked, { emitEvent: false }));
    lock(['DebitCurrCode', 'CreditCurrCode', 'AmountDebit', 'AmountCredit', 'OrderValidity', 'PreferredExchangeRate'], this.isInsurance);
    lock(['CreditAccId', 'DebitAccId', 'ChargesAccId'], readonly);
  }

  override fromModel(order?: CurrencyExchangeDocumentBaseModel, editMode = false, noValidation = true): void {
    if (!order) return;
    super.fromModel(order, editMode, noValidation);
    readExchangeOrder(this, order, editMode);
    this._owner.set(order.CorrFullname);
  }

  override updateModel(order: CurrencyExchangeDocumentBaseModel): void {
    writeExchangeOrder(this, order);
  }

  /** The rate of the order; undefined while it isn't known. */
  get rate(): number | undefined {
    return (this.isBank ? this.CurrRate?.Price : this.isOrderCB ? undefined : this.getFormValue('PreferredExchangeRate')) ?? undefined;
  }

  private _listen(): void {
    const follow = (name: ExchangeField, react: (value: FormValue) => void) =>
      this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(react);
    follow('AmountDebit', () => this._enterAmount(true));
    follow('AmountCredit', () => this._enterAmount(false));
    follow('PreferredExchangeRate', (rate) => {
      this._forgetWish();
      this.calculateAmount(rate);
    });
    follow('RateDate', (date) => this.checkDateRate(date));
    follow('LifeInsurancePolicyNumber', (number) => this._dropPolicy(number));
    follow('NonresidentName', (name) => this._followPayee(textOf(name).trim()));
    for (const name of ['CreditIban', 'CreditBankSwift'] as const)
      follow(name, (value) => value && this._owner.note(textOf(this.getFormValue('NonresidentName')).trim()));
    merge(...pricedBy.map((name) => this.valueChanges(name)))
      .pipe(
        // Clears the former commission at once, so that nobody signs with it.
        tap(() => {
          if (!this.Commission) return;
          this.Quote.forgetCommission();
          this.checkFormValidation();
        }),
        debounceTime(quietTime),
        takeUntil(this.takeUntil$),
      )
      .subscribe(() => this.getCommission());
    this.Quote.Priced$.pipe(takeUntil(this.takeUntil$)).subscribe(() => this.checkFormValidation());
    this.Quote.Expired$.pipe(takeUntil(this.takeUntil$)).subscribe(() => this.setExpiredRate());
  }

  /** Under a new name the former payee's requisites are cleared, as the money would go to them. Those typed for the new one stay. */
  private _followPayee(name: string): void {
    if (!name || !this._owner.isOther(name)) return;
    for (const field of payeeFields) this.setFormValue(field, null, true, false);
    this.toggleIntermediary(false);
  }

  /** Cancels the check of the former rate. */
  private _forgetWish(): void {
    this.IsValidRate = undefined;
    this.CheckPreferredRate$.next(undefined);
  }

  /** Only a deal that is made now has to be covered by the balance, which may change before a later one. */
  private _findFeeFault(): string | undefined {
    const isNow = this.isBank ? this.Quote.IsLive : this.isInsurance && !!this.PolicyData;
    return isNow ? this._compareFee() : undefined;
  }

  private _compareFee(): string | undefined {
    const [charges, debit] = [this.getFormValue('ChargesAccId'), this.getFormValue('DebitAccId')];
    if (!charges) return undefined;
    const exchanged = charges.Id === debit?.Id ? (this.getFormValue('AmountDebit') ?? 0) : 0;
    const income = !this.IsCreditOtherBank && charges.Id === this.getFormValue('CreditAccId')?.Id ? this.getFormValue('AmountCredit') : 0;
    return this.Quote.findFeeFault({ charges, exchanged, income: income ?? 0, isSent: this.IsCreditOtherBank });
  }

  /** With another number the data of the former policy is cleared. */
  private _dropPolicy(number: FormValue): void {
    this.GetPolicy$.next(undefined);
    if (this.PolicyData && textOf(number).trim() !== this.PolicyData.PolicyNumber) this.setPolicyData();
  }

  private _readDeal(): FormerDeal {
    const { amount, name } = this._entered;
    const [debit, credit, debitAcc, creditAcc] = (['DebitCurrCode', 'CreditCurrCode', 'DebitAccId', 'CreditAccId'] as const).map((field) =>
      this.getFormValue(field),
    );
    return { debit, credit, accounts: { DebitAccId: debitAcc?.Id, CreditAccId: creditAcc?.Id }, name, amount };
  }

  private _restoreDeal(former?: FormerDeal): void {
    if (!former?.debit || !former.credit) return this.choosePair();
    this._setPair(former.debit, former.credit);
    for (const name of ['DebitAccId', 'CreditAccId'] as const)
      if (former.accounts[name]) this.setFormValue(name, former.accounts[name], true, false);
    if (former.amount) this.setFormValue(former.name, former.amount, true, false);
  }

  private _readWish(): Wish {
    const [rate, until] = [this.getFormValue('PreferredExchangeRate'), this.getFormValue('OrderValidity')];
    return { pair: `${this.DebitCurr}/${this.CreditCurr}`, rate, until };
  }

  /** The wished rate is only restored for the same pair. */
  private _restoreWish(): void {
    if (!this._wish) return;
    const { pair, rate, until } = this._wish;
    if (until) this.setFormValue('OrderValidity', until, true, false);
    if (rate && pair === `${this.DebitCurr}/${this.CreditCurr}`) this.setFormValue('PreferredExchangeRate', rate, true, false);
  }

  /** Clears or recalculates the other amount, which belonged to the former one. */
  private _enterAmount(isDebit: boolean): void {
    if (this.isInsurance) return;
    this.calculateCredit = isDebit;
    this.setRate();
    if (this.isOrder) this.calculateAmount(this.getFormValue('PreferredExchangeRate'));
    else this.setCalculateAmount(null);
    this._showFields();
    this.checkRateOrderCB();
  }

  /** A change of currencies chooses the first accounts. The accounts chosen before, or those of a stored order, are restored if they fit. */
  private _keepAccounts(changeCurrencies: () => void): void {
    const controls = (['DebitAccId', 'CreditAccId', 'ChargesAccId'] as const).map((name) => this.ControlsMap[name]);
    const chosen = controls.map(({ Control }) => Control.value);
    changeCurrencies();
    for (const [index, control] of controls.entries()) {
      const id = chosen[index]?.Id ?? chosen[index];
      const account = (control as SelectProductFormControlViewModel).ListItems.find(({ Id }) => String(Id) === String(id));
      if (account) control.setValue(account, true, false);
    }
  }

  private _getCommissionTarget(): Partial<CommissionRequest> {
    const value = (name: ExchangeField) => this.getFormValue(name) ?? '';
    if (!this.IsCreditOtherBank) return { creditAccId: value('CreditAccId')?.Id ?? '' };
    const creditCurrIsoCode = value('CreditCurrCode');
    return this.IsSell
      ? { creditCurrIsoCode, creditAccNumber: value('CreditAccNumber'), creditBankBik: value('CreditBankBik') }
      : { creditCurrIsoCode, creditAccNumber: value('CreditIban').toUpperCase(), creditBankSwift: value('CreditBankSwift') };
  }
}
