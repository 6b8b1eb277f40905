/*
 * Checks the choice of accounts for a statement, the search for a counterparty, the quarter limit,
 * the order form and the stored email addresses. The view models are driven without a page: a test
 * sets form values, lets the fake clock run where a reaction is delayed, and reads the result back
 * from the form or its model. The clock and local storage are shared by all tests and are reset
 * around each one.
 */
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { forgetEmailsOfOthers, keepEmails, readKnownEmails } from 'corvane/core/storage/email-store';
import { readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';
import type { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountModel } from 'corvane/products/core/models/account.model';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { HistoryAccountNumbersFormViewModel } from './history-account-numbers-form.view-model';
import { HistoryPrintAccountNumbersFormMobileViewModel } from './history-print-account-numbers-form-mobile.view-model';
import { isDateOverQuater } from './is-date-over-quater';
import { findCounterparty } from './statement-filter';

type Item = SelectProductFormControlItemViewModel;

/**
 * An open ruble account unless `more` says otherwise. The default type '0' is the payment account
 * that the choice by default looks for, and `clientId` decides to which company the account
 * belongs.
 */
const account = (id: string, clientId = 'own', more: Partial<AccountDto> = {}) =>
  new ProductListItemViewModel(
    new AccountModel({
      id,
      clientId,
      number: `4070281000000000000${id}`,
      currency: 'RUB',
      currencyCode: '643',
      type: '0',
      status: 'new',
      ...more,
    }),
  );

// Later expectations rest on this date, such as 20 June 2025 as the last day of a period for open
// accounts. What one test has stored would otherwise reach the next.
beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: new Date('2025-06-20T12:00+03:00') });
});
afterEach(() => vi.useRealTimers());

describe('the accounts of a statement', () => {
  function open(own: ProductListItemViewModel[], visired: ProductListItemViewModel[] = []) {
    const form = new HistoryAccountNumbersFormViewModel();
    form.initialize([], undefined, { notVisired: own, visired });
    // Outlasts the 100 ms for which the form waits before it reacts to the separate lists; without
    // this step the counterparty would not be locked yet when a test looks at it.
    const settle = () => vi.advanceTimersByTime(500);
    settle();
    const items = form.ControlsMap.Products as unknown as { ListItems: Item[] };
    // Replaces the whole choice instead of adding to it, so a test that adds an account has to
    // repeat those chosen before. Ids that the list doesn't offer at the moment are ignored.
    const choose = (...ids: string[]) => {
      form.setFormValue(
        'Products',
        items.ListItems.filter(({ Id }) => ids.includes(Id)),
      );
      settle();
    };
    const chosen = () => ((form.getFormValue('Products') ?? []) as Item[]).map(({ Id }) => Id);
    return { form, choose, chosen, settle };
  }

  // Type 19 is the account for cards, which leaves a single payment account beside it. Type 20 is
  // a conversion account: it is dropped from the list, so the other one is alone and is chosen for
  // that reason.
  it.each<[string, ProductListItemViewModel[], string[]]>([
    ['the only one', [account('1')], ['1']],
    ['the one beside that of the cards', [account('1', 'own', { type: '19' }), account('2')], ['2']],
    ['none of several', [account('1'), account('2')], []],
    ['none that converts currency', [account('1', 'own', { type: '20' }), account('2')], ['2']],
  ])('are chosen by default: %s', (_, accounts, expected) => {
    expect(open(accounts).chosen()).toEqual(expected);
  });

  it('must belong to one company, in a single list as well as in separate ones', () => {
    const { form, choose, chosen, settle } = open([account('1'), account('2')], [account('3', 'other'), account('4', 'other')]);
    choose('1', '2');
    // Three of four accounts count as an addition, so the newly added company wins and the first
    // two accounts are dropped.
    choose('1', '2', '3');
    expect(chosen()).toEqual(['3']);
    // All four at once are no addition, and the first company in the list is kept.
    choose('1', '2', '3', '4');
    expect(chosen()).toEqual(['1', '2']);

    const groups = form.productsControlsForm!;
    const pick = (index: number) => {
      groups.setFormValue(`Products_${index}`, (groups.Controls[index] as unknown as { ListItems: Item[] }).ListItems);
      settle();
    };
    pick(0);
    // An unknown id must leave the form as it is. If it marked the choice as made by the page, the
    // next pick would not lock the counterparty, and the last expectation would fail.
    form.preSetFormValue('unknown');
    pick(1);
    expect([groups.getFormValue('Products_0'), chosen()]).toEqual([[], ['3', '4']]);
    expect(form.ControlsMap.CorrFullName.Readonly).toBe(true);
  });

  it('limit the period by the first opening and the last closing, so that a new account doesn’t shorten it', () => {
    const { form, choose } = open([
      account('1', 'own', { openDate: '2020-03-01' }),
      account('2', 'own', { openDate: '2021-06-15', closeDate: '2023-01-31' }),
      account('3', 'own', { openDate: '2019-06-15', closeDate: '2022-01-31' }),
    ]);
    // Compares days without the time, as the upper limit for open accounts is the current moment
    // and not midnight.
    const days = () => {
      const { maxDate, minDate } = readToday(form.ControlsMap.AccountNumbersDateRange.ControlOptions);
      return [minDate?.toDateString(), maxDate?.toDateString()];
    };
    choose('1');
    expect(days()).toEqual([new Date(2020, 2, 1).toDateString(), new Date(2025, 5, 20).toDateString()]);
    // The second account opened later and has been closed, yet neither limit moves: the first one
    // opened earlier and is still open.
    choose('1', '2');
    expect(days()).toEqual([new Date(2020, 2, 1).toDateString(), new Date(2025, 5, 20).toDateString()]);
    // Both are closed, so the earliest opening, that of account 3, and the latest closing, that of
    // account 2, set the limits.
    choose('2', '3');
    expect(days()).toEqual([new Date(2019, 5, 15).toDateString(), new Date(2023, 0, 31).toDateString()]);
  });

  it('are open ones or closed ones, but not both', () => {
    const { form, chosen, settle } = open([account('1'), account('2'), account('3', 'own', { status: 'close' })]);
    // The closed account isn't in the list shown at first. The form has to turn the switch before
    // it can choose the account, which is why both are checked.
    form.preSetFormValue('3');
    settle();
    expect([chosen(), form.getFormValue('ShowCloseAcc')]).toEqual([['3'], true]);
  });
});

// Only an id finds the known counterparty. The same digits typed as an `inn` leave the id and the
// name empty, spaces around them are kept, and text with other characters is taken as a name.
it.each([
  ['7', { id: '7', name: 'Ветер', inn: '7707083893', kpp: '' }],
  ['7707083893', { id: '', name: '', inn: '7707083893', kpp: '' }],
  [' 7707083893 ', { id: '', name: '', inn: ' 7707083893 ', kpp: '' }],
  ['Ветер 7', { id: '', name: 'Ветер 7', inn: '', kpp: '' }],
])('finds a counterparty by id, or takes what has been typed: "%s"', (value, expected) => {
  expect(findCounterparty(value, [new ContragentModel({ id: '7', fullname: 'Ветер', inn: '7707083893' })])).toEqual(expected);
});

// Exactly three months still pass, and one day more doesn't. The last case starts on the 30th, a
// day that February doesn't have.
it.each([
  ['2025-03-20', '2025-06-20', false],
  ['2025-03-19', '2025-06-20', true],
  ['2024-11-30', '2025-02-28', false],
])('from %s to %s is more than a quarter: %s', (from, to, expected) => {
  expect(isDateOverQuater(from, to)).toBe(expected);
});

describe('the order of a statement', () => {
  // The filter has a single account, which is chosen by itself, so its state already names account
  // 1 when the order form takes it over.
  function order(email = 'a@b.ru') {
    const form = new HistoryPrintAccountNumbersFormMobileViewModel();
    const filter = new HistoryAccountNumbersFormViewModel();
    filter.initialize([], undefined, { notVisired: [account('1')], visired: [] });
    form.initialize(undefined, email, undefined, { filter: filter.getMainFilterState(), showDateRangeCocntrol: true, isVisired: false });
    return form;
  }

  it('takes its values from the form', () => {
    const form = order();
    form.setFormValue('AccountNumbersDateRange', new DateRangeModel({ from: new Date(2025, 0, 1), to: new Date(2025, 0, 31) }));
    form.setFormValue('TurnoverPerDay', true);
    form.setFormValue('Leftovers', true);
    // The added address has to follow the main one in the model, separated by a comma without a
    // space.
    form.addEmail('c@d.ru');
    expect(form.toModel()).toMatchObject({
      AccIds: ['1'],
      DateBegin: '2025-01-01',
      DateEnd: '2025-01-31',
      PeriodDate: '01.01.2025 - 31.01.2025',
      TurnoversPerDay: true,
      Leftovers: true,
      SendToEmail: '0',
      Email: 'a@b.ru,c@d.ru',
      clientId: 'own',
    });
    expect([form.OverQuarter, form.AllowToSendEmail.Value]).toEqual([false, true]);
  });

  // An address that the form can't use must not stop the user from getting the file: the form
  // stays valid and only sending is switched off. Two addresses in one field count as such a case
  // too.
  it.each(['buh+bank@veter.ru', 'инфо@ветер.рф', 'a@b.ru, c@d.ru'])(
    'orders a file, but no mail, for a company with the address %s',
    (email) => {
      const form = order(email);
      expect([form.Form.valid, form.AllowToSendEmail.Value]).toEqual([true, false]);
    },
  );

  it.each([
    [PrintTypes.OneC, '2', false],
    [PrintTypes.Xlsx, '1', true],
    [PrintTypes.Swift, '1', false],
  ])('offers only contents that the file format can hold: %s', (type, mode, hasTurnovers) => {
    const form = order();
    form.setFormValue('TurnoverPerDay', true);
    // Starts from contents that none of the three formats allows, so that the form has to move to
    // the one mode left. The turnovers switched on above must be off in the model afterwards.
    form.setFormValue('PrintMode', '3');
    form.setFormValue('PrintType', type);
    const { Items } = form.ControlsMap.PrintMode as RadioButtonFormControlViewModel;
    expect(Items.filter(({ Disabled }) => !Disabled).map(({ Model }) => Model)).toEqual([mode]);
    expect([form.getFormValue('PrintMode'), form.ShowTurnovers, form.toModel().TurnoversPerDay]).toEqual([mode, hasTurnovers, false]);
  });

  it('fits its period to the accounts, and returns to the chosen one when other accounts allow it', () => {
    const form = order();
    // Months count from zero: this is 10 March to 9 April 2026, a length of 30 days.
    const [from, to] = [new Date(2026, 2, 10), new Date(2026, 3, 9)];
    form.setFormValue('AccountNumbersDateRange', new DateRangeModel({ from, to }));
    const follow = (minDate: Date | null, maxDate: Date) => {
      form.limitPeriod({ minDate, maxDate });
      return [form.DateRange?.dateFrom, form.DateRange?.dateTo];
    };
    // Each step starts from the chosen period, not from the result before it. In the second, the
    // period lies after the limit and moves to 1 January, 30 days before 31 January 2023; the
    // third cuts that to the 15th. In the fourth it moves forward to 1 May plus 30 days. In the
    // fifth the lower limit lies after the upper one, and a single day remains. The last limit
    // cuts nothing, so the chosen period returns.
    expect([
      follow(null, new Date(2026, 3, 1)),
      follow(new Date(2020, 0, 1), new Date(2023, 0, 31)),
      follow(new Date(2023, 0, 15), new Date(2023, 0, 31)),
      follow(new Date(2026, 4, 1), new Date(2026, 11, 1)),
      follow(new Date(2026, 4, 1), new Date(2023, 0, 31)),
      follow(null, new Date(2026, 11, 1)),
    ]).toEqual([
      ['2026-03-10', '2026-04-01'],
      ['2023-01-01', '2023-01-31'],
      ['2023-01-15', '2023-01-31'],
      ['2026-05-01', '2026-05-31'],
      ['2023-01-31', '2023-01-31'],
      ['2026-03-10', '2026-04-09'],
    ]);
  });
});

it('remembers the last seven addresses, each once', () => {
  keepEmails('1@a.ru,2@a.ru,3@a.ru,4@a.ru');
  keepEmails('2@a.ru, 5@a.ru,6@a.ru,7@a.ru,8@a.ru');
  expect(readKnownEmails()).toEqual([1, 2, 3, 4, 5, 6, 7].map((number) => `${number}@a.ru`));
});

it('does not offer the addresses of another user of the device', () => {
  const signIn = (user: string) => {
    forgetEmailsOfOthers(user);
    return readKnownEmails();
  };
  // Makes this user the owner before an address is stored; the first sign-in below must then keep
  // it.
  signIn('demo');
  keepEmails('office@a.ru');
  // The last list is empty as well: the sign-in of the second user deletes the addresses and
  // doesn't just hide them.
  expect([signIn('demo'), signIn('director'), signIn('demo')]).toEqual([['office@a.ru'], [], []]);
});
