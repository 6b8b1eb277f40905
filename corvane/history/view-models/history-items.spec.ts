/*
 * Checks how a payment document, a statement line, or both together become one list item with a
 * signed amount, a filter result, actions, a caption and names. Small builders turn raw fields
 * into models, `show` wraps them in an item, and the cases read what the item returns. The last
 * two suites go beyond a single item: one passes documents and lines to the check for equal keys,
 * the other divides a month of items into days and carries a balance through them. Lines and items
 * share one account, to which the account filter and the opening balance refer by its id.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { Money } from 'corvane/core/models/money';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { StatementLineDto, TransactionDto } from 'corvane/history/data/transaction.dto';
import { TransactionModel } from 'corvane/history/data/transaction.model';
import { TransactionGroupViewModel } from 'corvane/history/groups/transaction-group.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { HistoryFilterModel } from './history-filter.model';
import { TransactionItemModel } from './transaction-item.model';
import { TransactionListItemViewModel } from './transaction-list-item.view-model';

/**
 * The id '1' reappears in the account filter and as `productId` of the opening balance; the last
 * four digits are the '*1001' in the expected account names.
 */
const account = Object.assign(new AccountModel(), { Id: '1', Number: '40702810000000001001', Currency: 'RUB' });

/** The same line as statements, the paged history and requests for a single line contain it. */
const fromStatement = (line: Partial<StatementLineDto>) => {
  // The fields of a case are spread last, so they replace the defaults. Without any, the line is a
  // receipt of 100.50.
  const transaction = new TransactionModel(account);
  transaction.fromLine({ id: '1', amount: '100.50', line_is_debet: 0, ...line });
  return transaction;
};
/**
 * Here the direction is the text 'true' or 'false'. Both are truthy strings, so a plain truth test
 * would turn a receipt into an expense.
 */
const fromPage = (record: TransactionDto) => {
  const transaction = new TransactionModel(account);
  transaction.fromDocument({ amount: '100.50', currCodeIso: 'RUB', ...record });
  return transaction;
};
/**
 * Only the sum is given, so its sign alone tells the direction, and the currency RUB in the
 * expected amount has to come from elsewhere than these fields.
 */
const fromQuestion = (amountAll: string) => {
  const transaction = new TransactionModel(account);
  transaction.fromSingleLine({ amountAll });
  return transaction;
};
/**
 * The type is a separate argument because the direction of a document depends on it, while `more`
 * can replace any other default.
 */
const payment = (more: object = {}, type = 'doc_platpor') => {
  const document = new DocumentPaymentOrderModel();
  document.fromDto({ docModule: 'rozuvoz', docType: type, amount: '100.50', currCodeIso: 'RUB', ...more });
  return document;
};
const show = (document?: DocumentPaymentOrderModel | null, line?: TransactionModel) =>
  new TransactionListItemViewModel(new TransactionItemModel(document, line, account));

describe('an operation', () => {
  // The sums in the data are unsigned except in the requests for a single line. The executed
  // payment has both a document and a line, and must still count once: -100.5, not -201.
  it.each([
    ['a receipt', null, fromStatement({}), 100.5],
    ['money that left', null, fromStatement({ line_is_debet: '1' }), -100.5],
    ['a receipt in the paged history', null, fromPage({ debet: 'false' }), 100.5],
    ['money that left there', null, fromPage({ debet: 'true' }), -100.5],
    ['a receipt that was asked for alone', null, fromQuestion('100.50'), 100.5],
    ['money that left, asked for alone', null, fromQuestion('-100.50'), -100.5],
    ['a payment', payment(), undefined, -100.5],
    ['an executed payment', payment(), fromStatement({ line_is_debet: 1 }), -100.5],
    ['what a company is to get', payment({}, 'doc_payment_request_outgoing'), undefined, 100.5],
    ['an issued invoice', payment({}, 'invoice'), undefined, 100.5],
    ['money from abroad', payment({}, 'receipt_non_residents'), undefined, 100.5],
  ])('shows the direction of the money: %s', (_, document, line, amount) => {
    expect(show(document, line).MoneyAmount).toEqual(new Money(amount, 'RUB'));
  });

  // The payment has no line and an amount of -100.5. Bounds are compared with the sum without its
  // sign and include their ends: 200 and 100.5 are swapped to 100.5 to 200, and 100.5 passes.
  it.each<[string, HistoryFilterModel, boolean]>([
    ['the bounds of its amount, in either order', { AmountFrom: 200, AmountTo: 100.5 }, true],
    ['an amount that is too low', { AmountFrom: 101 }, false],
    ['a part of the name, whatever the case', { Search: ' РОМАШКА ' }, true],
    ['the INN', { Search: '7701' }, true],
    ['another name', { Search: 'Василёк' }, false],
    ["the company's own name", { Search: 'Ветер' }, false],
    ["the company's own INN", { Search: '5005' }, false],
    ['its account', { AccIds: ['1', '2'] }, true],
    ['another account', { AccIds: ['2'] }, false],
    ['its status', { statusTypes: ['end', 'new_not_signed'] }, true],
    ['another sign status', { statusTypes: ['new_signed'] }, false],
    ['money that came in', { Positive: true }, false],
  ])('passes or fails a filter by %s', (_, filter, passes) => {
    const payee = { corrFullname: 'ООО «Ромашка»', corrInn: '7701234567' };
    // The document names both parties, so that the cases with the company's own name and INN fail
    // only if the search is limited to the payee. Status 'new' with sign status 0 is what the
    // filter calls 'new_not_signed'; one matching entry of `statusTypes` is enough.
    const document = payment({ status: 'new', signStatus: 0, fullname: 'ООО «Ветер»', inn: '5005123456', ...payee });
    expect(show(document).filterItem(filter)).toBe(passes);
  });

  it.each<[string, Partial<StatementLineDto>, string[]]>([
    ['a receipt', { line_operation_kind: '01' }, ['create_opposite', 'print']],
    ['a payment', { line_operation_kind: '01', line_is_debet: 1 }, ['create_without_doc', 'create_template_without_doc', 'print']],
    ['what the bank took itself', { line_operation_kind: '17', line_is_debet: 1 }, ['print']],
    ['a line without a printed form', { line_operation_kind: '03' }, ['create_opposite']],
    ['a line of an unknown kind', {}, ['print']],
  ])('offers actions without a document: %s', (_, line, expected) => {
    // The order of the actions is checked too, as `toEqual` compares arrays position by position.
    expect(show(null, fromStatement(line)).Actions.map(({ Action }) => Action)).toEqual(expected);
  });

  it.each([
    ['На подпись', 'doc_platpor', ['sign_on_client', 'update']],
    ['Исполнен', 'doc_platpor', ['copy', 'create_template']],
    ['Отказ банка', 'doc_platpor', ['sign_on_client', 'update', 'copy', 'create_template', 'set_as_viewed']],
    ['Отказ банка', 'doc_platpor_curr', []],
    ['Отправлен', 'doc_platpor', []],
  ])('offers the actions for its status first: %s of %s', (statusCaption, type, expected) => {
    // All rows permit the same four actions in the same order, so the differences come from the
    // caption and the type. The result has an order of its own, and 'set_as_viewed' appears for a
    // refusal although it isn't among the permitted ones.
    const item = show(payment({ statusCaption, actions: ['create', 'create_template', 'update', 'sign_on_client'] }, type));
    expect(item.createMainActions().map(({ Action }) => Action)).toEqual(expected);
  });

  it.each([
    ['На подпись', {}],
    ['На визировании', { statusCaption: 'Новый' }],
    ['', { status: 'draft' }],
  ])('that waits for the user’s approval has the caption "%s" with %s', (expected, more) => {
    // Each row starts from status 'new' with sign status 3. The last one replaces the status by
    // 'draft', and the same sign status then gives no caption.
    expect(show(payment({ status: 'new', signStatus: 3, ...more })).StatusCaption).toBe(expected);
  });

  it.each([
    ['the payee of its document', { corrFullname: 'ООО «Ромашка»' }, 'ООО «Ромашка»'],
    ['that of its line, if the document has none', {}, 'ООО «Василёк»'],
  ])('names %s', (_, payee, expected) => {
    // Both rows have the line with its own name, so the first proves that the document takes
    // precedence.
    expect(show(payment(payee), fromStatement({ corr_fullname: 'ООО «Василёк»' })).ContragentName).toBe(expected);
  });

  it('names its account', () => {
    const item = show(null, fromStatement({ line_is_debet: 1 }));
    // The title goes into a copy, as the shared account must stay without one for the other cases.
    item.Product = Object.assign(new AccountModel(), account, { Title: 'Основной' });
    expect([item.getFromAccountString(), item.getFromAccountStringShort()]).toEqual(['Со счёта Основной *1001', 'Со счёта *1001']);
  });
});

describe('the check for operations that can’t be told apart', () => {
  it('reports documents, and statement lines, with the same number, sum and account', () => {
    // The mock also keeps the expected warnings out of the test output. The check only runs in
    // Angular's development mode.
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    // The sums '1500.50' and '1500.5' are the same number once parsed, so orders 1 and 3 get equal
    // keys; order 2 differs by its number.
    const order = (id: string, docNumber: string, amount = '1500.50') => payment({ id, docNumber, amount, accNumber: account.Number });
    const line = (id: string, more: Partial<StatementLineDto>) =>
      fromStatement({ id, doc_number: '15', acc_number: account.Number, corr_acc_number: '40702', line_is_debet: 1, ...more });
    TransactionItemModel.checkDouble(
      [order('1', '15'), order('2', '16'), order('3', '15', '1500.5')],
      [
        line('4', {}),
        line('5', { line_is_debet: 0 }),
        line('6', {}),
        line('7', { corr_acc_number: '' }),
        line('8', { corr_acc_number: '' }),
      ],
    );
    expect(warn.mock.calls).toEqual([['Equal hashes: 1, 3'], ['Equal hashes: 4, 6']]);
    warn.mockRestore();
  });
});

describe('the days of a history', () => {
  // Months count from 0 in `Date`, so 4 is May.
  const month = new DateRangeModel({ from: new Date(2026, 4, 1), to: new Date(2026, 4, 31, 23, 59) });
  const on = (day: string, more: Partial<StatementLineDto>) => show(null, fromStatement({ doc_date: day, ...more }));

  it('contain every operation once, also those executed after the period', () => {
    const group = new TransactionGroupViewModel(month);
    group.setItems(
      ['2026-05-01', '2026-05-30T23:59:00', '2026-05-31', '2026-06-02'].map((day, index) => on(day, { doc_number: `${index}` })),
    );

    // The newest day comes first, and days without operations are left out. The line of 2 June is
    // counted on 31 May, the last day of the period, which therefore has two.
    expect(group.split().map(({ DateRange, Items }) => [DateRange.To?.getDate(), Items.length])).toEqual([
      [31, 2],
      [30, 1],
      [1, 1],
    ]);
  });

  it('lead from the opening balance of the period to its closing balance', () => {
    // This payment of 100.50 falls on a day with a receipt, but isn't carried out yet, so it must
    // not change the balance.
    const waiting = show(payment({ docDate: '2026-05-10', status: DocumentStatuses.new }, DocumentTypes.doc_platpor));
    const group = new TransactionGroupViewModel(month);
    group.setItems([on('2026-05-02', { amount: '0.10' }), on('2026-05-10', { amount: '0.20' }), waiting]);
    const days = group.split();
    TransactionGroupViewModel.recalculateAmountsAndBalances(days, [
      { productId: '1', amount: new Money(1000, 'RUB') },
      { productId: 'idle', amount: new Money(5, 'RUB') },
    ]);

    // From 1000, 2 May adds 0.10 and ends at 1000.1; 10 May adds 0.20 and ends at 1000.3. The
    // product 'idle' has no operations and gets no balance in these days.
    expect(days.map(({ EndAmount }) => EndAmount)).toEqual([[new Money(1000.3, 'RUB')], [new Money(1000.1, 'RUB')]]);
  });
});
