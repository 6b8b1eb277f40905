/*
 * Compares the conditions as exact texts, so a change of brackets, spaces or order shows up here.
 * Each row gives a dialect, a filter, a tab and the expression expected for them. The methods
 * under test only build texts, so the list gets empty objects for its services and ngOnInit isn't
 * called; its options have to be there without it.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { FilteredHistoryListComponent } from './filtered-history-list.component';

/**
 * The component is abstract, so creating one takes a subclass, even an empty one.
 */
class TestList extends FilteredHistoryListComponent {}

describe('what a history asks the server for', () => {
  const Accounts = ['11', '12'].map((Id) => Object.assign(new AccountModel(), { Id, Number: `407-${Id}` }));

  it.each<[string, string, HistoryFilterModel, string | undefined, string]>([
    ['nothing', 'V2', {}, 'all', ''],
    ['what the user has typed, quotes and all', 'V2', { Search: "O'Neil" }, undefined, "(CORR_FULLNAME like '%O''Neil%')"],
    ['an INN', 'V2', { Search: '7701', AmountFrom: 5 }, 'outgoing', "AMOUNT >= 5 and (CORR_INN like '%7701%') and IS_DEBIT = true"],
    ['accounts', 'V2', { Accounts }, 'to_send', "ACC_ID in (11 , 12) and STATUS in ('new', 'imported') and SIGN_STATUS='2'"],
    ['cards without accounts', 'V2', { Accounts, DocType: DocumentTypes.card_b2b_transfer }, 'decline', "STATUS='decline'"],
    ['statuses', 'V1', { statusTypes: ['end', 'new_signed'] }, 'outgoing', "((status in ('end')) or (status = 'new' and signStatus = 2))"],
    ['a counter', 'count', { AmountTo: 9 }, 'decline', "amount <= 9 and status='decline'"],
  ])('asks for %s', (_, dialect, filter, status, expression) => {
    const list = new TestList({} as never, {} as never, {} as never);
    // The methods are taken off the object here, so call has to hand them the list as "this",
    // through which they reach each other.
    const write = { V1: list.getAdditionalV1, V2: list.getAdditionalV2, count: list.getCountAdditional }[dialect]!;
    expect(write.call(list, filter, status)).toBe(expression);
  });
});
