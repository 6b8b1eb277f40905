/*
 * Runs the document service against a fake request layer and checks what it asks of the server and
 * what it makes of the answers. The fake request methods all lead to `send`, which records the
 * call in `sent` and replies with whatever the current test has put in `answer`. A test that needs
 * a particular reply therefore sets `answer` before it calls the service built by `create`, then
 * compares the result, the recorded calls or both.
 */
import { firstValueFrom, lastValueFrom, of, Subject, take, throwError, toArray } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { Question } from 'corvane/core/modals/question';
import { DocumentIdentity } from './core/document-identity';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { DocumentAviableActionsService } from './document-aviable-actions.service';
import { DocumentFactoryService } from './document-factory.service';
import { DocumentService } from './document.service';
import { DocumentBaseModel } from './models/document-base.model';
import { DocumentCancelRequest } from './models/document-cancel-request';
import { DocumentDetailsRequestModel } from './models/document-details-request.model';
import { DocumentInvoice } from './models/document-invoice';
import { DocumentSendDto } from './models/document-send.model';

const { doc_platpor, doc_platpor_curr, doc_invoice, doc_service, doc_currbuy } = DocumentTypes;

type Options = RequestOptionsArgs & { params?: Partial<DocumentSendDto> };

/**
 * Gives its models a title chosen by the test, which shows later which factory built a model.
 */
class Factory extends DocumentFactoryService {
  constructor(
    readonly Types: DocumentTypes[],
    private readonly _title: string,
  ) {
    super();
  }

  createModel(type: DocumentTypes): DocumentBaseModel {
    return Object.assign(new DocumentBaseModel(undefined, type), { Title: this._title });
  }
}

describe('DocumentService', () => {
  const sent: { url: string; options?: Options }[] = [];
  let answer: (url: string) => unknown;

  const send = (url: string, options?: Options) => {
    sent.push({ url, options });
    // The reply can depend on the document type. Requests whose options carry no `doc_type` pass
    // an empty string, which tests with a fixed reply ignore.
    const data = answer(options?.params?.doc_type ?? '');
    // An ErrorModel given as data stands for a failed request and comes out as an error; any other
    // value arrives wrapped in `Data`.
    return data instanceof ErrorModel ? throwError(() => data) : of({ Data: data });
  };
  // Holds just the request methods these tests reach, hence the cast. `put` and `postLocked` drop
  // the body so that the options land in the second parameter of `send`. A test that leads to
  // another method has to add it here.
  const request = {
    getLocked: send,
    put: (url: string, _: unknown, options?: Options) => send(url, options),
    postLocked: (url: string, _: unknown, options?: Options) => send(url, options),
  } as unknown as AuthorizedRequestService;
  const create = (factories: DocumentFactoryService[] = [], modals = {}) =>
    new DocumentService(request, null, new DocumentAviableActionsService(), factories, {} as never, modals as never);

  beforeEach(() => {
    // `send` keeps pushing to this same array, so it is emptied in place instead of being
    // replaced.
    sent.length = 0;
    answer = () => ({});
  });

  describe('sends', () => {
    const identity = (type: DocumentTypes, id: number, clientId?: string) =>
      new DocumentIdentity(DocumentModules.rozuvoz, type, id, [], clientId);

    it('each kind of document separately, all for one company, and reports the result of each', async () => {
      answer = (type) => (type === doc_platpor_curr ? new ErrorModel() : {});
      // Three documents make two groups, since 1 and 3 share a type although 7 stands between
      // them. Only the second document names company A, yet both requests must carry it in their
      // headers.
      const documents = [identity(doc_platpor, 1), identity(doc_platpor_curr, 7, 'A'), identity(doc_platpor, 3)];
      const results = await firstValueFrom(create().sendDocuments(documents));

      expect(results.map(({ IsSuccess }) => IsSuccess)).toEqual([true, false]);
      expect(sent.map(({ options }) => [options?.params?.doc_ids, options?.headers?.get('clientId')])).toEqual([
        ['1;3', 'A'],
        ['7', 'A'],
      ]);
    });

    it('nothing when the documents belong to several companies, or there are none', async () => {
      const mixed = await firstValueFrom(create().sendDocuments([identity(doc_platpor, 1, 'A'), identity(doc_platpor, 2, 'B')]));
      expect(mixed).toMatchObject([{ IsSuccess: false, ErrorModel: { ErrorText: 'Документы разных компаний отправляются отдельно' } }]);
      // `toArray` turns a stream that completes without a value into an empty list, where
      // `firstValueFrom` would reject.
      expect(await lastValueFrom(create().sendDocuments([]).pipe(toArray()))).toEqual([]);
      const nobody = new DocumentDetailsRequestModel({ ids: [] });
      expect(await lastValueFrom(create().getDocumentByIds(nobody).pipe(toArray()))).toEqual([]);
      expect(sent).toEqual([]);
    });
  });

  it.each([
    [
      { errorCode: 0, errorText: 'Поздно' },
      { ErrorText: 'Поздно', ErrorCode: 0 },
    ],
    [
      { errorCode: -1, docModule: 'rozuvoz', docType: 'request_cancel', id: 5 },
      { Id: 5, DocType: 'request_cancel' },
    ],
  ])('reads the answer %j to a revocation', async (data, expected) => {
    answer = () => data;
    // The catch turns a thrown error into an ordinary value, so one expectation serves both rows:
    // code 0 ends in an error, code -1 in a document identity.
    const outcome = await firstValueFrom(create().cancelDocument(new DocumentCancelRequest())).catch((error: unknown) => error);
    expect(outcome).toMatchObject(expected);
  });

  describe('creates from the server’s data', () => {
    const printable = { complete: 'true', actions: ['print'] };

    it.each([
      ['a finished payment with its receipt', { docType: doc_platpor, ...printable }, ['print', 'show_receipt']],
      ['a currency purchase, which has none', { docType: doc_currbuy, ...printable }, ['print']],
      ['an unfinished payment', { docType: doc_platpor, actions: ['print'] }, ['print']],
      ['a document that allows nothing', { docType: doc_platpor, complete: 'true' }, []],
    ])('%s', (_, dto, actions) => {
      // The receipt action is in none of the server's lists. It is added afterwards, and an empty
      // list stays empty even for a finished payment, as the last row shows.
      expect(create().createDocumentFromDto(dto).Actions).toEqual(actions);
    });

    it('the model of its feature, of the library, or a plain one; the first factory for a type stays', () => {
      const service = create([new Factory([doc_platpor], 'first')]);
      // The 'late' factory overlaps with 'first' on `doc_platpor` and is therefore refused as a
      // whole. That is why `doc_service` gets an empty title below although 'late' offers it.
      service.concatDocumentFactory([new Factory([doc_platpor, doc_service], 'late'), new Factory([doc_platpor_curr], 'other')]);
      const make = (docType: string) => service.createDocumentFromDto({ docType, docModule: 'rozuvoz', id: 1 });

      expect([doc_platpor, doc_platpor_curr, doc_service].map((type) => make(type).Title)).toEqual(['first', 'other', '']);
      expect(make(doc_invoice)).toBeInstanceOf(DocumentInvoice);
      expect(make('from_the_future')).toMatchObject({ DocType: undefined, DocModule: 'rozuvoz', Id: 1 });
    });
  });

  it('waits until the user has read that rights are missing', () => {
    vi.useFakeTimers();
    const read = new Subject<boolean>();
    const shown: Question[] = [];
    // `take(1)` completes the stream after the answer, which produces the 'end' entry.
    const ask = (question: Question) => {
      shown.push(question);
      return read.pipe(take(1));
    };
    const heard: string[] = [];
    create([], { ask })
      .showModalErrrorSend()
      .subscribe({ next: () => heard.push('read'), complete: () => heard.push('end') });
    // Exactly the service's own delay: the question is open by now, but nothing may be heard until
    // `read` emits.
    vi.advanceTimersByTime(400);
    expect(shown).toMatchObject([{ title: 'Недостаточно прав', text: 'Не удается отправить один или более документов в банк', no: null }]);
    expect(heard).toEqual([]);

    read.next(true);
    expect(heard).toEqual(['read', 'end']);
    vi.useRealTimers();
  });
});
