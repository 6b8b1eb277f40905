/*
 * Drives the loading of the base list through a small subclass whose `loadDocuments` takes the
 * next prepared stream from `answers` instead of asking the service. Creating a history already
 * starts a loading, so the first stream of a test belongs to the start and the later ones to
 * `init`, changes or a refresh, in the order in which they happen. `answers` and `asked` are
 * shared by the tests, so a test fills the queue before it calls `createHistory`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { map, Observable, of, Subject, throwError } from 'rxjs';

import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import { OperationListModel } from 'corvane/history/data/operation-list.model';
import { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryService } from 'corvane/history/history.service';
import type { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { ProductService } from 'corvane/products/core/product.service';
import { HistoryListBaseComponent } from './history-list-base.component';

/** The numbers of the operations in the next answers, in the order of the requests. */
let answers: Observable<string[]>[] = [];
/** The documents for which the last request has asked. */
let asked: HistoryFilterModel['DocParams'];

@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class TestHistoryComponent extends HistoryListBaseComponent {
  protected override loadDocuments({ DateRange, DocParams }: HistoryFilterModel): Observable<OperationListModel> {
    asked = DocParams;
    // With an empty queue this line throws inside the `switchMap` of `_load`, whose `catchError`
    // turns it into a failed loading rather than a crash of the test.
    return answers.shift()!.pipe(
      map((numbers) => {
        const operations = new OperationListModel(DateRange!);
        operations.Items = numbers.map((DocNumber) => {
          const line = Object.assign(new TransactionModel(), { DocNumber, DocDate: DateRange?.To });
          return new TransactionItemModel(null, line);
        });
        return operations;
      }),
    );
  }
}

describe('a history', () => {
  const changes = new Subject<void>();
  const createHistory = () => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: HistoryService,
          useValue: { onDocumentListChange: () => changes, getStatementSetup: () => of([]), forget: () => undefined },
        },
        { provide: ProductService, useValue: { onProductChange: () => new Subject(), getList: () => of({ AllProducts: [] }) } },
        RefreshEventService,
      ],
    });
    // `getList` completes at once, which `forkJoin` in `prepareFilter` needs, so the first request
    // is made within `detectChanges`.
    const fixture = TestBed.createComponent(TestHistoryComponent);
    fixture.detectChanges();
    const history = fixture.componentInstance;
    return { history, shown: () => history.ListModel.Items.map(({ DocNumber }) => DocNumber) };
  };

  // Reloads after changes wait for a pause of 100 ms; the fake clock passes it with
  // `advanceTimersByTime(200)`.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('shows the answer to its last request, even if an earlier one comes later', () => {
    const [former, latter] = [new Subject<string[]>(), new Subject<string[]>()];
    answers = [former, latter];
    const { history, shown } = createHistory();
    history.init();
    latter.next(['2']);
    latter.complete();
    // `init` has made `switchMap` leave this stream, so '1' finds no subscriber.
    former.next(['1']);
    expect([shown(), history.Loading]).toEqual([['2'], false]);
  });

  it('shows that it could not load, and still reloads after later changes', () => {
    answers = [throwError(() => new Error()), of(['1']), throwError(() => new Error())];
    const { history, shown } = createHistory();
    expect([history.Loading, history.hasFailed]).toEqual([false, true]);

    // This works since `_load` catches its error inside `switchMap`; an error that got through
    // would end the subscription to `_loads`.
    changes.next();
    vi.advanceTimersByTime(200);
    expect([shown(), history.hasFailed]).toEqual([['1'], false]);

    // The list stays on the screen when a reload in the background fails.
    TestBed.inject(RefreshEventService).start().subscribe();
    expect([shown(), history.Loading, history.hasFailed]).toEqual([['1'], false, false]);
  });

  it('tells who has asked for a loading when the list is shown, and yields nothing after a failure', () => {
    const answer = new Subject<string[]>();
    answers = [of(['1']), answer, throwError(() => new Error())];
    const { history, shown } = createHistory();
    const heard: unknown[] = [];
    const listener = { next: () => heard.push(...shown(), history.Loading), complete: () => heard.push('end') };
    history.init(false).subscribe(listener);
    expect([history.Loading, heard]).toEqual([false, []]);
    // The value alone tells the listener nothing: `count` reports to `_endLoading` when the answer
    // completes.
    answer.next(['2']);
    answer.complete();
    // This loading has failed before the listener subscribes, but an `AsyncSubject` still gives a
    // late subscriber its completion: the second 'end'.
    history.init().subscribe(listener);
    expect(heard).toEqual(['2', false, 'end', 'end']);
  });

  it('asks for the documents of the options that it gets after its start', () => {
    answers = [of([]), of([])];
    const { history } = createHistory();
    const docParams = identifyTypes([DocumentTypes.doc_platpor]);
    history.changeOption({ docParams });
    // `changeOption` loads nothing itself, so `asked` still holds the default documents until this
    // call.
    history.init();
    expect(asked).toEqual(docParams);
  });

  it('keeps waiting for its first answer when something changes meanwhile, and shows if that fails', () => {
    const answer = new Subject<string[]>();
    answers = [new Subject<string[]>(), answer];
    const { history } = createHistory();
    changes.next();
    vi.advanceTimersByTime(200);
    // The empty queue proves that the change made the second request. It was a quiet one, yet
    // `_isAnswered` is still false, so the loader stays.
    expect([answers.length, history.Loading, history.hasFailed]).toEqual([0, true, false]);
    answer.error(new Error());
    expect([history.Loading, history.hasFailed]).toEqual([false, true]);
  });
});
