/*
 * Runs the filters, the service and the form view models of faster payments directly, with stubbed
 * answers in place of a server. The service tests share one stub factory, and the stored state of
 * a company is their subject: what stays on the device, what is kept in memory and what
 * `endCompany` empties. The form tests build a view model with a local `open`, set values as a
 * user would, and then read the resulting model, the validity or the flags for display. In the
 * payment tests the order of the steps matters, since the purpose text is reworked on blur and on
 * a change of amount or VAT type. Fake timers stand in for the pause before a commission is
 * requested.
 */
import { firstValueFrom, Observable, of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { endCompany } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { changeTitles, IChangeType } from './change/change-type.enum';
import { SbpConnectClaimForChangeViewModel } from './change/sbp-connect-claim-for-change.view-model';
import { writeInLatin } from './change/write-in-latin';
import { SbpConnectRequestOrderModel } from './connect/sbp-connect-request-order.model';
import { SbpPaymentTcpViewModel } from './connect/sbp-payment-tcp.view-model';
import { describeRequests, describeTransfers, SbpTransferFilter } from './data/sbp-filters';
import { fasterPaymentsProperty, MccDto, MccSphereDto, SbpServiceDto } from './data/sbp-service.dto';
import { SbpB2bOptions } from './options/sbp-b2b.options';
import { SbpOuntgoingPaymentOrderModel } from './outgoing/sbp-ountgoing-payment-order.model';
import { SbpPaymentInfoDto } from './outgoing/sbp-payment-info.dto';
import { SbpOutgoingPaymentViewModel } from './outgoing/sbp-outgoing-payment.view-model';
import { SbpPaymentQrCodeViewModel } from './qr-code/sbp-payment-qr-code.view-model';
import { sbpKinds } from './sbp.kinds';
import { SbpB2bService } from './sbp-b2b.service';

const { incoming_sbp_transfers_b2b: incoming, outgoing_sbp_transfers_b2b: outgoing } = DocumentTypes;
/**
 * The sixteen digits and a four-digit id make a number of twenty digits. The balance of 5000 is
 * what the commission tests below count against.
 */
const account = (id: string) => new AccountModel({ id, number: `4070281000000000${id}`, currency: 'RUB', balance: '5000', status: 'new' });
const accounts = [account('1001'), account('1002')];
/**
 * With `ndsInAmount` the VAT is a part of the amount: 1000 at 20% holds 1000 × 20 / 120 = 166.67.
 * Without it the VAT is reckoned on the whole amount: 1000 × 20 / 100 = 200.
 */
const nds = (id: number, uniqueCode: string, ndsRate: string, ndsInAmount = true) =>
  new DictionaryNdsTypeModel({ id, uniqueCode, ndsRate, ndsInAmount, caption: uniqueCode });
/**
 * The tests choose these entries by id. 2 and 3 have the same rate but differ in `ndsInAmount`,
 * 3477774 makes the forms use the rate from `IndividualNds`, and 4084 is there to show that the
 * payment form leaves it out of its choices.
 */
const ndsTypes = [nds(1, '20', '0'), nds(2, '50', '20'), nds(3, 'top', '20', false), nds(3477774, '10', ''), nds(4084, '40', '18')];

describe('the filters of faster payments', () => {
  const product = [
    { Id: '11', Number: "4'1" },
    { Id: '12', Number: '42' },
  ];
  // In the first row each value is one that must add no condition: the status 'all', an amount of
  // 0, a search that is blank once its quote is removed, and a `product` that isn't a list. Quotes
  // are dropped from a search but doubled in an account number, so `4'1` becomes `'4''1'`.
  // Outgoing transfers are matched by account id, incoming ones by quoted number. Months count
  // from 0 in `Date`, so 2 is March.
  it.each<[string, SbpTransferFilter, DocumentTypes, string]>([
    ['nothing', { status: 'all', amountFrom: 0, search: " ' ", product: 4 }, outgoing, ''],
    ['an INN', { search: ' 7701 ' }, outgoing, "corrInn like '%7701%'"],
    ['a name', { search: "Маяк'" }, outgoing, "fullname like '%Маяк%'"],
    [
      'a legal form alone',
      { search: 'ооо', status: 'end' },
      outgoing,
      "status in 'end' and (fullname like '%ооо%' or fullname like '%общество с ограниченной ответственностью%')",
    ],
    ['a day and a status', { date: new Date(2026, 2, 1), status: 'end' }, incoming, "docDate in '2026-03-01' and status in 'end'"],
    [
      'amounts and accounts',
      { amountFrom: 100, amountTo: 5000, product },
      outgoing,
      'amount >= 100 and amount <= 5000 and accId in (11 , 12)',
    ],
    ['the accounts by their numbers', { product, amountFrom: NaN }, incoming, "acc in ('4''1' , '42')"],
  ])('ask for %s', (_, filter, type, expected) => expect(describeTransfers(filter, type)).toBe(expected));

  // Both calls get the same filter, which shows that the irrelevant parts are ignored: claims
  // leave out the amounts and `qrStatus`, and QR codes leave out `status`.
  it('filter claims by their status, and QR codes also by amount and payment status', () => {
    const filter = { status: 'end', qrStatus: 'PAID', amountFrom: 1, amountTo: 2 };
    expect(describeRequests(filter, false)).toBe("status = 'end'");
    expect(describeRequests(filter, true)).toBe("amount >= 1 AND amount <= 2 AND sbpStatus = 'PAID'");
  });
});

/**
 * The stub has just `getLocked` and `getPersonalKey`, so it serves `isOffered`, `wasOffered` and
 * `getAccountsList`. A method that calls `get` or `post` would fail with it. Both are functions,
 * so a test can change the answer or the company after the service is made.
 */
const createService = (getLocked: () => Observable<object>, company = () => '1001') =>
  new SbpB2bService(
    { getLocked } as Partial<AuthorizedRequestService> as AuthorizedRequestService,
    { getPersonalKey: company } as Partial<DataService> as DataService,
  );

it('the device knows for which companies the bank offered faster payments', async () => {
  // '1' counts as switched on and '0' as switched off. The third company is never asked about, so
  // the device has no entry for it.
  const companies = { 1001: '1', 2001: '0', 3001: undefined };
  let company = '';
  // Without this `isOffered` yields false at once, sends no request and stores nothing, so
  // `wasOffered` would be undefined for the first two companies as well.
  SbpB2bOptions.setOptions({ enabled: true });
  // A new service for each company starts with empty company state. A shared one would return the
  // first company's remembered answer for the second, as nothing calls `endCompany` here.
  const create = () =>
    createService(
      () => of({ Data: { property: { code: fasterPaymentsProperty, value: companies[company as never] } } }),
      () => company,
    );
  // The loop assigns the outer `company`, which both stub functions read when they are called, so
  // the key and the answer change together. Awaiting matters because the answer is stored during
  // the subscription. The second pass must add its entry beside the first, not replace it.
  for (company of ['1001', '2001']) await firstValueFrom(create().isOffered());
  // This service has requested nothing, so what it knows can only come from the device's storage.
  const later = create();
  // The comma expression switches the company first and then reads the getter, which looks up the
  // key anew at each access.
  expect(Object.keys(companies).map((id) => ((company = id), later.wasOffered))).toEqual([true, false, undefined]);
});

it('the service list is read once for each company and forgotten with it', async () => {
  // The two services disagree about `b2bTransferIn` on purpose: the flags are taken from the first
  // one, so true is expected.
  let answer: SbpServiceDto[] = [{ accounts: [{ accId: 1, account: '1' }], b2bTransferIn: true }, { b2bTransferIn: false }];
  let requests = 0;
  // `getAccountsList` defers its work until it is subscribed to, so the counter grows with the
  // readings that really take place. `answer` is also looked up at that moment, which lets the
  // test replace it later.
  const getLocked = (): Observable<object> => (requests++, of({ Data: answer }));
  const service = createService(getLocked);
  await firstValueFrom(service.getAccountsList());
  await firstValueFrom(service.getAccountsList());
  expect([requests, service.b2bTransferIn]).toEqual([1, true]);
  answer = [];
  // `reset` passes over the remembered list. An empty answer replaces that list but has no first
  // service to take flags from, so `b2bTransferIn` keeps its earlier true.
  expect(await firstValueFrom(service.getAccountsList(true))).toEqual([]);
  expect([requests, service.b2bTransferIn]).toEqual([2, true]);
  // Ending the company empties the list and the flags together. The remembered empty list would
  // otherwise count as an answer, and the request counter would stay at 2 instead of reaching 3.
  endCompany();
  expect(service.b2bTransferIn).toBeUndefined();
  await firstValueFrom(service.getAccountsList());
  expect(requests).toBe(3);
});

describe('a payment by a code', () => {
  // The form waits before it asks for a commission. Fake timers let a test step through that
  // pause, and the real ones are restored so that later tests aren't affected.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const open = (info: SbpPaymentInfoDto, products = accounts) => {
    const form = new SbpOutgoingPaymentViewModel(
      SelectProductFormControlItemViewModel.prepareBaseData(products),
      info,
      ndsTypes,
      'AD1',
      'TX1',
    );
    let priced = 0;
    // Subscribing has to come before `initialize`, because a code with a fixed amount may ask for
    // its commission during that call.
    form.AmountChanged$.subscribe(() => priced++);
    form.initialize();
    // `priced` is returned as a function, as a plain number would stay at the count reached when
    // the form was opened.
    return { form, priced: () => priced };
  };
  const payment = (form: SbpOutgoingPaymentViewModel) => form.toModel().Payment;

  // `rcvTakeTax` comes as a boolean or as text, and 'false' must not be read as true merely
  // because it is a non-empty string. In the second row the given `rcvSumTax` settles the
  // question, so neither the choice nor the VAT-free note is shown.
  it.each<[string, SbpPaymentInfoDto, object]>([
    ['a code made for one payment', { rcvTakeTax: true, rcvQrcType: 'QRDyn' }, { isShowNdsType: false, isShowNdsFree: false }],
    ['a code that names the VAT', { rcvTakeTax: 'false', rcvSumTax: '10' }, { isShowNdsType: false, isShowNdsFree: false }],
    ['a payee with VAT', { rcvTakeTax: 'true' }, { isShowNdsType: true, isShowNdsFree: false }],
    ['a payee without VAT', { rcvTakeTax: 'false' }, { isShowNdsType: false, isShowNdsFree: true }],
  ])('asks for the VAT only when the code leaves it open: %s', (_, info, expected) => expect(open(info).form).toMatchObject(expected));

  it('adds the VAT of the amount to the purpose, and keeps the user’s own words', () => {
    const { form } = open({ rcvTakeTax: true });
    form.setFormValue('PaymentPurpose', 'За кабель');
    form.setFormValue('NdsTypeId', '2');
    form.setFormValue('Amount', 1000);
    expect(payment(form)).toMatchObject({ description: 'За кабель НДС 166.67 руб.', totalTaxNdsAmount: 166.67 });
    // The end looks like a generated text that the user has partly deleted. It is replaced as a
    // whole, while the user's own "НДС 20%." before it stays. Type 3 reckons on the whole amount,
    // hence 200.00.
    form.setFormValue('PaymentPurpose', 'За кабель, НДС 20%. НДС 166.6');
    form.setFormValue('NdsTypeId', '3');
    expect(payment(form)).toMatchObject({ description: 'За кабель, НДС 20%. НДС 200.00 руб.', totalTaxNdsAmount: 200 });
    // Here the generated text stands first with the user's words joined to it. Leaving the field
    // moves it behind them and tidies the spaces.
    form.setFormValue('PaymentPurpose', ' НДС 200.00 руб.За провод ');
    form.ControlsMap.PaymentPurpose.OnBlur.next();
    expect(payment(form).description).toBe('За провод НДС 200.00 руб.');
    // With more words after it, the VAT text is part of the user's sentence and keeps its place. A
    // new amount then changes the sum there: 2000 × 20 / 100 = 400.00. The same holds for a text
    // in brackets.
    form.setFormValue('PaymentPurpose', 'За провод, НДС 200.00 руб., счёт 5');
    form.ControlsMap.PaymentPurpose.OnBlur.next();
    expect(payment(form).description).toBe('За провод, НДС 200.00 руб., счёт 5');
    form.setFormValue('Amount', 2000);
    expect(payment(form).description).toBe('За провод, НДС 400.00 руб., счёт 5');
    form.setFormValue('PaymentPurpose', 'За провод (НДС 400.00 руб.)');
    form.setFormValue('Amount', 1000);
    expect(payment(form).description).toBe('За провод (НДС 200.00 руб.)');
    // Until an individual rate is entered the last sum, 200, stays in the model, but the field is
    // shown and required.
    form.setFormValue('NdsTypeId', '3477774');
    expect([payment(form).totalTaxNdsAmount, form.isShowIndividualNds, form.ControlsMap.IndividualNds.IsRequired]).toEqual([
      200,
      true,
      true,
    ]);
    // The individual rate is taken as contained in the amount: 1000 × 10 / 110 = 90.91.
    form.setFormValue('IndividualNds', 10);
    expect(payment(form).totalTaxNdsAmount).toBe(90.91);
    expect(form.getControl<SelectFormControlViewModel>('NdsTypeId')?.ListItems.map(({ Value }) => Value)).not.toContain('4084');
  });

  // In these rows the user's own wording disagrees with the chosen type: VAT-free words with a
  // rate of 20%, or 20% with a rate of 0.
  it.each([
    ['За кабель, НДС не облагается', '2'],
    ['За кабель, без НДС', '2'],
    ['За кабель НДС 20%', '1'],
  ])('the purpose "%s" gets no VAT text that contradicts it', (purpose, type) => {
    const { form } = open({ rcvTakeTax: true });
    form.setFormValue('Amount', 1000);
    form.setFormValue('NdsTypeId', type);
    // The generated text is put back behind the user's words, as if they had been typed in front
    // of it. Leaving the field must remove it, and the later change of amount must not bring it
    // back.
    form.setFormValue('PaymentPurpose', `${purpose} ${form.getFormValue('PaymentPurpose').trim()}`);
    form.ControlsMap.PaymentPurpose.OnBlur.next();
    form.setFormValue('Amount', 2000);
    expect(payment(form).description).toBe(purpose);
  });

  // The first two rows have a sum in the user's own notation, which is replaced by the generated
  // text for 2000: 2000 × 20 / 120 = 333.33. Words behind the sum stay. In the third row the
  // letters "ндс" occur inside the name "Стендсервис", which must not pass for a mention of VAT,
  // so the VAT-free text is still added.
  it.each([
    ['За кабель, в т.ч. НДС 20% - 100 руб.', true, 'За кабель, НДС 333.33 руб.'],
    ['За кабель НДС 166-67 рублей за май', true, 'За кабель НДС 333.33 руб. за май'],
    ['Стенд для ООО «Стендсервис»', false, 'Стенд для ООО «Стендсервис» НДС не облагается'],
  ])('the purpose "%s" tells about VAT once, with the right sum', (purpose, rcvTakeTax, expected) => {
    const { form } = open({ rcvTakeTax });
    form.setFormValue('Amount', 1000);
    if (rcvTakeTax) form.setFormValue('NdsTypeId', '2');
    form.setFormValue('PaymentPurpose', purpose);
    form.ControlsMap.PaymentPurpose.OnBlur.next();
    form.setFormValue('Amount', 2000);
    expect(payment(form).description).toBe(expected);
  });

  // These notations are recognised as a VAT sum but never rewritten. `unplacedNds` is empty while
  // the sum agrees with 166.67. At 3000 the VAT is 500.00, the purpose still says 166.67, and
  // `unplacedNds` has the text that the user should see.
  it.each(['За кабель, в т.ч. НДС - 166,67 руб.', 'За кабель, в т.ч. НДС 20% - 166 руб. 67 коп.', 'За кабель, НДС 166,67 руб. (20%)'])(
    'the purpose "%s" gets no second sum, and the form names the right one when it differs',
    (purpose) => {
      const { form } = open({ rcvTakeTax: true });
      form.setFormValue('Amount', 1000);
      form.setFormValue('NdsTypeId', '2');
      form.setFormValue('PaymentPurpose', purpose + form.getFormValue('PaymentPurpose'));
      form.ControlsMap.PaymentPurpose.OnBlur.next();
      expect([payment(form).description, form.unplacedNds]).toEqual([purpose, '']);
      form.setFormValue('Amount', 3000);
      expect([payment(form).description, form.unplacedNds]).toEqual([purpose, 'НДС 500.00 руб.']);
    },
  );

  // The type is chosen after the purpose is written, so the comparison has to run on a change of
  // type too. A differing rate adds the chosen rate to the message, whereas an equal one, even
  // without a sum, gives none.
  it.each([
    ['За кабель, НДС 10%', 'НДС 20% - 166.67 руб.'],
    ['За кабель, НДС 20%', ''],
  ])('names the chosen rate when the purpose "%s" has another one', (purpose, expected) => {
    const { form } = open({ rcvTakeTax: true });
    form.setFormValue('Amount', 1000);
    form.setFormValue('PaymentPurpose', purpose);
    form.setFormValue('NdsTypeId', '2');
    expect(form.unplacedNds).toBe(expected);
  });

  it('is held up by a wrong individual rate only while that is shown', () => {
    const { form } = open({ rcvTakeTax: true, qrcPayAmount: '1000', rcvPaymentPurpose: 'За кабель' }, [accounts[0]]);
    // A form without a known commission isn't valid, so it is set here to leave the individual
    // rate as the sole obstacle.
    form.updateCommission(10);
    form.setFormValue('NdsTypeId', '3477774');
    form.setFormValue('IndividualNds', 166);
    expect(form.Form.valid).toBe(false);
    // The wrong 166 was never cleared. Choosing another type hides its field, and a hidden value
    // must neither block the form nor enter the sum.
    form.setFormValue('NdsTypeId', '2');
    expect([form.Form.valid, payment(form).totalTaxNdsAmount]).toEqual([true, 166.67]);
  });

  it.each([true, false])('the purpose begins with the user’s words, also behind a VAT text that came first: %s', (rcvTakeTax) => {
    const { form } = open({ rcvTakeTax });
    if (rcvTakeTax) form.setFormValue('NdsTypeId', '2');
    // The user goes on typing behind the generated text. On blur the two change places and the
    // comma that joined them is dropped. No amount has been set, so the sum reads 0.00.
    form.setFormValue('PaymentPurpose', `${form.getFormValue('PaymentPurpose')}, за кабель`);
    form.ControlsMap.PaymentPurpose.OnBlur.next();
    expect(payment(form).description).toBe(`за кабель ${rcvTakeTax ? 'НДС 0.00 руб.' : 'НДС не облагается'}`);
  });

  it('leaves a purpose of the code as it is when there is no room for the VAT, so that it can be paid', () => {
    // A payee without VAT normally gets the VAT-free text behind the purpose. These 200 characters
    // leave no room for it, and adding it anyway would make a purpose that the user didn't write
    // invalid.
    const purpose = 'А'.repeat(200);
    const { form } = open({ rcvTakeTax: 'false', rcvPaymentPurpose: purpose });
    expect([payment(form).description, form.ControlsMap.PaymentPurpose.Control.errors]).toEqual([purpose, null]);
  });

  it('can be signed once its commission is known, if the account covers both', () => {
    const { form } = open({ rcvTakeTax: false }, [accounts[0]]);
    form.setFormValue('PaymentPurpose', 'За кабель');
    // 4990 and a commission of 10 use up the balance of 5000 exactly, which is allowed. At 10.01
    // the total is 5000.01 and the form is refused. Before the first `updateCommission` the form
    // is invalid even though the amount alone is covered.
    form.setFormValue('Amount', 4990);
    expect(form.Form.valid).toBe(false);
    form.updateCommission(10);
    expect(form.Form.valid).toBe(true);
    form.updateCommission(10.01);
    expect(form.Form.valid).toBe(false);
  });

  it('costs its amount and the commission, so that the account has to have both', () => {
    const signing = sbpKinds.find(({ type }) => type === outgoing)?.signing;
    const transfer = Object.assign(new SbpOuntgoingPaymentOrderModel(), { AccId: '1001', Amount: 4990, CommisionAmount: 15 });
    // `signing` may be the string 'never' instead of an object. In that case the expression yields
    // false and the comparison fails, as it also does when the kind isn't found.
    expect(signing !== 'never' && signing?.cost(transfer as never)).toEqual([{ account: '1001', amount: 5005 }]);
  });

  // The last row shows that the VAT text alone isn't a purpose: the user has to add words of their
  // own.
  it.each([
    ['За кабель', true],
    ['За кабель 🙂', false],
    ['НДС не облагается', false],
  ])('accepts "%s" as a purpose: %s', (purpose, isTaken) => {
    const { form } = open({ rcvTakeTax: false });
    form.setFormValue('PaymentPurpose', purpose);
    expect(form.ControlsMap.PaymentPurpose.Control.valid).toBe(isTaken);
  });

  it('sends an email address only while the notice is switched on', () => {
    const { form } = open({ rcvTakeTax: false });
    form.setFormValue('IsNotify', true);
    form.setFormValue('Email', 'a@example.com');
    expect(payment(form).email).toBe('a@example.com');
    form.setFormValue('IsNotify', false);
    // The address is still in the form, but the key itself has to be absent from the payment, not
    // merely empty.
    expect(payment(form)).not.toHaveProperty('email');
  });

  it('asks for the commission after a pause in typing, or at once when nothing has to be filled in, and forgets it with the amount', () => {
    // The amount is fixed and there is one account, so the request is counted without moving the
    // clock.
    expect(open({ qrcPayAmount: '100' }, [accounts[0]]).priced()).toBe(1);
    const { form, priced } = open({});
    // The second amount comes after 400 ms and starts the pause again. If it didn't, the first
    // amount would be priced 100 ms later and the count would be 2.
    form.setFormValue('Amount', 10);
    vi.advanceTimersByTime(400);
    form.setFormValue('Amount', 100);
    vi.advanceTimersByTime(500);
    expect(priced()).toBe(1);
    form.updateCommission(10);
    // An amount of 0 drops the known commission at once and, after the pause, causes no further
    // request.
    form.setFormValue('Amount', 0);
    vi.advanceTimersByTime(500);
    expect([priced(), form.commission]).toEqual([1, undefined]);
  });
});

describe('a code for receiving', () => {
  const open = (isSingle = true) => {
    const form = new SbpPaymentQrCodeViewModel();
    form.initialize(accounts, [{ merchantRef: 'M1', nameTtTsp: 'Склад' }], ndsTypes, isSingle);
    return form;
  };

  // Untouched, the form gives 3 days: 3 × 24 × 60 = 4320 minutes. 90 days are 129,600 minutes and
  // still accepted, but one minute more is not. In the last row the default days no longer count:
  // 2 × 60 + 5 = 125.
  it.each([
    [{}, 4320, true],
    [{ Day: 90 }, 129_600, true],
    [{ Day: 90, Minutes: 1 }, 129_601, false],
    [{ Hour: 2, Minutes: 5 }, 125, true],
  ])('is valid for the time that the user enters: %j', (values, minutes, isValid) => {
    const form = open();
    for (const [name, value] of Object.entries(values)) form.setFormValue(name as 'Day', value);
    expect([form.toModel().LinkLifeTime, form.timeIntervalIsValid]).toEqual([minutes, isValid]);
    // A code that isn't for a single payment has no lifetime at all.
    expect(open(false).toModel().LinkLifeTime).toBeUndefined();
  });

  // The same rule as in the payment form, checked here on a view model of its own. The total is a
  // string in kopecks, so 166.67 becomes '16667'.
  it('is held up by a wrong individual rate only while that is shown', () => {
    const form = open();
    form.setFormValue('AccId', '1001');
    form.setFormValue('Amount', 1000);
    form.setFormValue('NdsTypeId', '3477774');
    form.setFormValue('IndividualNds', 166);
    expect(form.Form.valid).toBe(false);
    form.setFormValue('NdsTypeId', '2');
    expect([form.Form.valid, form.toModel().TotalTaxAmount]).toEqual([true, '16667']);
  });

  it('states the VAT in kopecks, and no amount once the user removes it', () => {
    const form = open();
    form.setFormValue('Amount', 1000);
    form.setFormValue('NdsTypeId', '2');
    expect(form.toModel()).toMatchObject({ Amount: 1000, TakeTax: true, TotalTaxAmount: '16667', NameTtTsp: 'Склад' });
    form.setFormValue('NdsTypeId', '3');
    expect(form.toModel().TotalTaxAmount).toBe('20000');
    // Switching `WithoutAmount` drops the chosen VAT type in both directions. `TakeTax` is then
    // undefined, meaning not answered, rather than false. '100' isn't among `ndsTypes`, yet it is
    // accepted while there is no amount and gives `TakeTax` without a sum. Once an amount is
    // wanted again the choice is null and the form draws attention to it.
    form.setFormValue('WithoutAmount', true);
    expect([form.toModel().Amount, form.toModel().TakeTax]).toEqual([null, undefined]);
    form.setFormValue('NdsTypeId', '100');
    expect(form.toModel()).toMatchObject({ Amount: null, TakeTax: true, TotalTaxAmount: null });
    form.setFormValue('WithoutAmount', false);
    expect([form.getFormValue('NdsTypeId'), form.ShowNdsTypeAttention]).toEqual([null, true]);
  });
});

describe('a trade point', () => {
  // `mccOkved` carries the mark of the company's own activity as text, 'true' or 'false'.
  const code = (mcc: string, isOwn = false): MccDto => ({ mcc, mccText: `about ${mcc}`, mccOkved: String(isOwn) });
  const open = (...sbpMccDicElement: MccSphereDto[]) => {
    const form = new SbpPaymentTcpViewModel();
    form.initialize({ sbpMccDicElement });
    return form;
  };
  const activity = (form: SbpPaymentTcpViewModel) => [form.getFormValue('ActivitySphere'), form.getFormValue('ActivityType')];

  // Sphere A never has an own code, so a proposal of B shows that the mark was searched for, not
  // the first sphere taken. `data` may be a list or a bare entry: the bare entry proposes its code
  // as well, while a list of one proposes just the sphere.
  it.each<[string, MccSphereDto['data'], (string | null)[]]>([
    ['the second of three codes', [code('1'), code('2', true), code('3')], ['B', '2']],
    ['a list of one', [code('1', true)], ['B', null]],
    ['a single entry', code('1', true), ['B', '1']],
    ['nothing', [code('1')], [null, null]],
  ])('proposes the company’s registered activity: %s', (_, data, expected) =>
    expect(activity(open({ businessCat: 'A', data: [code('9')] }, { businessCat: 'B', data }))).toEqual(expected),
  );

  it('clears the code when the sphere changes, and shows a stored trade point', () => {
    // Code '1' exists in both spheres. It must be cleared because the sphere changed, even though
    // the new one would accept it.
    const form = open(
      { businessCat: 'A', groupCat: 'g', data: [code('1'), code('2')] },
      { businessCat: 'B', data: [code('1'), code('3')] },
    );
    form.fromModel({ nameTtTsp: 'Щит', addressTsp: 'Москва', activitySphere: 'A', activityType: '1', groupCat: 'g' });
    // The Latin name is derived from the Russian one, letter by letter: Щ gives "Shch", и "i" and
    // т "t". `incomingPayments` is true although the stored trade point doesn't mention it.
    expect([form.mccText, form.toModel().toDto()]).toMatchObject([
      'about 1',
      { activityType: '1', nameEnTtTsp: 'Shchit', incomingPayments: true },
    ]);
    form.setFormValue('ActivitySphere', 'B');
    expect([...activity(form), form.mccText]).toEqual(['B', null, '']);
  });

  it('keeps characters that have no Latin letter', () => expect(writeInLatin('Кафе «Юла» №5')).toBe('Kafe «Iula» №5'));
});

describe('the claims', () => {
  it('can only be printed when they connect the service, and read a single record as a list', () => {
    // `tspList` is a bare record here and is wrapped in a list, and the absent accounts become an
    // empty one. 'delete' is filtered out of the actions, while cancelling remains possible.
    const claim = new SbpConnectRequestOrderModel({ tspList: { nameTtTsp: 'Склад' }, actions: ['print', 'delete', 'request_cancel'] });
    expect(claim).toMatchObject({ Actions: ['print', 'request_cancel'], accounts: [], tspList: [{ nameTtTsp: 'Склад' }] });
    // A `changeTypeCode` marks a claim that changes an existing connection, so even 'print' is
    // removed. The details list the old value before the new one.
    const change = new SbpConnectRequestOrderModel({ changeTypeCode: '3', nameTtTsp: 'А', nameTtTspNew: 'Б', actions: ['print'] });
    expect([change.Actions, change.Title, change.DetailsForChangeClaim.map(({ Body }) => Body)]).toEqual([
      [],
      changeTitles['3'],
      ['А', 'Б'],
    ]);
  });

  const types = Object.values(IChangeType).map((Code) => ({ Code, Name: Code }));
  const open = (newAccs = [accounts[1]]) => {
    const form = new SbpConnectClaimForChangeViewModel();
    // Creating the object from the prototype gives it the model's methods without running the
    // constructor, so the INN is the one value that has to be supplied.
    const organization = Object.assign(Object.create(OrganizationInfoModel.prototype), { INN: '7707083893' });
    form.initialize({ connectedAccs: [accounts[0]], newAccs }, [{ merchantRef: 'M1', nameTtTsp: 'Склад' }], types, organization, {});
    return form;
  };

  it.each<[IChangeType, string[]]>([
    [IChangeType.CHANGE_ACC, ['CurrentAccId', 'AccId']],
    [IChangeType.ADD_NEW_ACC, ['AccId']],
    [IChangeType.CHANGE_TSP_NAME, ['Merchants', 'NameTSP']],
    [IChangeType.CHANGE_TSP_ADDRESS, ['Merchants', 'AddressTsp']],
    [IChangeType.CHANGE_ACTIVITY, ['Merchants']],
    [IChangeType.ADD_TSP, []],
    [IChangeType.DELETE_TSP, ['Merchants']],
    [IChangeType.CANCEL_SPB_SERVICE, []],
  ])('require only the fields for a change of kind %s', (kind, expected) => {
    const form = open();
    // Another kind is chosen first, so that its required `Merchants` and `NameTSP` have to be
    // released by the second choice. A form that only added requirements would fail in the rows
    // that expect fewer.
    form.setFormValue('Kind', IChangeType.CHANGE_TSP_NAME);
    form.setFormValue('Kind', kind);
    expect(form.Controls.filter(({ IsRequired, Name }) => IsRequired && Name !== 'Kind').map(({ Name }) => Name)).toEqual(expected);
  });

  it('don’t offer another account when there is none, and refuse a name of spaces', () => {
    // With nothing in `newAccs` the choices begin at '3', the change of a trade point's name used
    // below.
    expect(open([]).types.map(({ Code }) => Code)).toEqual(['3', '4', '5', '6', '7', '8']);
    const form = open();
    form.setFormValue('Kind', IChangeType.CHANGE_TSP_NAME);
    form.setFormValue('Merchants', 'M1');
    // Two spaces are a non-empty string and would pass a plain check for a required value, so the
    // form has to look at the trimmed name.
    form.setFormValue('NameTSP', '  ');
    expect(form.Form.valid).toBe(false);
    form.setFormValue('NameTSP', 'Двор');
    expect([form.Form.valid, form.toModel().toDto()]).toMatchObject([
      true,
      { changeTypeCode: '3', nameTtTspNew: 'Двор', nameEnTtTspNew: 'Dvor' },
    ]);
  });
});
