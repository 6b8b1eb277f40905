/*
 * Runs the list components against a stubbed HistoryService and checks two directions: which
 * requests a component sends for its filter, and what it shows from the answers. Each test assigns
 * the shared settings where its component reads them, builds the component through createList,
 * moves the fake clock on so that delayed reading happens, and then looks at the recorded requests
 * or at ListModel. The order matters, because the settings and stubs have to be in place before
 * the component is created.
 */
import { ChangeDetectionStrategy, Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';

import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { DocumentCountRequest, MultipleCountRequest, PageableOptions } from 'corvane/history/data/document-pages';
import type { HistoryFilterDto } from 'corvane/history/data/history-filter.dto';
import { HistoryListModel, HistoryListPageableModel } from 'corvane/history/data/history-list.model';
import { OperationListModel, OperationListPageableModel } from 'corvane/history/data/operation-list.model';
import { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryService, OperationsOptions } from 'corvane/history/history.service';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { HistoryClaimsBaseComponent } from './history-claims-base.component';
import { HistoryListBaseComponent } from './history-list-base.component';

/**
 * Replaced as a whole by the tests, never merged, so no option of an earlier test lingers. It has
 * to be assigned before createList, since the component picks it up while it starts.
 */
let settings: HistoryListSettings = {};

@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class TestListComponent extends HistoryListBaseComponent {
  override isSaveFiltersOnBack = true;

  override getHistoryDefaultOptions(): HistoryListSettings {
    // The test's settings are spread last and so win over the inherited defaults; an option that a
    // test leaves out keeps its default.
    return { ...super.getHistoryDefaultOptions(), ...settings };
  }
}

@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class OwnWordsComponent extends TestListComponent {
  override getNewNotSignStatus(): string {
    return "(STATUS = 'draft')";
  }
}

@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class TestClaimsComponent extends HistoryClaimsBaseComponent {}

describe('a history that the server keeps and cuts into pages', () => {
  // The number is derived from the id, so account('2') gets 407-2, which is the account that the
  // saved filter names. Tests can therefore expect the id 2 wherever that filter is applied.
  const account = (Id: string, more: Partial<AccountModel> = {}) => Object.assign(new AccountModel(), { Id, Number: `407-${Id}` }, more);
  const accounts = [account('1'), account('2'), account('3', { Type: '20' })];
  const saved: HistoryFilterDto = {
    accNumber: '407-2',
    amountBegin: '0.00',
    amountEnd: '150.00',
    dateBegin: '2026-03-01',
    dateEnd: '2026-03-05',
  };
  // The page number is stored apart from the options at the moment of the call, so a later change
  // to the same page object can't alter what was recorded.
  const pages: { options: PageableOptions; counts: DocumentCountRequest[]; number?: number }[] = [];

  // The given history methods are spread after the default stubs and may replace them, as tests do
  // with getHistoryFilterValues. A service method that is neither a default nor given doesn't
  // exist, so a component that calls it fails the test.
  const createList = (history: object, List: Type<HistoryListBaseComponent> = TestListComponent) => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: HistoryService,
          useValue: {
            // NEVER emits nothing and doesn't complete, so no reading is started by a change of
            // documents or products, only by the test's own steps.
            onDocumentListChange: () => NEVER,
            getStatementSetup: () => of([]),
            forget: () => undefined,
            getHistoryFilterValues: () => of(saved),
            ...history,
          },
        },
        { provide: ProductService, useValue: { onProductChange: () => NEVER, getList: () => of({ AllProducts: accounts }) } },
        { provide: UserCorporateService, useValue: {} },
      ],
    });
    const fixture = TestBed.createComponent(List);
    fixture.detectChanges();
    return fixture.componentInstance;
  };

  // The fake clock is installed before a component exists, so that the timers it starts obey
  // advanceTimersByTime; with the real clock the expectations would run before the delayed
  // requests.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('starts with the filter that the user has saved, and reads the next page', () => {
    settings = { withPageable: true };
    const list = createList({
      getDocumentPageableWithCount: (options: PageableOptions, counts: DocumentCountRequest[]) => {
        // Each request is answered at once with the same page and counts: the total of 45 should
        // reach pageFilter, and the 3 documents not signed should reach the filter's NoSigned.
        pages.push({ options, counts, number: options.page?.number });
        const page = new HistoryListPageableModel({} as never, options.dateRange);
        page.Page = { number: 0, size: 20, total: 45 };
        const operations = new OperationListPageableModel(options.dateRange);
        operations.setItems([page], [], [], [], [{ statusType: 'not_signed', count: 3 }]);
        return of(operations);
      },
    });
    vi.advanceTimersByTime(1000);
    const { options, counts } = pages.at(-1)!;
    // The saved 150.00 becomes the number 150, the lower bound of 0.00 yields no condition, and
    // the number 407-2 is turned into the account id 2.
    expect(options.filter).toMatchObject({ dateFrom: '2026-03-01', dateTo: '2026-03-05', additional: 'amount <= 150 and accId in (2)' });
    // Sets are compared, so neither the order of the counts nor repeated status types matter here.
    expect(new Set(counts.map(({ statusType }) => statusType))).toEqual(new Set(['not_signed', 'decline']));
    expect([list.pageFilter.total, list.ListModel.FilterModel.NoSigned, list.ListModel.FilterModel.status]).toEqual([45, 3, 'outgoing']);
    // Accounts for currency exchange aren't offered.
    expect(list.ListModel.FilterModel.products.all.map(({ Id }) => Id)).toEqual(['1', '2']);

    // Page 2 is requested first; the changed search then has to start from page 0 again, because
    // page 2 of the former result means nothing for the new one. Hence the last two numbers are 2
    // and 0.
    list.toPage(2);
    list.ListModel.FilterModel.setFormValue('SearchDocNumber', '7');
    vi.advanceTimersByTime(1000);
    expect(pages.slice(-2).map(({ number }) => number)).toEqual([2, 0]);
  });

  describe('with empty pages', () => {
    // One mock stands for both versions of the request, so lastCall holds the latest request
    // whichever version the settings select.
    const read = vi.fn(({ dateRange }: PageableOptions) => of(new OperationListPageableModel(dateRange)));
    const create = (more: HistoryListSettings, history: object = {}) => {
      settings = { withPageable: true, ...more };
      const list = createList({ getDocumentPageableWithCount: read, getDocumentPageableWithCountV2: read, ...history });
      vi.advanceTimersByTime(2000);
      return { list, form: list.ListModel.FilterModel };
    };

    it('applies the saved filter again when it is pulled, and the default one when none is saved any more', () => {
      // The stub reads this variable on each call, so assigning it later changes what the next
      // pull finds saved. The two numbers joined by a semicolon have to give two accounts.
      let stored: HistoryFilterDto | undefined = { ...saved, accNumber: '407-1;407-2' };
      const { form, list } = create({ isHistoryV2: true }, { getHistoryFilterValues: () => of(stored) });
      const { IsSaveFilters: box } = form.ControlsMap;
      // A function rather than a value, so that each expectation reads the filter and the checkbox
      // afresh.
      const state = () => [list.ListModel.Filter.AmountTo, form.status, box.CurrentValue, box.Readonly];
      const pull = () => TestBed.inject(RefreshEventService).start().subscribe();
      expect(read.mock.lastCall![0].filter?.additional).toContain('AMOUNT <= 150');
      expect([list.ListModel.Filter.Accounts?.length, ...state()]).toEqual([2, 150, 'outgoing', true, true]);

      // The typed 900 replaces the saved 150 only until the list is pulled; the pull brings 150
      // back, while the checkbox stays ticked and read-only throughout.
      form.setFormValue('AmountTo', 900);
      vi.advanceTimersByTime(1000);
      expect(state()).toEqual([900, 'outgoing', true, true]);
      pull();
      expect(state()).toEqual([150, 'outgoing', true, true]);
      // With nothing saved, the pull has to clear the amount, untick the checkbox and make it
      // editable again, yet the status remains outgoing.
      stored = undefined;
      pull();
      expect(state()).toEqual([undefined, 'outgoing', false, false]);
    });

    it('stays with its own account when no filter is saved', () => {
      const { list } = create({ srcAccNumber: '407-2' }, { getHistoryFilterValues: () => of(undefined) });
      expect(list.ListModel.Filter.AccIds).toEqual(['2']);
    });

    it('shows that it filters for a second, and locks the fields that transfers to cards lack', () => {
      const { form, list } = create({ loadingAfterFilterChanged: true });
      const { Products, Search } = form.ControlsMap;
      const pulses: boolean[] = [];
      // Subscribed after create has let two seconds pass, so the filtering at the start isn't
      // among the pulses. The two changes of type below give one pair of true and false each.
      list.ListModel.OnFiltering.subscribe((isOn) => pulses.push(isOn));
      for (const type of ['card_b2c_transfer', 'doc_platpor']) {
        form.setFormValue('SelectType', type);
        // Two seconds outlast the one-second signal, so each pair is complete before the next type
        // is chosen.
        vi.advanceTimersByTime(2000);
        expect([list.ListModel.Filter.DocType, Products.Disabled, Search.Readonly]).toEqual([type, true, true]);
      }
      expect(pulses).toEqual([true, false, true, false]);
    });

    // Each row holds the chosen account ids and the number of approvals expected to remain. An
    // empty choice keeps none of them; it doesn't mean all accounts.
    it.each([
      [['1', '2'], 2],
      [['2'], 1],
      [[], 0],
    ])('has the approvals of the chosen accounts %j', (ids, count) => {
      const { list } = create({});
      const approvals = new HistoryListPageableModel({} as never, DateRangeModel.getCurrentMonth());
      approvals.Documents = ['1', '2', '3'].map((AccId) => Object.assign(new DocumentBaseModel(), { AccId }));
      // All three documents wait for approval, so only their account can decide whether they are
      // counted: for the accounts 1 and 2 the document of account 3 drops out, leaving 2.
      for (const { Status } of approvals.Documents) Status.SignStatus = DocumentSignStatuses.for_approval;
      expect(list.filteringApproveDocument([approvals], { Accounts: ids.map((id) => account(id)) }).count).toBe(count);
    });
  });

  it('asks for as many documents as it may hold, and makes its items as the page wishes', () => {
    settings = { statementDisable: true, numberEntries: 50 };
    // The rest parameter lets the test read the fifth argument, at index 4, where the limit of 50
    // documents is expected.
    const getDocumentListForIdenties = vi.fn((_: unknown, period: DateRangeModel, ..._more: unknown[]) =>
      of([new HistoryListModel({} as never, period).withDocuments([new DocumentBaseModel()])]),
    );
    const list = createList({ getDocumentListForIdenties, getHistoryFilterValues: () => of(undefined) });
    class OwnItem extends TransactionListItemViewModel {}
    // The factory is set on a component that has already started, so init is called afterwards to
    // build the items with it.
    list.factoryHistoryItem = (operation) => new OwnItem(operation);
    list.init();
    expect([getDocumentListForIdenties.mock.lastCall![4], list.ListModel.Items[0] instanceof OwnItem]).toEqual([50, true]);
  });

  it('asks the second version of the history in its own words, of which a front end may change any', () => {
    settings = { withPageable: true, isHistoryV2: true };
    const asked: { additional?: string; counts: MultipleCountRequest[] }[] = [];
    createList(
      {
        getDocumentPageableWithCountV2: ({ dateRange, filter }: PageableOptions, counts: MultipleCountRequest[]) => {
          asked.push({ additional: filter?.additional, counts });
          return of(new OperationListPageableModel(dateRange));
        },
      },
      OwnWordsComponent,
    );
    vi.advanceTimersByTime(1000);
    const { additional, counts } = asked.at(-1)!;
    // The overriding text stands inside a further pair of parentheses added around it, so an
    // override that contains "or" can't change the meaning of the conditions joined by "and".
    expect(additional).toBe("AMOUNT <= 150 and ACC_ID in (2) and ((STATUS = 'draft')) and IS_DEBIT = true");
    expect(counts.map(({ statusType }) => statusType)).toEqual(['not_signed', 'decline']);
    // The order was checked on the line above, so the first entry is the count of documents not
    // signed. Its filter still contains the sign status condition, although the list's own status
    // text is overridden.
    expect(counts[0].documentsCountList[0].filter).toContain("signStatus<>2 and status<>'decline'");
  });

  it('shows an executed document only with its statement line, and reads no account that was not open yet', () => {
    settings = { withPageable: false };
    // Months count from 0, so this is 1 June 2026, after the period of 1 to 5 March chosen below.
    // The accounts are built once for the whole suite, so the date also stays set for later tests.
    accounts[1].OpenDate = new Date(2026, 5, 1);
    const asked: OperationsOptions[] = [];
    const operation = (Status: DocumentStatuses, line?: TransactionModel) => {
      // The status doubles as the document number, so the final expectation can tell by number
      // which documents are left.
      const document = Object.assign(new DocumentBaseModel(), { DocNumber: Status });
      Object.assign(document.Status, { Status });
      return new TransactionItemModel(document, line);
    };
    const list = createList({
      getHistoryFilterValues: () => of(undefined),
      getDocumentWithStatements: (options: OperationsOptions) => {
        asked.push(options);
        const operations = new OperationListModel(options.dateRange);
        operations.Items = [
          operation(DocumentStatuses.end),
          operation(DocumentStatuses.send),
          operation(DocumentStatuses.end, new TransactionModel()),
        ];
        return of(operations);
      },
    });
    list.ListModel.FilterModel.setFormValue('DateRange', new DateRangeModel({ from: new Date(2026, 2, 1), to: new Date(2026, 2, 5) }));
    vi.advanceTimersByTime(1000);
    // Wrapping and flattening accepts a single account as well as an array. Account 2 opened too
    // late and account 3 isn't offered, which leaves 1.
    expect([asked.at(-1)!.account].flat().map((one) => one?.Id)).toEqual(['1']);
    // Three operations go in and two remain, as the executed one without a line is dropped.
    // Sorting makes the check independent of the order shown.
    expect(list.ListModel.Items.map(({ DocNumber }) => DocNumber).sort()).toEqual(['end', 'send']);
  });

  it('reads only claims and no statements when it is a list of claims', () => {
    const claim = Object.assign(new DocumentBaseModel(), { DocNumber: '7', DocDate: new Date() });
    const asked: unknown[] = [];
    const list = createList(
      {
        getDocumentListForIdenties: (identities: DocumentIdentity[], period: DateRangeModel) => {
          // Every request adds two entries, so the expected pair also proves that there was just
          // one request. A single kind that isn't a claim would add a second value to the set.
          asked.push(new Set(identities.map(({ DocType }) => getDocumentKind(DocType)?.isClaim)), period.From?.getDate());
          return of([new HistoryListModel({} as never, period).withDocuments([claim])]);
        },
      },
      TestClaimsComponent,
    );
    vi.advanceTimersByTime(1000);
    expect(asked).toEqual([new Set([true]), 1]);
    expect(list.ListModel.Items.map(({ Checkbox, DocNumber }) => [DocNumber, Checkbox])).toEqual([['7', undefined]]);
  });
});
