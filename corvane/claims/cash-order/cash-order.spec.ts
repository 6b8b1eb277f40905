/*
 * Checks cash orders from the stored record through the form to the day and office of issue. The
 * fixtures at the top are shared: three small builders and one set of reference data whose numbers
 * the expectations depend on. Tests of days replace the clock, because the limits follow the
 * bank's day and time in Moscow. Tests of offices drive the real form manager with a directory
 * made of plain functions, so answers can be delayed or made to fail. Forms are initialized before
 * values are set, since the choices come from the data given there.
 */
import dayjs, { Dayjs } from 'dayjs';
import { Observable, of, Subject, throwError } from 'rxjs';

import { AtmModel } from 'corvane/atm/atm.model';
import { ProductOfficeModel } from 'corvane/atm/product-office.model';
import { checkDay } from 'corvane/core/utils/check-day';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { NominalDictionaryModel } from 'corvane/dictionary/nominal-dictionary.model';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { createDocumentFromDto } from 'corvane/document/create-document';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CashSymbolModel } from 'corvane/products/core/models/cash-symbol.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { EmployeeInfoForElectronicCheckbookModel } from 'corvane/user/models/employee-info-for-electronic-checkbook.model';
import { CashOrderFormManagerService } from './cash-order-form-manager.service';
import { DocumentCashOrderModel } from './data/document-cash-order.model';
import { CashIssueDate } from './form/cash-issue-date';
import { CashOrderElectronicCheckbookViewModel } from './form/cash-order-electronic-checkbook.view-model';
import { CashOrderFormData } from './form/cash-order-form-data';
import { CashOrderViewModel } from './form/cash-order.view-model';
import { ChooseNominalFormViewModel } from './form/choose-nominal-form.view-model';
import { ExchangeViewModel } from './form/exchange.view-model';

/**
 * `more` is spread last, so a test can add fields or replace the defaults, as the one with another
 * account number does.
 */
const account = (id: string, more: object = {}) =>
  new AccountModel({ id, number: `4070281000000000000${id}`, currency: 'RUB', balance: '900000', officeCode: '0001', ...more } as never);
const office = (absCode: string, city: string) =>
  AtmModel.fromDto({ absCode, city, objname: absCode, typeCaption: 'Офис', services: ['Касса'] });
/**
 * These people share one name and differ in `id` and `docNum`, so a test fails if the form tells
 * them apart by name.
 */
const person = (id: number, docNum: string) => new RecipientModel({ id, docNum, fullName: 'Иванов Иван', resident: '643', docTypeId: 21 });

/**
 * Several expectations rest on these numbers. The `minAmount` of 500000 is the least sum of a
 * paper order and the limit for preparing an electronic one, and `docAfterDays` of 30 sets the
 * last day. Purposes get ids by position, so id 1 is symbol 40, id 6 is symbol 53 and id 7 is
 * symbol 58. Of these, 42 and 53 need a clarification.
 */
const data: CashOrderFormData = {
  organization: new OrganizationInfoModel(),
  settings: new DocSettings([
    { name: 'minAmount', value: '500000' },
    { name: 'docAfterDays', value: '30' },
  ]),
  officeAvailability: ['1', '2'].map((code) => new ProductOfficeModel({ code, officeType: 'Офис', services: 'Касса' })),
  nominals: [5000, 1000].map((value) => new NominalDictionaryModel({ id: value, name: String(value), denominations: String(value) })),
  recipients: [person(1, '111'), person(2, '222')],
  countries: [new DictionaryBaseModel({ code: '643', name: 'Россия' })],
  purposes: CashSymbolModel.prepareData(
    ['40', '41', '42', '46', '50', '53', '58'].map((symbol, index) => ({ id: String(index + 1), symbol, title: symbol })),
  ),
  requiredClarifications: ['42', '53'],
};

/**
 * The account is set after `initialize`, which supplies the list it is chosen from. By default it
 * has the electronic cheque book, and tests pass other accounts to see what changes.
 */
function createOrder(accounts = [account('1', { hasElectronicCheckbook: 'true' })]): CashOrderElectronicCheckbookViewModel {
  const form = new CashOrderElectronicCheckbookViewModel();
  form.initialize(accounts, data);
  form.setFormValue('AccId', '1');
  return form;
}

describe('the records of cash claims', () => {
  it.each([
    [{}, 'Заказ наличных по бумажному чеку', 0],
    [{ cashOrderType: 2 }, 'Заказ наличных по бумажному чеку', 0],
    [{ cashOrderType: '3' }, 'Размен наличных', 3],
  ])('keep their kind: %o', (record, title, type) => {
    const order = createDocumentFromDto({ docType: 'cash_order', signStatus: 2, actions: ['delete', 'show_receipt', 'print'], ...record });
    // Type 2 falls back to the paper cheque and is written as 0, while the text '3' becomes the
    // number 3. Of the three actions in the record just `print` is left.
    expect([order.Title, order.Actions, order.toDto()]).toEqual([title, ['print'], expect.objectContaining({ cashOrderType: type })]);
  });

  it('sum up banknotes whose values come as texts, and only if there are any', () => {
    const order = new DocumentCashOrderModel();
    expect(order.toDto()).not.toHaveProperty('cashOrderDenominations');
    // One total is a text, so plain addition would join the values instead of giving 1510.5. The
    // line with a count of 0 still adds its total, but is left out of the history, which shows one
    // row.
    order.Denominations = [
      { count: 1, total: '1500' },
      { count: 0, total: 10.5 },
    ];
    expect(order.toDto()).toMatchObject({ amountExch: 1510.5 });
    expect(order.getHistoryFielndPreparationOfFunds().Body).toHaveLength(1);
  });
});

it.each([
  ['пн-пт: 09.00-18.00', 18, true],
  ['пн-пт: 09.00-18.00', 17, false],
  ['пн-пт: 09.00-18.00, сб: 10.00-20.00', 19, false],
  ['круглосуточно', 23, false],
  [undefined, 23, false],
])('an office that works "%s" is closed for today at %i: %s', (worktime, hour, isOver) =>
  expect(AtmModel.fromDto({ worktime }).isOverForToday(new Date(2026, 11, 24, hour))).toBe(isOver),
);

describe('an order by electronic cheque', () => {
  // Stores an order, reads it into a second form and expects the same record again. The second
  // person is taken on purpose: a search by name would find the first one, with document 111.
  it('is the same after it was stored, with the right one of two people of the same name', () => {
    const form = createOrder();
    form.setFormValue('Amount', 30.3);
    form.Recipient.take(person(2, '222'));
    const [first] = form.Purposes.lines;
    first.setFormValue('Purpose', '1');
    // In floating point 10.1 + 20.2 gives 30.299999999999997 and not 30.3, so `hasWrongSums` stays
    // false only if the comparison allows for rounding.
    first.setFormValue('Amount', 10.1);
    // Id 6 is symbol 53, which can't do without a clarification.
    form.Purposes.addPurposeForm({ cashSymbolId: 6, amount: 20.2, clarification: 'Прочее' });
    form.checkTotals();
    expect(form.hasWrongSums).toBe(false);

    const record = form.toModel().toDto();
    expect(record).toMatchObject({
      recipientDocNum: '222',
      recipientResident: 1,
      orderAmount: 30.3,
      orderByDenomination: 0,
      creditProgram: false,
    });
    // Banknotes weren't chosen, so the record has no list of them at all, not even an empty one.
    expect(record).not.toHaveProperty('denominationItems');
    const copy = createOrder();
    copy.fromModel(createDocumentFromDto({ ...record, docType: 'electronic_checkbook_order' }) as never);
    expect(copy.toModel().toDto()).toEqual(record);
  });

  // Preparation is needed above 500000, not at exactly that sum, or when banknotes are chosen. The
  // third row has both a large sum and chosen banknotes, but is for today and so needs none.
  it.each([
    [500_000, false, 1, false],
    [500_001, false, 1, true],
    [500_001, true, 0, false],
    [1000, true, 1, true],
  ])('of %s, with chosen banknotes (%s), in %s days has to be prepared: %s', (amount, isByNominals, days, expected) => {
    const form = createOrder();
    form.setFormValue('OrderByNominal', isByNominals);
    form.setFormValue('Amount', amount);
    form.setFormValue('IssueDate', dayjs(getBankToday()).add(days, 'day').toDate());
    expect(form.toModel().CashOrderRequired).toBe(expected);
  });

  // The contract number alone doesn't complete the programme's data, so the step is invalid. Once
  // the programme is switched off, its fields must no longer block the form, although the number
  // is still filled in.
  it('is incomplete without the data of the credit programme, but only while the programme is chosen', () => {
    const form = createOrder();
    form.setFormValue('Amount', 100);
    form.Purposes.lines[0].setFormValue('Purpose', '1');
    form.Purposes.lines[0].setFormValue('Amount', 100);
    form.setFormValue('creditContractNumber', 'КД-5');
    form.setFormValue('isCreditProgram', true);
    expect(form.Step1ControlsValid).toBe(false);
    form.setFormValue('isCreditProgram', false);
    expect([form.Step1ControlsValid, form.ControlsMap.creditContractNumber.Control.invalid]).toEqual([true, false]);
  });

  it('offers the purposes that the account allows, and needs what the purpose requires', () => {
    const form = createOrder([account('1'), account('2', { number: '40802.810.00000000002' })]);
    // Looks up the first line on each call, because a change of account may replace the lines.
    const symbols = () => form.Purposes.lines[0].purposeFormControl.ListItems.map(({ RelatedData }) => RelatedData.symbol);
    // The first account allows six symbols, all but 58, and the second allows 58 alone. Neither
    // has the electronic cheque book, hence the flag.
    expect([form.isElectronicCheckbookStopped, symbols()]).toEqual([true, ['40', '41', '42', '46', '50', '53']]);
    const [line] = form.Purposes.lines;
    line.setFormValue('Purpose', '6');
    line.setFormValue('Amount', 100);
    expect(line.Form.valid).toBe(false);
    line.setFormValue('Clarification', 'Прочее');
    expect(line.Form.valid).toBe(true);
    // The line holds 100, so an order of 99 doesn't match the sum of its purposes.
    form.setFormValue('Amount', 99);
    form.checkTotals();
    expect(form.hasWrongSums).toBe(true);
    form.setFormValue('AccId', '2');
    expect([symbols(), form.Purposes.lines.length]).toEqual([['58'], 1]);
  });
});

// Document 999 belongs to nobody in the list, although the name matches twice. A copy therefore
// has no person chosen, while an order being edited keeps the stored data even after a new list
// has arrived.
it('chooses only the person whose documents are in the stored order', () => {
  const stored = { name: 'Иванов Иван', docNum: '999', countryCode: '643' } as EmployeeInfoForElectronicCheckbookModel;
  const copy = createOrder();
  copy.Recipient.fromModel(stored);
  expect(copy.Recipient.person).toBeUndefined();

  const edited = createOrder();
  edited.Recipient.fromModel(stored, true);
  edited.Recipient.setList([person(1, '111')]);
  expect(edited.Recipient.convertToEmployeeInfoForElectronicCheckbook()).toMatchObject(stored);
});

// The same id with another document replaces the entry at once. An unknown id is added, so the two
// people of the fixture become three and the new one is chosen.
it('uses a person who was just added or corrected before the company’s list has been read again', () => {
  const { Recipient } = createOrder();
  Recipient.take(person(1, '111'));
  Recipient.take(person(1, '999'));
  expect(Recipient.convertToEmployeeInfoForElectronicCheckbook().docNum).toBe('999');
  Recipient.take(person(8, '888'));
  expect([Recipient.RecipientList.length, Recipient.person?.RecipientDocNum]).toEqual([3, '888']);
});

describe('an order by paper cheque', () => {
  // 7000 is below the minimum of 500000 and is refused until banknotes are chosen. Switching them
  // off at the end must bring the minimum back and drop the lines.
  it('needs a large sum, unless the banknotes are chosen', () => {
    const form = new CashOrderViewModel();
    form.initialize([account('1')], data);
    form.setFormValue('AccId', '1');
    form.setFormValue('Amount', 7000);
    expect(form.Step1ControlsValid).toBe(false);

    form.setFormValue('OrderByNominal', true);
    const [line] = form.Nominals.nominalFroms.Lines;
    line.setFormValue('Nominal', 5000);
    line.setFormValue('Amount', 7000);
    // 7000 isn't a multiple of 5000, so no count can be derived and the line is invalid.
    expect([line.getFormValue('Count'), line.Form.valid]).toEqual([null, false]);
    line.setFormValue('Count', 1);
    form.Nominals.addNominalForm();
    const [, second] = form.Nominals.nominalFroms.Lines;
    // 5000 is taken by the first line, so the second offers just 1000.
    expect(second.ControlsMap.Nominal).toMatchObject({ ListItems: [{ Name: '1000' }] });
    second.setFormValue('Nominal', 1000);
    second.setFormValue('Count', 1);
    // 5000 + 1000 is 6000 and not the ordered 7000. A second note of 1000 closes the gap.
    expect([form.Step1ControlsValid, form.hasWrongSums]).toEqual([false, true]);
    second.setFormValue('Count', 2);
    expect(form.Step1ControlsValid).toBe(true);

    form.setFormValue('OrderByNominal', false);
    expect([form.Nominals.denominationAmount, form.toModel().Denominations, form.Step1ControlsValid]).toEqual([0, undefined, false]);
  });

  // Values below one show up rounding errors: 3 × 0.1 gives slightly more than 0.3, and 0.3 / 0.1
  // slightly less than 3. The total must still be 0.3, and cutting off the quotient would give 2
  // coins instead of 3.
  it('counts coins', () => {
    const coin = new NominalDictionaryModel({ id: 1, name: '10 коп.', denominations: '0.1' });
    const line = new ChooseNominalFormViewModel(() => [new SelectItemModel(1, '10 коп.', undefined, undefined, coin)]);
    line.initialize();
    line.setFormValue('Nominal', 1);
    line.setFormValue('Count', 3);
    expect([line.Total, line.Form.valid]).toEqual([0.3, true]);
    line.setFormValue('Amount', 0.35);
    expect(line.Form.valid).toBe(false);

    const other = new ChooseNominalFormViewModel(() => [new SelectItemModel(1, '10 коп.', undefined, undefined, coin)]);
    other.initialize();
    // Here the amount comes before the coin, so the count has to be worked out when the coin is
    // chosen. The control holds it as text.
    other.setFormValue('Amount', 0.3);
    other.setFormValue('Nominal', 1);
    expect([other.ControlsMap.Count.Control.value, other.Form.valid]).toEqual(['3', true]);
  });
});

describe('the day at the office', () => {
  afterEach(() => vi.useRealTimers());
  // Sets the clock to 13:00 in Moscow on the given day. Only `Date` is replaced, so real timers go
  // on working.
  const at = (date: string) => vi.useFakeTimers({ now: new Date(`${date}T10:00:00Z`), toFake: ['Date'] });
  const errorOf = ({ Control }: CashIssueDate, day: string) => {
    Control.setValue(dayjs(day).toDate());
    return Object.values(Control.Control.errors ?? {}).map(({ message }) => message);
  };

  // From 6 May the range runs from the 7th to 5 June, 30 days after today. The calendar overrides
  // the week: Monday the 11th is closed and Saturday the 16th is open.
  it('is between tomorrow and the last day allowed, on a day when the bank works', () => {
    at('2026-05-06');
    const field = new CashIssueDate('Дата выдачи');
    field.docAfterDays = 30;
    field.recalculateMinMaxDates(['2026-05-16'], ['2026-05-11']);
    const { maxDate, minDate } = readToday(field.Control.ControlOptions);
    expect([minDate, maxDate].map((date) => dayjs(date).format('MM-DD'))).toEqual(['05-07', '06-05']);
    expect(errorOf(field, '2026-05-11')).toEqual(['11.05.2026 недоступно для заказа наличных']);
    expect(errorOf(field, '2026-05-16')).toEqual([]);
    expect(errorOf(field, '2026-05-06')).toHaveLength(1);
  });

  // It is 13:00 in Moscow. With a limit of 16:00 the 13th is still possible, but with a limit of
  // 13:00 the time has just run out and the first day is the 14th.
  it('is later when the bank can no longer prepare the cash for tomorrow', () => {
    at('2026-05-12');
    const field = new CashIssueDate('Дата выдачи');
    field.timeOfIssue = '16:00';
    field.recalculateMinMaxDates([], []);
    expect(dayjs(readToday(field.Control.ControlOptions).minDate).date()).toBe(13);
    field.timeOfIssue = '13:00';
    field.recalculateMinMaxDates([], []);
    expect(dayjs(readToday(field.Control.ControlOptions).minDate).date()).toBe(14);
  });

  // 22:30 UTC on the 11th is already 01:30 on the 12th in Moscow, so tomorrow is the 13th. Taking
  // the hour from UTC would put it past the limit of 16:00.
  it('can still be tomorrow in the first hours of a day in Moscow', () => {
    vi.useFakeTimers({ now: new Date('2026-05-11T22:30:00Z'), toFake: ['Date'] });
    const field = new CashIssueDate('Дата выдачи');
    field.timeOfIssue = '16:00';
    field.recalculateMinMaxDates([], []);
    expect(dayjs(readToday(field.Control.ControlOptions).minDate).date()).toBe(13);
  });

  it('is a working day, but not the first one after a day off if that is needed for preparations', () => {
    at('2026-05-09');
    // The second argument turns on the rule about preparations, which also closes the first
    // working day after a listed day off.
    const field = new CashIssueDate('Дата выдачи', true);
    field.recalculateMinMaxDates([], ['2026-05-11']);
    // 9 May 2026 is an unlisted Saturday and counts as a day off, on which the field can't be
    // changed.
    expect([field.isHoliday, field.Control.Readonly]).toEqual([true, true]);
    expect(field.getAllNonWorkingDates([], ['2026-05-11'])).toEqual(['2026-05-11', '2026-05-12']);
    at('2026-05-12');
    // The 12th is closed for issue as the day after the 11th, but as today it isn't a holiday, so
    // the field can be used.
    field.recalculateMinMaxDates([], ['2026-05-11']);
    expect([field.isHoliday, field.Control.Readonly]).toEqual([false, false]);
    at('2026-05-16');
    field.recalculateMinMaxDates(['2026-05-16'], []);
    expect(errorOf(field, '2026-05-18')).toEqual([]);
  });

  it('of a saved order leaves the bank as much time on a day off as on others', () => {
    at('2026-05-10');
    const field = new CashIssueDate('Дата выдачи');
    const isInTime = (day: string) => {
      field.Control.setValue(new Date(day));
      return field.isInTime;
    };
    // The clock stands at Sunday the 10th, 13:00 in Moscow. Tomorrow is in time until the limit is
    // moved to 13:00, and then the 12th is the first day that will do.
    expect(['2026-05-10', '2026-05-11'].map(isInTime)).toEqual([false, true]);
    field.timeOfIssue = '13:00';
    expect(['2026-05-11', '2026-05-12'].map(isInTime)).toEqual([false, true]);
  });
});

// The last column is the first day open after the night: the 13th on paper, which needs a day's
// notice, and the 12th by electronic cheque, which can be had on the same day.
it.each([
  ['by paper cheque', () => new CashOrderViewModel(), '2026-05-13'],
  ['by electronic cheque', createOrder, '2026-05-12'],
])('an order %s that stays open overnight follows the bank’s day', (_, create, first) => {
  vi.useFakeTimers({ now: new Date('2026-05-11T10:00:00Z'), toFake: ['Date'] });
  // Runs while it is still 11 May, so the later call meets a new day.
  checkDay();
  const form = create();
  // `createOrder` returns a form that is already initialized, the constructor alone doesn't.
  if (!form.Initialized) form.initialize([account('1')], data);
  form.setCalendar([], []);
  vi.setSystemTime(new Date('2026-05-12T10:00:00Z'));
  // Its user was about to sign, and then gave up.
  form.isUnderWay = true;
  checkDay();
  // The day changed while the form was under way, so the new limits must be in force after this is
  // reset, without another `checkDay`.
  form.isUnderWay = false;
  const { Control } = form.IssueDay;
  const isOpen = (day: Dayjs) => {
    Control.setValue(day.toDate());
    return Control.Control.valid;
  };
  expect([isOpen(dayjs(first).subtract(1, 'day')), isOpen(dayjs(first))]).toEqual([false, true]);
  vi.useRealTimers();
});

// `setCalendar` isn't called here, so the limits come from the settings given to `initialize`:
// today and day 31 are closed, tomorrow and day 30 are open.
it.each([
  ['to change banknotes', () => new ExchangeViewModel()],
  ['by paper cheque', () => new CashOrderViewModel()],
])('an order %s limits its day before a calendar has come', (_, create) => {
  const form = create();
  form.initialize([account('1')], data);
  const { Control } = form.IssueDay;
  const isOpen = (days: number) => {
    Control.setValue(dayjs(getBankToday()).add(days, 'day').toDate());
    return Control.Control.valid;
  };
  expect([0, 1, 30, 31].map(isOpen)).toEqual([false, true, true, false]);
});

describe('the offices', () => {
  // Calls `checkAtms` directly instead of `fillModel`, so the office directory is the one service
  // that gets used and the others can be empty objects. It is subscribed before a test sets an
  // account, as in the running form.
  function open(atms: (query: { absCode?: string; city?: string }) => Observable<AtmModel[]>) {
    const form = new CashOrderViewModel();
    form.initialize(
      [account('1', { operDepCode: '02' }), account('2', { operDepCode: '03' }), account('3', { operDepCode: '02', newCity: 'true' })],
      data,
    );
    const unused = {} as never;
    const directory = { getAtm: atms } as never;
    const manager = new CashOrderFormManagerService(null, unused, unused, unused, directory, unused, unused, unused, unused, unused);
    manager.checkAtms(form);
    return form;
  }
  const all = [office('01', 'Москва'), office('02', 'Химки'), office('03', 'Москва'), office('04', 'Химки')];
  // Ignores the account's code: without a city all four offices come back, with one the two of
  // that city.
  const find = ({ city }: { city?: string }) => of(all.filter(({ City }) => !city || City === city));
  const chosen = ({ Offices }: CashOrderViewModel) => [Offices.City.CurrentValue, Offices.AccBranchId.CurrentValue?.Value];

  it('start with the account’s own office, keep that of a stored order, and change with the city', () => {
    const form = open(find);
    form.setFormValue('AccId', '1');
    // The account's `operDepCode` of 02 selects office 02, and the city follows from it. After a
    // change to Moscow the first office there, 01, is taken.
    expect(chosen(form)).toEqual(['Химки', '02']);
    form.setFormValue('City', 'Москва');
    expect(chosen(form)).toEqual(['Москва', '01']);

    const copy = open(find);
    // Office 04 isn't the account's own, which shows that the first account of a stored order
    // doesn't reset the choice. Picking another account afterwards does.
    copy.fromModel(Object.assign(new DocumentCashOrderModel(), { AccId: '1', OfficeCode: '04' }));
    expect(chosen(copy)).toEqual(['Химки', '04']);
    copy.setFormValue('AccId', '2');
    expect(chosen(copy)).toEqual(['Москва', '03']);

    // For the account of a new city no office is chosen by itself, except that of a stored order.
    const [fresh, stored] = [open(find), open(find)];
    fresh.setFormValue('AccId', '3');
    stored.fromModel(Object.assign(new DocumentCashOrderModel(), { AccId: '3', OfficeCode: '04' }));
    expect([fresh, stored].map(chosen)).toEqual([
      [null, undefined],
      ['Химки', '04'],
    ]);
  });

  it('are loading until the last list is there, and keep the user’s choice when it comes', () => {
    const answers: Subject<AtmModel[]>[] = [];
    const form = open(() => {
      answers.push(new Subject());
      return answers.at(-1)!;
    });
    const answer = (query: { city?: string }) => {
      // Kept in a variable because `next` may make the form ask for a city at once, which adds a
      // new subject. `complete` must still go to the one that was answered.
      const last = answers.at(-1)!;
      find(query).subscribe((atms) => last.next(atms));
      last.complete();
    };
    const { AccBranchId } = form.Offices;
    form.setFormValue('AccId', '1');
    answer({});
    // The first answer already fills city and office, but `Loading` stays true since the list for
    // the city has been requested.
    expect([AccBranchId.Loading, ...chosen(form)]).toEqual([true, 'Химки', '02']);
    AccBranchId.setValue('04');
    answer({ city: 'Химки' });
    expect([AccBranchId.Loading, ...chosen(form)]).toEqual([false, 'Химки', '04']);

    form.setFormValue('City', 'Москва');
    answers.at(-1)!.error(new Error());
    AccBranchId.retry();
    // One request for the account, one for each of the two cities and one for the retry.
    expect(answers).toHaveLength(4);
    answer({ city: 'Москва' });
    expect([AccBranchId.Failed, ...chosen(form)]).toEqual([false, 'Москва', '01']);
  });

  it('can be read again after a failure, and none of the former account’s offices stays', () => {
    let hasFailed = false;
    // The flag is read on each request, so a retry meets its value at that time.
    const form = open((query) => (hasFailed ? throwError(() => new Error()) : find(query)));
    form.setFormValue('AccId', '1');
    hasFailed = true;
    form.setFormValue('AccId', '2');
    const { AccBranchId } = form.Offices;
    // Both matter: the message allows a retry, and the empty list keeps offices of account 1 from
    // being chosen for account 2.
    expect([AccBranchId.Failed, AccBranchId.ListItems]).toEqual([true, []]);
    hasFailed = false;
    AccBranchId.retry();
    expect([AccBranchId.Failed, ...chosen(form)]).toEqual([false, 'Москва', '03']);
  });
});
