/*
 * Tests how HistoryService polls until a document changes, alone or in a group, and how Timer
 * spaces repeated work. Scripted answers go in through a small request object, fake time is
 * advanced, and the reads made are compared with the events heard. The tests share only the
 * constants at the top.
 */
import { of, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { documentKey } from './data/document-history';
import { Timer } from './data/timer';
import { HistoryService } from './history.service';

describe('waiting for a change of a document', () => {
  const { end, in_progress, send } = DocumentStatuses;
  const { not_signed, partial_signed, signed } = DocumentSignStatuses;
  const lost = new ErrorModel();
  // Reading goes on after `lost`, while a 404 completes the wait with neither a status nor a
  // change of the lists.
  const gone = Object.assign(ErrorModel.create('Документ не найден'), { StatusCode: 404 });
  const docIdentity = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, '7');

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // Columns: title, answers in order, sign statuses that end the wait, expected reads, expected
  // events. In the first row two reads give `send` and the third `in_progress`, so 3 reads yield
  // that status, then 'end' and 'lists'.
  it.each<[string, (DocumentStatuses | DocumentSignStatuses | ErrorModel)[], DocumentSignStatuses[] | undefined, number, unknown[]]>([
    ['ends with the next status', [send, send, in_progress], undefined, 3, [in_progress, 'end', 'lists']],
    ['ends at once when the bank is done', [end], undefined, 1, [end, 'end', 'lists']],
    ['outlives a lost answer', [send, lost, end], undefined, 3, [end, 'end', 'lists']],
    ['ends in silence when the document is gone', [send, gone], undefined, 2, ['end']],
    ['waits for a signature', [not_signed, partial_signed], [signed, partial_signed], 2, [partial_signed, 'end', 'lists']],
    ['gives up after a while', [send], undefined, 30, ['end']],
  ])('%s', async (_, answers, endSignStatus, reads, expected) => {
    let asked = 0;
    const getDocumentByIds = () => {
      // The last answer repeats once the list runs out: with `[send]`, all 30 reads take index 0
      // and the document never changes. Failed reads are counted too.
      const answer = answers[Math.min(asked++, answers.length - 1)];
      if (answer instanceof ErrorModel) return throwError(() => answer);
      const document = new DocumentBaseModel();
      // Sign statuses are numbers at run time and the others aren't, so the type decides which
      // field is filled.
      Object.assign(document.Status, typeof answer === 'number' ? { SignStatus: answer } : { Status: answer });
      return of([document]);
    };
    const history = new HistoryService(
      {} as never,
      { getDocumentByIds } as never,
      new DataService(new GlobalEventService()),
      {} as never,
      {} as never,
    );
    const events: unknown[] = [];
    // Deferred by a timer so that 'lists' lands after 'end', whichever is reported first within
    // the same turn.
    history.onDocumentListChange().subscribe(() => setTimeout(() => events.push('lists')));
    const changed = history.checkStatusChange({ docIdentity, checkBalance: true, endSignStatus });
    changed.subscribe({ next: ({ Status }) => events.push(Status.Status ?? Status.SignStatus), complete: () => events.push('end') });
    await vi.advanceTimersByTimeAsync(600_000);
    expect([asked, events]).toEqual([reads, expected]);
  });

  it('goes on for the company of the document after the user has switched to another', async () => {
    const data = new DataService(new GlobalEventService());
    const asked: unknown[] = [];
    const getDocumentByIds = ({ ClientId }: DocumentDetailsRequestModel) => {
      const document = new DocumentBaseModel();
      // `push` returns the new length: 1 on the first read gives `send`, 2 on the second gives
      // `end`.
      document.Status.Status = asked.push([ClientId, data.getPersonalKey()]) > 1 ? end : send;
      return of([document]);
    };
    const history = new HistoryService({} as never, { getDocumentByIds } as never, data, {} as never, {} as never);
    data.changePersonalKey('own');
    const list = documentKey('list');
    data.setCached(list, 'old');
    // Nobody subscribes to the result, yet two reads are expected: the wait must run by itself.
    history.checkStatusChange({ docIdentity: { ...docIdentity, clientId: 'own' } });
    data.changePersonalKey('other');
    data.setCached(list, 'new');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(asked).toEqual([
      ['own', 'own'],
      ['own', 'own'],
    ]);
    // The change belongs to 'own', so the list of 'other' must survive. That the list of 'own' was
    // dropped shows only after switching back, as the cache is read under the current key.
    expect(data.getCached(CacheTypes.Personal, 'list')).toBe('new');
    data.changePersonalKey('own');
    expect(data.getCached(CacheTypes.Personal, 'list')).toBeUndefined();
  });

  it('reads several documents with one request, and only those that haven’t changed yet', async () => {
    const statuses: Record<string, DocumentStatuses[]> = { '1': [send, end], '2': [send, send, send, end], '3': [end] };
    const asked: string[] = [];
    const getDocumentsNow = (documents: DocumentIdentity[]) => {
      asked.push(documents.map(({ Id }) => Id).join());
      return of(
        documents.map(({ Id }) => {
          const Status = Object.assign(new DocumentStatusModel(), {
            Status: statuses[Id!].length > 1 ? statuses[Id!].shift() : statuses[Id!][0],
          });
          return Object.assign(new DocumentBaseModel(), { Id, Status });
        }),
      );
    };
    const data = new DataService(new GlobalEventService());
    const history = new HistoryService({} as never, { getDocumentsNow } as never, data, {} as never, {} as never);
    let changes = 0;
    history.onDocumentListChange().subscribe(() => changes++);
    history.watchSeveral({ documents: ['1', '2', '3'].map((id) => new DocumentIdentity(docIdentity.DocModule, docIdentity.DocType, id)) });
    await vi.advanceTimersByTimeAsync(600_000);
    // Read 1 finds '3' done, read 2 finds '1' done, read 3 nothing new and read 4 '2' done: four
    // requests, three reports.
    expect([asked, changes]).toEqual([['1,2,3', '1,2', '2', '2'], 3]);
  });

  it('starts the pause when the work before has ended, and stops after the given number of times', async () => {
    const ticks: number[] = [];
    const events = new Timer<string>()
      .setWorker((next, _stop, result) => {
        ticks.push(Date.now());
        result.next('tick');
        // The work lasts 500 ms and ends with `next`. The first tick comes at 1000, the work ends
        // at 1500, and a pause of 1000 leads to 2500; a pause counted from the tick would give
        // 2000.
        setTimeout(next, 500);
      })
      .start({ interval: 1000, times: 2 });
    const heard: string[] = [];
    const start = Date.now();
    events.subscribe({ next: (event) => heard.push(event!), complete: () => heard.push('end') });
    await vi.advanceTimersByTimeAsync(10_000);
    expect([ticks.map((tick) => tick - start), heard]).toEqual([
      [1000, 2500],
      ['tick', 'tick', 'end'],
    ]);
  });
});
