/*
 * Drives the exchange form's view model with fixed accounts and pairs, and plays the bank itself
 * by passing answers to methods such as setRate and setPolicyData. A fresh form is initialized and
 * given its default pair before each test, so the tests share no fields. Requests are observed by
 * subscribing to the form's subjects before the step that should emit. The two tables at the end
 * need no form: they check the rounding of converted amounts and which orders can be recalled.
 */
import { EMPTY, Subject } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { Constants } from 'corvane/core/utils/constants';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CurrencyExchangeDocumentBaseModel } from '../orders/currency-exchange-document-base.model';
import { CurrencyRateFromPolicyModel } from '../orders/policy-rate';
import { CommissionEchangeModel } from '../quote/commission';
import { CurrencyRatePrimeCorporateModel } from '../quote/firm-rate';
import { convertAmount } from '../rates/convert-amount';
import { CurrencyPairRatePrimeModel } from '../rates/currency-pair-rate-prime.model';
import { CurrencyExchangePrimeFormViewModel } from './currency-exchange-prime-form.view-model';
import { DealTypes } from './deal-types';

/**
 * Each account has a balance of 5,000,000, the limit that the tests of the balance and the
 * commission go beyond.
 */
const account = (id: string, currency: string, type = '0') =>
  new AccountModel({ id, currency, type, number: `4070${id}`, balance: '5000000', officeCode: '0001' } as never);
/**
 * Only the dollar has the central bank's rate, and the euro is paired with the dollar but not with
 * the ruble. Tests of disabled tabs and of offered currencies depend on these gaps.
 */
const pairs = new CurrencyPairRatePrimeModel({
  exchangeRateList: [
    { baseCurr: 'USD', contCurr: 'RUB', currBid: '90', currAsk: '88', cbAvailable: 'true' },
    { baseCurr: 'JPY', contCurr: 'RUB', currBid: '0.6', currAsk: '0.5' },
    { baseCurr: 'EUR', contCurr: 'USD', currBid: '1.2', currAsk: '1.1' },
  ],
}).ExchangeRateList;

describe('the exchange form', () => {
  let form: CurrencyExchangePrimeFormViewModel;
  const codes = (name: 'DebitCurrCode' | 'CreditCurrCode') =>
    form.getControl<SelectFormControlViewModel>(name)?.ListItems.map(({ Name }) => Name);
  // Passes the form's own tab, with its current IsDisabled, so a tab that the pair doesn't allow
  // leaves the deal unchanged. A test must therefore choose a suitable pair first.
  const chooseTab = (type: string) => form.setDealType(form.DealTypes.find(({ Value }) => Value === type)!);
  const choose = (sold: string, bought: string) => form.choosePair(sold, bought);

  // The yen is entered in both directions, as setPolicyData looks up a numeric code by the letters
  // and other lookups may start from the number.
  beforeAll(() => Object.assign(Constants.BaseCode, { JPY: '392', '392': 'JPY' }));
  beforeEach(() => {
    form = new CurrencyExchangePrimeFormViewModel();
    // Rubles and dollars each have a second ordinary account, so a test can tell a kept choice
    // from the default one. No account is in yen or euros, and account 4 has the type of a
    // conversion account.
    const accounts = [account('1', 'RUB'), account('2', 'USD'), account('3', 'USD'), account('4', 'RUB', '20'), account('5', 'RUB')];
    form.initialize({ accounts, pairs, currencies: [], commissionTypes: [], countries: [] });
    form.choosePair();
  });
  // The form waits 300 ms before it asks for a commission, so a form that stayed subscribed could
  // still react after its test has ended.
  afterEach(() => form.unsubscribeFromChanges());

  // The last column is true when the bought currency is the first one of its pair: dollars bought
  // for rubles use USD/RUB directly, while dollars sold for rubles use it the other way round.
  it.each([
    ['RUB', 'USD', DocumentTypes.doc_currbuy, true],
    ['USD', 'RUB', DocumentTypes.doc_currsell, false],
    ['USD', 'EUR', DocumentTypes.doc_platpor_conv, true],
  ])('asks for the rate of %s for %s with the right type of order', (sold, bought, type, isDirect) => {
    const asked = vi.fn();
    // An undefined value cancels a request instead of making one, so it isn't counted.
    form.Quote.RateExchange$.subscribe((request) => request && asked(request));
    choose(sold, bought);
    // Without an amount refreshRate only marks the fields as touched and returns before it reaches
    // the quote.
    form.refreshRate();
    expect(asked).not.toHaveBeenCalled();
    form.setFormValue('AmountDebit', 500);
    form.refreshRate();
    expect(asked).toHaveBeenCalledWith(
      expect.objectContaining({ docType: type, sellCurrency: sold, buyCurrency: bought, amount: 500, amountCurrency: sold }),
    );
    expect([form.DocType, form.IsDirect]).toEqual([type, isDirect]);
  });

  it('knows ruble accounts also as RUR, and after their balances have changed', () => {
    const accounts = [account('1', 'RUR'), account('2', 'USD')];
    form.initialize({ accounts, pairs, currencies: [], commissionTypes: [], countries: [] });
    form.choosePair();
    form.renewProducts(accounts);
    // Changing the pair there and back makes the form find both accounts again by currency, which
    // would leave the debit account empty if RUR weren't matched with RUB.
    choose('USD', 'RUB');
    choose('RUB', 'USD');
    expect([form.getFormValue('DebitAccId')?.Id, form.getFormValue('CreditAccId')?.Id]).toEqual(['1', '2']);
  });

  it('can only be signed while its rate is valid', () => {
    form.setFormValue('AmountDebit', 9000);
    // No rate has been taken yet, so the required RateId is still null.
    expect(form.Form.valid).toBe(false);
    // The other amount comes from the bank's answer and isn't calculated here: 9000 rubles at 90
    // are the 100 dollars given as amount.
    form.setRate(new CurrencyRatePrimeCorporateModel({ price: 90, amount: 100, isDirect: true, rateId: 'r', correctedActiveTime: 60 }));
    expect([form.Form.valid, form.getFormValue('AmountCredit')]).toEqual([true, 100]);
    expect(form.toModel()).toMatchObject({ AmountDebit: 9000, AmountCredit: 100, PrimeRateId: 'r', DealType: 'FromBank', RequestRate: 90 });
    // Any edit of an amount drops the rate, since it was quoted for 9000 and not for 9001. This
    // empties RateId and the other amount, and allows a new request.
    form.setFormValue('AmountDebit', 9001);
    expect([form.Form.valid, form.getFormValue('AmountCredit'), form.AllowRateRequest]).toEqual([false, null, true]);
    // A refusal is kept as the current rate so that its message can be shown, but it isn't live
    // and doesn't block another request.
    form.setRate(new CurrencyRatePrimeCorporateModel({ isError: true, message: 'Нет' }));
    expect([form.AllowRateRequest, form.CurrRate?.Message]).toEqual([true, 'Нет']);
    form.setFormValue('AmountDebit', 9002);
    expect(form.AllowRateRequest).toBe(true);
  });

  // The rate multiplies when IsDirect equals !calculateCredit, and divides otherwise. For dollars
  // sold, IsDirect is false: with the debit entered both sides are false, so 10 × 90 = 900; with
  // the credit entered they differ, so 10 / 90 = 0.11.
  it.each([
    ['USD', 'RUB', 'AmountDebit', 10, 'AmountCredit', 900],
    ['USD', 'RUB', 'AmountCredit', 10, 'AmountDebit', 0.11],
    ['RUB', 'USD', 'AmountCredit', 10, 'AmountDebit', 900],
  ] as const)('calculates %s for %s at the wished rate: %s of %s is %s of %s', (sold, bought, entered, sum, other, expected) => {
    // The deal has to be an order first, as calculateAmount ignores a wished rate for the bank's
    // and the central bank's rates.
    chooseTab(DealTypes.order);
    choose(sold, bought);
    form.setFormValue(entered, sum);
    form.setFormValue('PreferredExchangeRate', 90);
    expect(form.getFormValue(other)).toBe(expected);
  });

  // A ruble payee is sent with account number and BIC, a foreign one with IBAN and SWIFT. The IBAN
  // is typed in small letters below and expected in capitals.
  it.each([
    ['USD', 'RUB', { dealType: 'ToBank', type: '2', creditCurrIsoCode: '643', creditAccNumber: '40702', creditBankBik: '044525225' }],
    ['RUB', 'USD', { dealType: 'FromBank', type: '1', creditCurrIsoCode: '840', creditAccNumber: 'AE07', creditBankSwift: 'EBILAEAD' }],
  ])('sends the payee’s bank when it asks for the commission of %s for %s', (sold, bought, expected) => {
    choose(sold, bought);
    form.toggleOtherBank(true);
    // All four fields are filled in both cases, and the direction of the deal decides which two go
    // into the request.
    const target = { CreditAccNumber: '40702', CreditBankBik: '044525225', CreditIban: 'ae07', CreditBankSwift: 'EBILAEAD' };
    for (const [name, value] of Object.entries(target)) form.setFormValue(name as keyof typeof target, value, true, false);
    form.setFormValue('AmountDebit', 100);
    const asked = vi.fn();
    form.Quote.Commission$.subscribe((request) => request && asked(request));
    // Taking a live rate asks for the commission directly, so the test doesn't have to wait for
    // the 300 ms delay that follows an edited field.
    form.setRate(new CurrencyRatePrimeCorporateModel({ price: 80, amount: 8000, isDirect: true, correctedActiveTime: 60 }));
    const [request] = asked.mock.lastCall!;
    expect(request).toMatchObject({ ...expected, requestRateType: '1', requestRate: 80, debitAmount: 100, creditAmount: 8000 });
    expect(request).not.toHaveProperty('creditAccId');
  });

  // Zero is refused as a rate, while one as small as 0.0001 still passes.
  it.each([
    [0, false],
    [0.0001, true],
  ])('checks the wished rate %s', (rate, isValid) => {
    chooseTab(DealTypes.order);
    form.setFormValue('PreferredExchangeRate', rate);
    expect(form.ControlsMap.PreferredExchangeRate.Control.valid).toBe(isValid);
  });

  it('sends foreign accounts in capitals', () => {
    form.toggleOtherBank(true);
    form.toggleIntermediary(true);
    form.setFormValue('CreditIban', 'de89370400440532013000');
    form.setFormValue('CreditCorrAccNumberIntermediary', 'ae07');
    expect(form.toModel()).toMatchObject({ CorrAccNumber: 'DE89370400440532013000', IntermediaryAccNumber: 'AE07' });
  });

  it('offers only pairs with the ruble at the central bank’s rate', () => {
    choose('USD', 'EUR');
    expect(form.DealTypes.find(({ Value }) => Value === DealTypes.centralBank)?.IsDisabled).toBe(true);
    // The tab is disabled for dollars and euros, so the pair has to change before the tab can be
    // chosen.
    choose('RUB', 'USD');
    chooseTab(DealTypes.centralBank);
    expect([codes('CreditCurrCode'), form.CreditCurr, form.DebitCurr]).toEqual([['USD'], 'USD', 'RUB']);
    form.setFormValue('AmountCredit', 300);
    // Turning the purchase into a sale moves the entered amount along with its currency: 300
    // dollars to buy become 300 dollars to sell.
    form.setFormValue('CbType', 'CbSell');
    expect([codes('DebitCurrCode'), form.CreditCurr, form.DebitCurr, form.getFormValue('AmountDebit')]).toEqual([
      ['USD'],
      'RUB',
      'USD',
      300,
    ]);
    expect(form.DealTypeCodeForMode).toBe('ToOrderCB');
  });

  it.each([false, true])(
    'keeps the direction of a sale when the user changes to the central bank’s rate (a stored order: %s)',
    (isStored) => {
      choose('USD', 'RUB');
      // A stored order may not change its document type, so this case shows that the switch of
      // tabs also works under that restriction.
      if (isStored) form.keepType(DocumentTypes.doc_currsell);
      form.setFormValue('AmountDebit', 500);
      chooseTab(DealTypes.centralBank);
      expect([form.getFormValue('CbType'), form.DebitCurr, form.CreditCurr, form.getFormValue('AmountDebit')]).toEqual([
        'CbSell',
        'USD',
        'RUB',
        500,
      ]);
      // Going back must not turn the sides either, although every tab is stored under its purchase
      // code.
      chooseTab(DealTypes.bank);
      expect([form.DebitCurr, form.CreditCurr]).toEqual(['USD', 'RUB']);
    },
  );

  it('swaps its sides with the entered amount, and allows no fractions of a yen', () => {
    form.setFormValue('AmountDebit', 500);
    // The 500 rubles to sell become 500 rubles to buy. The dollar side stays empty, as no rate is
    // known to calculate it.
    form.replacementAmounts();
    expect([form.DebitCurr, form.CreditCurr, form.getFormValue('AmountCredit'), form.getFormValue('AmountDebit')]).toEqual([
      'USD',
      'RUB',
      500,
      null,
    ]);
    // There is no yen account, so the purchase has nowhere to be credited, and a swap would have
    // no account to debit.
    choose('RUB', 'JPY');
    expect(form.getControl('AmountCredit')).toMatchObject({ FractionSize: 0, Placeholder: '0' });
    expect([form.hasNoCreditAccount, form.IsNoReplace]).toEqual([true, true]);
  });

  it('only lets the user choose the accounts when a policy determines the deal', () => {
    chooseTab(DealTypes.insurance);
    // Until a policy has been read even the accounts are locked; its data then unlocks them, while
    // currencies and amounts stay locked.
    expect(form.getControl('DebitAccId')?.Readonly).toBe(true);
    // The amount is in the bought currency, so 10 goes to AmountCredit, and the calculated 10 ×
    // 79.5 = 795 goes to AmountDebit.
    const dto = { sellCurrency: 'RUB', buyCurrency: 'USD', amountCurrency: 'USD', amount: 10, calculatedAmount: 795, exchangeRate: 79.5 };
    form.setPolicyData(new CurrencyRateFromPolicyModel(dto, 'P'));
    expect([form.getFormValue('AmountCredit'), form.getFormValue('AmountDebit'), form.getControl('AmountDebit')?.Readonly]).toEqual([
      10,
      795,
      true,
    ]);
    expect(form.getControl('DebitAccId')?.Readonly).toBe(false);
    chooseTab(DealTypes.bank);
    expect(form.getControl('AmountDebit')?.Readonly).toBe(false);
  });

  it('restores the former deal after a look at the policies, without the data of a policy', () => {
    const asked: unknown[] = [];
    form.GetPolicy$.subscribe((number) => asked.push(number));
    choose('EUR', 'USD');
    choose('USD', 'EUR');
    // Account 3 is the second dollar account, so a mere choice of defaults on the way back would
    // be noticed.
    form.setFormValue('DebitAccId', '3');
    // Entering the bought side matters too: the former deal remembers which amount was typed, and
    // restores that one.
    form.setFormValue('AmountCredit', 70);
    chooseTab(DealTypes.insurance);
    form.setFormValue('LifeInsurancePolicyNumber', 'P');
    form.getPolicyDate();
    form.setPolicyData(new CurrencyRateFromPolicyModel({ sellCurrency: 'RUB', buyCurrency: 'USD', amount: 10 }, 'P'));
    // The number no longer matches that of the policy read, so its data is cleared and the order
    // becomes invalid.
    form.setFormValue('LifeInsurancePolicyNumber', 'Q');
    expect([form.PolicyData, form.Form.valid]).toEqual([undefined, false]);
    form.getPolicyDate();
    chooseTab(DealTypes.bank);
    // Leaving the tab cancels the open request for Q, so a late answer can't overwrite the
    // restored deal.
    expect(asked.slice(-2)).toEqual(['Q', undefined]);
    expect([form.DebitCurr, form.CreditCurr, form.getFormValue('DebitAccId').Id, form.getFormValue('AmountCredit')]).toEqual([
      'USD',
      'EUR',
      '3',
      70,
    ]);
  });

  it.each([DealTypes.centralBank, DealTypes.insurance, DealTypes.bank])(
    'keeps the wished rate after a look at another kind of deal (%s)',
    (way) => {
      const until = new Date(Date.now() + 5 * 86_400_000);
      choose('USD', 'RUB');
      chooseTab(DealTypes.order);
      // The amount is set before the rate, so the rate's listener can calculate 100 × 95 = 9500 at
      // once.
      for (const [name, value] of Object.entries({ AmountDebit: 100, PreferredExchangeRate: 95, OrderValidity: until }))
        form.setFormValue(name as 'AmountDebit', value);
      chooseTab(way);
      // The wish is restored last, after the pair and the amount, because setting the rate
      // recalculates the other amount.
      chooseTab(DealTypes.order);
      const values = () =>
        (['AmountDebit', 'AmountCredit', 'PreferredExchangeRate', 'OrderValidity'] as const).map((name) => form.getFormValue(name));
      expect(values()).toEqual([100, 9500, 95, until]);
      chooseTab(DealTypes.bank);
      // The wish was noted for USD/RUB, so its rate of 95 isn't offered for RUB/USD.
      choose('RUB', 'USD');
      chooseTab(DealTypes.order);
      expect(values()[2]).toBeNull();
    },
  );

  it('keeps the accounts of a stored order when its policy has been read', () => {
    const order = new CurrencyExchangeDocumentBaseModel(DocumentTypes.doc_currbuy);
    // Accounts 5 and 3 aren't the first ones of their currencies. Setting the policy's currencies
    // would replace them if the form didn't put the former choice back.
    order.fromDto({ docType: 'doc_currbuy', dealType: 'FromDiling', policyNumber: 'P', accId: '5', creditAccId: '3', chargesAccId: '1' });
    form.fromModel(order, true);
    form.setPolicyData(new CurrencyRateFromPolicyModel({ sellCurrency: 'RUB', buyCurrency: 'USD', amount: 10 }, 'P'));
    expect(form.toModel()).toMatchObject({ AccId: '5', CreditAccId: '3', ChargesAccId: '1' });
  });

  it('compares only a deal that is made now with the balance', () => {
    const isEnough = () => form.getControl('AmountDebit')?.Control.valid;
    const isTaken = [DealTypes.order, DealTypes.bank].map((type) => {
      chooseTab(type);
      // This is one ruble above the balance: allowed for an order that is carried out later,
      // refused for a deal at the bank's rate.
      form.setFormValue('AmountDebit', 5_000_001);
      return isEnough();
    });
    expect(isTaken).toEqual([true, false]);
  });

  it('says of a calculated amount that it is above the balance, and no longer when the amount is cleared', () => {
    const isTold = () => form.getControl<AmountFormControlViewModel>('AmountDebit')?.ShowAmountOverlimit;
    choose('RUB', 'USD');
    form.setFormValue('AmountCredit', 100_000);
    // 100,000 dollars at 90 cost 9,000,000 rubles against a balance of 5,000,000. The user didn't
    // type this amount, so setCalculateAmount has to run the check of the balance itself.
    form.setRate(new CurrencyRatePrimeCorporateModel({ price: 90, amount: 9_000_000, isDirect: true, correctedActiveTime: 60 }));
    expect(isTold()).toBe(true);
    chooseTab(DealTypes.order);
    expect([form.getFormValue('AmountDebit'), isTold()]).toEqual([null, false]);
  });

  it('can’t be signed when the account doesn’t cover the commission', () => {
    // The exchange takes the whole balance, so a commission of 100 from the same account can't be
    // covered.
    form.setFormValue('AmountDebit', 5_000_000);
    form.setRate(new CurrencyRatePrimeCorporateModel({ price: 90, amount: 55_555.56, isDirect: true, correctedActiveTime: 60 }));
    // The commission is put in directly, without a request, so the validation has to be started by
    // hand afterwards.
    form.Quote.Commission = new CommissionEchangeModel({ commissionAmount: 100 });
    form.checkFormValidation();
    expect(form.getControl('ChargesAccId')?.Control.errors).toEqual({ error: { message: 'На счёте не хватит денег на комиссию' } });
    // Account 5 doesn't pay for the exchange, so the exchanged sum no longer counts against it.
    // The change also clears the former commission, which belonged to account 1.
    form.setFormValue('ChargesAccId', '5');
    expect(form.Form.valid).toBe(true);
  });

  it('can’t be signed before the commission is known', () => {
    // A subject lets the test hold back the bank's answer and look at the form while the
    // commission is still awaited.
    const commissions = new Subject<CommissionEchangeModel | null>();
    // The rate's source stays silent, as the test passes the rate to setRate itself.
    const source = { namesCommission: true, getCurrRatePrime: () => EMPTY, getCommissionPrime: () => commissions };
    const errors = () => form.getControl('ChargesAccId')?.Control.errors?.['error']?.message;
    form.Quote.connect(source, () => undefined, form.takeUntil$);
    form.setFormValue('AmountDebit', 9000);
    form.setRate(new CurrencyRatePrimeCorporateModel({ price: 90, amount: 100, isDirect: true, correctedActiveTime: 60 }));
    expect([form.Form.valid, errors()]).toEqual([false, 'Банк ещё считает комиссию. Подождите немного']);
    // Null stands for a failed request. The order stays blocked until getCommission has asked
    // again and got an answer.
    commissions.next(null);
    expect([form.Form.valid, errors()]).toEqual([false, 'Не удалось узнать комиссию']);
    form.getCommission();
    commissions.next(new CommissionEchangeModel({ commissionAmount: 100 }));
    expect(form.Form.valid).toBe(true);
  });

  it('cancels the check of a wished rate when the user changes the rate or the kind of deal', () => {
    const asked: unknown[] = [];
    chooseTab(DealTypes.order);
    // Subscribed after the tab is chosen, so the cancellation which that switch emits isn't in the
    // list.
    form.CheckPreferredRate$.subscribe((request) => asked.push(request?.preferredRate));
    form.setFormValue('AmountDebit', 100);
    form.setFormValue('PreferredExchangeRate', 20);
    form.setFormValue('PreferredExchangeRate', null);
    form.setFormValue('PreferredExchangeRate', 30);
    chooseTab(DealTypes.bank);
    // Each change of the rate first emits undefined, then the new rate if there is one: undefined
    // and 20, undefined alone for the cleared field, undefined and 30. The last undefined comes
    // from the change of tab.
    expect(asked).toEqual([undefined, '20', undefined, undefined, '30', undefined]);
  });

  it('only credits the company’s own accounts from a conversion account', () => {
    form.toggleOtherBank(true);
    // Choosing the conversion account takes back the choice of another bank made just before.
    form.setFormValue('DebitAccId', '4');
    expect([form.HideCreditTypes, form.IsCreditOtherBank]).toEqual([true, false]);
    form.setFormValue('DebitAccId', '1');
    expect(form.HideCreditTypes).toBe(false);
  });

  it('keeps the type of a stored order', () => {
    const order = new CurrencyExchangeDocumentBaseModel(DocumentTypes.doc_currsell);
    order.fromDto({
      docType: 'doc_currsell',
      dealType: 'ToBank',
      debitAccCurrIso: 'USD',
      creditAccCurrIso: 'RUB',
      accId: '3',
      amountDebit: 70,
    });
    form.fromModel(order, true);
    // Each list holds one currency: euros would turn the sale into a conversion, and so change the
    // type of the stored order.
    expect([codes('CreditCurrCode'), codes('DebitCurrCode'), form.getFormValue('AmountDebit')]).toEqual([['RUB'], ['USD'], 70]);
    expect([form.getFormValue('DebitAccId').Id, form.IsNoReplace]).toEqual(['3', true]);
  });

  it('repeats an order at the bank’s rate with a rate that waits, if others have to sign, too', () => {
    const sold = { DealType: 'ToBank', DebitAccCurrIso: 'USD', CreditAccCurrIso: 'RUB', AmountDebit: 70, RequestRate: 80.5 };
    const order = Object.assign(new CurrencyExchangeDocumentBaseModel(DocumentTypes.doc_currsell), sold);
    const read = () => [form.DealTypeCodeForMode, form.getFormValue('PreferredExchangeRate')];
    form.fromModel(order);
    expect(read()[0]).toBe('ToBank');
    form.expectOthers();
    // The same order is read again, now for a user who doesn't sign alone. The kind changes to a
    // wished rate, the direction stays a sale, and the former rate of 80.5 becomes the wish.
    form.fromModel(order);
    expect(read()).toEqual(['ToOrder', 80.5]);
  });

  it('clears the former foreign payee’s requisites in a repeated order under another name', () => {
    const order = Object.assign(new CurrencyExchangeDocumentBaseModel(DocumentTypes.doc_currbuy), {
      DealType: 'FromBank',
      CreditAccCurrIso: 'USD',
      CreditType: '1',
      CorrFullname: 'SHENZHEN LTD',
      CorrAccNumber: 'ACC11',
      CorrBankSwift: 'ICBKCNBJ',
    });
    form.fromModel(order);
    // Another spelling in small letters is still the same payee, so the requisites stay.
    form.setFormValue('NonresidentName', 'shenzhen ltd');
    expect(form.toModel()).toMatchObject({ CorrAccNumber: 'ACC11', CorrBankSwift: 'ICBKCNBJ' });
    form.setFormValue('NonresidentName', 'HARBIN LTD');
    expect([form.getFormValue('CreditIban'), form.getFormValue('CreditBankSwift'), form.Form.valid]).toEqual([null, null, false]);
    // Typing an account under the new name makes that name its owner. The longer form of the name
    // entered next therefore keeps it, and an unrelated name clears it.
    form.setFormValue('CreditIban', 'ACC22');
    form.setFormValue('NonresidentName', 'HARBIN LIGHT LTD');
    expect(form.toModel().CorrAccNumber).toBe('ACC22');
    form.setFormValue('NonresidentName', 'ANADOLU MAKINA');
    expect(form.getFormValue('CreditIban')).toBeNull();
  });

  it('refuses banks that payments in a restricted currency can’t reach', () => {
    const restricted = vi.spyOn(AppOptions.Instance, 'ForbiddenCurrenciesToOtherBankTransfer', 'get');
    // The allowed code is only the beginning of a SWIFT code, and it is matched without regard to
    // capitals.
    restricted.mockReturnValue([{ currency: 'USD', availableSwiftCodes: ['EBIL'] }]);
    form.toggleOtherBank(true);
    const { Control } = form.ControlsMap.CreditBankSwift;
    const isRefused = (swift: string) => {
      form.setFormValue('CreditBankSwift', swift);
      return Control.hasError('unavailableSwift');
    };
    expect(['ebilaead', 'TCZBTR2A'].map(isRefused)).toEqual([false, true]);
    // The refused code is still in the field, but the restriction is on dollars, so buying euros
    // removes the error without a new entry.
    choose('USD', 'EUR');
    expect(Control.hasError('unavailableSwift')).toBe(false);
    // The options are a shared instance, so the real getter is put back for the tests that follow.
    restricted.mockRestore();
  });
});

// Halves are rounded up at the currency's smallest unit: 13,950 × 83.3911 = 1,163,305.845 gives
// 1,163,305.85, and 100 × 90.005 = 9000.5 gives 9001 whole yen.
it.each([
  [13_950, 83.3911, true, 'RUB', 1_163_305.85],
  [1_163_305.85, 83.3911, false, 'USD', 13_950],
  [100, 90.005, true, 'JPY', 9001],
])('converts %s at %s like the bank', (amount, rate, isMultiplied, currency, expected) => {
  expect(convertAmount(amount, rate, isMultiplied, currency)).toBe(expected);
});

// Whether a recall is possible depends on both kind and status: a wished rate allows it once
// accepted but not when just sent, while a policy deal allows it when sent.
it.each([
  ['FromBank', 'accept', false],
  ['ToOrder', 'send', false],
  ['ToOrder', 'accept', true],
  ['FromDiling', 'send', true],
])('an order of type %s in status %s can be recalled: %s', (dealType, status, expected) => {
  const order = new CurrencyExchangeDocumentBaseModel(DocumentTypes.doc_currbuy);
  // The recall is among the given actions in every case, so a false result means that the model
  // has removed it.
  order.fromDto({ dealType, status, actions: ['print', 'request_cancel'] });
  expect(order.Actions.includes('request_cancel')).toBe(expected);
});
