import { ChangeDetectionStrategy, Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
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
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { HistoryClaimsBaseComponent } from './history-claims-base.component';
import { HistoryListBaseComponent } from './history-list-base.component';

let settings: HistoryListSettings = {};

@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class TestListComponent extends HistoryListBaseComponent {
  override isSaveFiltersOnBack = true;

  override getHistoryDefaultOptions(): HistoryListSettings {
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
  const account = (Id: string, more: Partial<AccountModel> = {}) => Object.assign(new AccountModel(), { Id, Number: `407-${Id}` }, more);
  const accounts = [account('1'), account('2'), account('3', { Type: '20' })];
  const saved: HistoryFilterDto = {
    accNumber: '407-2',
    amountBegin: '0.00',
    amountEnd: '150.00',
    dateBegin: '2026-03-01',
    dateEnd: '2026-03-05',
  };
  const pages: { options: PageableOptions; counts: DocumentCountRequest[]; number?: number }[] = [];

  const createList = (history: object, List: Type<HistoryListBaseComponent> = TestListComponent) => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: HistoryService,
          useValue: {
            onDocumentListChange: () => NEVER,
            getStatementSetup: () => of([]),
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

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('starts with the filter that the user has saved, and reads the next page', () => {
    settings = { withPageable: true };
    const list = createList({
      getDocumentPageableWithCount: (options: PageableOptions, counts: DocumentCountRequest[]) => {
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
    expect(options.filter).toMatchObject({ dateFrom: '2026-03-01', dateTo: '2026-03-05', additional: 'amount <= 150 and accId in (2)' });
    expect(new Set(counts.map(({ statusType }) => statusType))).toEqual(new Set(['not_signed', 'decline']));
    expect([list.pageFilter.total, list.ListModel.FilterModel.NoSigned, list.ListModel.FilterModel.status]).toEqual([45, 3, 'outgoing']);
    // Accounts for currency exchange aren't offered.
    expect(list.ListModel.FilterModel.products.all.map(({ Id }) => Id)).toEqual(['1', '2']);

    list.toPage(2);
    list.ListModel.FilterModel.setFormValue('SearchDocNumber', '7');
    vi.advanceTimersByTime(1000);
    expect(pages.slice(-2).map(({ number }) => number)).toEqual([2, 0]);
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
    expect(additional).toBe("AMOUNT <= 150 and ACC_ID in (2) and ((STATUS = 'draft')) and IS_DEBIT = true");
    expect(counts.map(({ statusType }) => statusType)).toEqual(['not_signed', 'decline']);
    expect(counts[0].documentsCountList[0].filter).toContain("signStatus<>2 and status<>'decline'");
  });

  it('shows an executed document only with its statement line, and reads no account that was not open yet', () => {
    settings = { withPageable: false };
    accounts[1].OpenDate = new Date(2026, 5, 1);
    const asked: OperationsOptions[] = [];
    const operation = (Status: DocumentStatuses, line?: TransactionModel) => {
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
    expect([asked.at(-1)!.account].flat().map((one) => one?.Id)).toEqual(['1']);
    expect(list.ListModel.Items.map(({ DocNumber }) => DocNumber).sort()).toEqual(['end', 'send']);
  });

  it('reads only claims and no statements when it is a list of claims', () => {
    const claim = Object.assign(new DocumentBaseModel(), { DocNumber: '7', DocDate: new Date() });
    const asked: unknown[] = [];
    const list = createList(
      {
        getDocumentListForIdenties: (identities: DocumentIdentity[], period: DateRangeModel) => {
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
