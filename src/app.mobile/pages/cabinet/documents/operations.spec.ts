/*
 * Checks how operations are assigned to tabs, grouped, sorted and selected, and how the filter
 * treats accounts. The tests need no Angular test bed: they build plain view models, call the
 * function or class directly and compare a short form of the result, such as document numbers or
 * `print 2`, so that a failure is easy to read.
 */
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DocFilterViewModel } from './doc-filter.view-model';
import { groupByDays } from './operation-days';
import { OperationSelection } from './operation-selection';
import { OperationTabName, tabRules } from './operation-tabs';

/**
 * Lays the given fields over a fresh view model, so a test names only the fields that matter to
 * it.
 */
const create = (fields: Partial<TransactionListItemViewModel> = {}) =>
  Object.assign(new TransactionListItemViewModel(new TransactionItemModel()), fields);

describe('the operations of the history tab', () => {
  const { decline, end, imported, new: isNew } = DocumentStatuses;
  const { not_signed, partial_signed, signed } = DocumentSignStatuses;
  const request = DocumentTypes.doc_payment_request_outgoing;

  it.each<[string, Partial<TransactionListItemViewModel>, OperationTabName[]]>([
    ['a receipt', { Amount: 5 }, ['all', 'incoming']],
    [
      'a payment that waits for its second signature',
      { Amount: -5, Status: isNew, SignStatus: partial_signed },
      ['all', 'sign', 'outgoing'],
    ],
    ['a signed one', { Amount: -5, Status: imported, SignStatus: signed }, ['all', 'for_send', 'outgoing']],
    ['an executed one', { Amount: -5, Status: end, SignStatus: signed }, ['all', 'outgoing']],
    ['a declined one', { Amount: -5, Status: decline, SignStatus: signed }, ['all', 'outgoing', 'decline']],
    ['a request for money', { Amount: 5, DocType: request, Status: isNew, SignStatus: not_signed }, ['all', 'sign', 'outgoing']],
  ])('are shown in every tab that they belong to: %s', (_, fields, tabs) => {
    const item = create(fields);
    // The tabs come in the order in which `tabRules` declares them, so the names expected in the
    // table must follow that order too.
    expect(Object.entries(tabRules).flatMap(([tab, isIn]) => (isIn(item) ? tab : []))).toEqual(tabs);
  });

  it('are grouped by day, the newest and the highest number first, a busy day in parts', () => {
    // Months count from zero, so 4 is May. No time of execution is given, which leaves the order
    // within a day to the numbers.
    const on = (day: number, ...numbers: number[]) =>
      numbers.map((number) => create({ DocDate: new Date(2026, 4, day), DocNumber: `${number}` }));
    // Day 3 has six operations, one more than a part holds. Sorted, they are 10, 9, 4, 3, 2 and 1:
    // the first part takes five, and the second starts at position 5 with the last one. The 10
    // also shows that numbers aren't compared as text, where 9 would be the higher.
    const parts = groupByDays([...on(3, 9, 10, 1, 2, 3, 4), ...on(5, 7)]);

    expect(
      parts.map(([{ date, isFirst, isLast }, items]) => [date.getDate(), isFirst, isLast, items.map(({ DocNumber }) => DocNumber).join()]),
    ).toEqual([
      [5, true, true, '7'],
      [3, true, false, '10,9,4,3,2'],
      [3, false, true, '1'],
    ]);
  });

  it('are sorted within a day by the time when the money was moved, unfinished ones first', () => {
    // Without an hour there is no `Transaction`, which `groupByDays` takes as money that hasn't
    // been moved yet.
    const at = (number: string, hour?: number) => {
      const line = hour === undefined ? undefined : Object.assign(new TransactionModel(), { ExecuteDateBank: new Date(2026, 4, 3, hour) });
      return create({ DocDate: new Date(2026, 4, 3), DocNumber: number, Transaction: line });
    };
    // The unfinished 2 comes first in spite of its low number, then 1, which was moved at 18
    // o'clock. The other two share the time 9 o'clock, so the higher number, 50, precedes 49.
    const [[, items]] = groupByDays([at('50', 9), at('1', 18), at('49', 9), at('2')]);
    expect(items.map(({ DocNumber }) => DocNumber)).toEqual(['2', '1', '50', '49']);
  });

  it('offer their common actions with a count when they are selected, and the list stays unchanged', () => {
    const offering = (...actions: string[]) => create({ Actions: actions.map((name) => new HistoryItemActionViewModel(name)) });
    const items = [offering('print', 'copy'), offering('print', 'sign_on_client')];
    const selection = new OperationSelection();
    const counts = () => selection.list.map(({ action, count }) => `${action.Action} ${count}`);

    selection.selectAll(items);
    // `copy` is offered by the first operation but missing here, as it isn't one of the common
    // actions.
    expect(counts()).toEqual(['print 2', 'sign_on_client 1']);
    // Deselecting the second operation lowers `print` from 2 to 1 and removes `sign_on_client`,
    // whose count drops to 0. `items` still has both entries because `selectAll` works on a copy.
    selection.toggle(items[1]);
    expect([counts(), selection.multiselectedItems, items.length]).toEqual([['print 1'], [items[0]], 2]);
  });

  it('are only filtered by account when some accounts are left out', () => {
    const form = new DocFilterViewModel();
    form.setAccounts([1, 2].map((id) => new AccountModel({ id, number: `N${id}`, currency: 'RUB' })));
    // Writes a choice into the form and reads the filter back. The calls share one form, so each
    // choice has to replace the one before.
    const choose = (...products: string[]) => {
      form.fromModel({ products: products.map((Id) => ({ Id }) as AccountModel) });
      return form.toModel().products?.map(({ Id }) => String(Id));
    };
    // Choosing both accounts or none gives no account filter; only a partial choice reaches the
    // model.
    expect([choose('2'), choose('1', '2'), choose()]).toEqual([['2'], undefined, undefined]);
  });
});
