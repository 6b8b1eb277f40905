import { NEVER, Subject } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { BudgetSigningService } from 'corvane/document/budget-signing/budget-signing.service';
import { HistoryListComponent } from './history-list.component';

const sign = new HistoryItemActionViewModel('sign_on_client');
/**
 * Offers signing unless told otherwise; an empty array gives an operation without actions.
 */
const createItem = (Actions = [sign]) => Object.assign(new TransactionListItemViewModel(new TransactionItemModel()), { Actions });

function setup() {
  // One subject per request for the complete list, in the order of the requests: answers[0]
  // belongs to the first reading and answers[1] to the next. The length shows how often the list
  // was read.
  const answers: Subject<TransactionListItemViewModel[]>[] = [];
  const getHistoryList = () => {
    answers.push(new Subject());
    return answers.at(-1)!;
  };
  // A single subject serves all requests for the latest days. That is enough, because the
  // component drops its former subscription before it makes a new one.
  const latest = new Subject<TransactionListItemViewModel[]>();
  // Nothing comes from refresh$, so a new reading starts only when a test causes it.
  const service = { accounts: [], getHistoryList, getLatest: () => latest, refresh$: NEVER, selectedTab$: new Subject<string>() };
  // Keeps the callback of each signing, so that a test can report success as late as it likes.
  const signings: { items: unknown[]; clear: () => void }[] = [];
  const list = new HistoryListComponent(
    {} as TemplateRouteResolver,
    { goBackEvent: new Subject() } as unknown as GoBackService,
    service as unknown as HistoryListService,
    {
      run: (_way: string, items: unknown[], clear: () => void) => (signings.push({ items, clear }), NEVER),
    } as unknown as BudgetSigningService,
    { shield: () => undefined } as unknown as OpenLayersService,
  );
  // Angular doesn't call the hooks here. This call starts the first reading and thereby creates
  // answers[0].
  list.ngOnInit();
  return { answers, latest, list, signings };
}

describe('HistoryListComponent', () => {
  it('does not claim that there are no operations when they could not be read', () => {
    const { answers, list } = setup();
    answers[0].error(new Error());
    expect(list.reading.failure).toBeTruthy();

    // Coming back after a failure must start a new request, and the list counts as loading again
    // until that one is answered.
    list.leave();
    list.enter();
    expect(list.isDocsLoading).toBe(true);
    answers[1].error(new Error());
    expect(list.reading.failure).toBeTruthy();
  });

  it('shows the latest days first, and does not treat them as the complete list', () => {
    const { answers, latest, list } = setup();
    const receipt = Object.assign(createItem(), { Amount: 5 });
    latest.next([receipt]);
    // The complete list is still outstanding, but state.isWaiting is false as soon as the current
    // tab has a row.
    expect([list.isGrowing, list.state.isWaiting, list.historyItems.all]).toEqual([true, false, [receipt]]);
    // The numbers on the six tabs wait for the complete list, as counts from a few days would be
    // too low.
    expect(list.historySegments.map(({ count }) => count)).toEqual([0, 0, 0, 0, 0, 0]);
    // If the latest days have no operations, the others may still have some.
    list.historyTabChange('outgoing');
    // The only row has the amount 5, so it isn't outgoing. An empty tab shows as loading, not as
    // empty, while the rest is on its way.
    expect([list.state.isWaiting, list.state.isEmpty]).toEqual([true, false]);

    // A payment that is carried out meanwhile doesn't remove any rows.
    list.reading.refresh();
    expect([list.isGrowing, list.historyItems.all]).toEqual([true, [receipt]]);
    answers[1].error(new Error());
    expect(list.state.error).toBeTruthy();
    list.state.read();
    answers[2].next([receipt, createItem()]);
    // The outgoing tab is still the current one, so isEmpty is true although "all" has two rows:
    // neither of them is outgoing, and now nothing more is awaited.
    expect([list.isGrowing, list.historyItems.all.length, list.state.isEmpty]).toEqual([false, 2, true]);
  });

  it('keeps the rows while the user is selecting, and reads again afterwards', () => {
    const { answers, list } = setup();
    const item = createItem();
    answers[0].next([item]);
    list.reading.refresh();
    // Must come before selectItem, which outside the selection mode opens the operation's page
    // instead of selecting it.
    list.activateMultiselection();
    list.selectItem(item);
    answers[1].next([createItem()]);
    // Compares by identity, since the discarded answer contains an operation with the same
    // content.
    expect(list.historyItems.all[0]).toBe(item);

    list.resetMultiselection();
    // The first reading, the refresh whose answer was held back, and the one that the end of the
    // selection starts.
    expect(answers).toHaveLength(3);
  });

  it('goes on to grow while the user is selecting, who can then select all', () => {
    const { answers, latest, list } = setup();
    const read = (...ids: string[]) => ids.map((Id) => Object.assign(createItem(), { Id }));
    latest.next(read('3', '2'));
    list.activateMultiselection();
    list.selectItem(list.historyItems.all[1]);
    // The selection doesn't hold this answer back, because the list is still growing. It brings
    // new objects, so the checkmark of "2" has to be carried over by id.
    answers[0].next(read('3', '2', '1'));
    expect(list.historyItems.all.map(({ Id, Selected }) => [Id, !!Selected])).toEqual([
      ['3', false],
      ['2', true],
      ['1', false],
    ]);
    expect(list.selection.list.map(({ count }) => count)).toEqual([1]);
    // One of three rows is selected, so this selects the rest. Had all been selected, it would
    // have ended the selection.
    list.switchSelectAll();
    expect([list.isGrowing, list.isAllSelected]).toEqual([false, true]);
  });

  it('keeps the selection when the latest days are read again, and when a line turns out to belong to an earlier document', () => {
    const { answers, latest, list } = setup();
    // The transaction's id stays the same whatever the operation's own Id is, and is the only link
    // between the two answers below.
    const read = (Id: string) => [Object.assign(createItem(), { Id, Transaction: { Id: 'line' } })];
    latest.next(read('line'));
    list.activateMultiselection();
    list.selectItem(list.historyItems.all[0]);
    list.reading.refresh();
    latest.next(read('line'));
    // A function, as the rows and the selected items are replaced by each answer and must be
    // looked up afresh.
    const selected = () => [list.isGrowing, list.historyItems.all[0].Selected, list.selection.multiselectedItems[0]?.Id];
    expect(selected()).toEqual([true, true, 'line']);
    // The selection must now hold the new object with the Id "document", or a later action would
    // be applied to the outdated "line".
    answers[1].next(read('document'));
    expect(selected()).toEqual([false, true, 'document']);
  });

  it('signs the documents that can be signed, and keeps a newer selection when the answer comes', () => {
    const { answers, list, signings } = setup();
    const [first, second] = [createItem(), createItem()];
    answers[0].next([first, second, createItem([])]);
    list.activateMultiselection();
    list.selectItem(first);
    // This one offers no actions. It is selected as well, but must not be passed on for signing.
    list.selectItem(list.historyItems.all[2]);
    list.applyAction(sign);
    expect(signings.map(({ items }) => items)).toEqual([[first]]);

    list.resetMultiselection();
    list.activateMultiselection();
    list.selectItem(second);
    // The first signing succeeds only now. The component compares the array of selected items with
    // the one from the start of the signing, so it sees that this selection is a different one and
    // leaves it alone.
    signings[0].clear();
    expect(list.selection.multiselectedItems).toEqual([second]);
  });
});
