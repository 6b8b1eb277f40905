import { HttpErrorResponse, HttpHeaders, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable, Subject, throwError } from 'rxjs';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { AnonymusRequestService } from './anonymus-request.service';
import { HttpErrorHandlerService } from './http-error-handler.service';
import { HTTP_SERVICE } from './http-service';
import { ContentType } from './models/content-type';
import { ErrorModel } from './models/error.model';
import { RequestOptionsArgs } from './models/request-options-args';
import { ResponseModel } from './models/response.model';
import { HTTP_REQUEST_CONTAINER } from './running-task-container';

keepOptions(CoreModuleOptions.Instance);

describe('a request service', () => {
  /** Every request that reached the transport; a test answers it when it likes. */
  let sent: { url: string; body: unknown; headers: HttpHeaders; answer: Subject<HttpResponse<unknown>>; isOpen: () => boolean }[];
  const handler: { handle?: HttpErrorHandlerService['handleError'] } = {};

  const request = () => TestBed.inject(AnonymusRequestService);
  const ok = (body: unknown, headers = {}) => new HttpResponse({ status: 200, body, headers: new HttpHeaders(headers) });

  /** What a caller hears, in order. */
  function listen(answer: Observable<ResponseModel>): unknown[] {
    const heard: unknown[] = [];
    answer.subscribe({ next: ({ Data }) => heard.push(Data), error: (error) => heard.push(error), complete: () => heard.push('end') });
    return heard;
  }

  beforeEach(() => {
    sent = [];
    handler.handle = undefined;
    const transport = {
      request: (url: string, _method: string, body: unknown, headers: HttpHeaders) =>
        new Observable((caller) => {
          const answer = new Subject<HttpResponse<unknown>>();
          sent.push({ url, body, headers, answer, isOpen: () => answer.observed });
          return answer.subscribe(caller);
        }),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: HTTP_SERVICE, useValue: transport },
        {
          provide: HttpErrorHandlerService,
          useValue: {
            handleError: (...failure: Parameters<HttpErrorHandlerService['handleError']>) =>
              handler.handle?.(...failure) ?? throwError(() => failure[0]),
          },
        },
      ],
    });
  });

  const file = (name: string) => ({ file: new File([name], name) });
  const ofCompany = (clientId: string) => ({ headers: new HttpHeaders({ clientId }) });

  it.each<[string, number, RequestOptionsArgs, RequestOptionsArgs]>([
    ['the same parameters', 1, { params: { sum: 1 } }, { params: { sum: 1 } }],
    ['other parameters', 2, { params: { sum: 1 } }, { params: { sum: 2 } }],
    ['other parameters under one token', 1, { params: { sum: 1 }, token: 'fee' }, { params: { sum: 2 }, token: 'fee' }],
    ['other tokens', 2, { token: 'fee' }, { token: 'rate' }],
    ['the same body', 1, { data: { sum: 1 } }, { data: { sum: 1 } }],
    ['another body', 2, { data: { sum: 1 } }, { data: { sum: 2 } }],
    ['another file, which looks the same as JSON', 2, { data: file('a') }, { data: file('b') }],
    ['another company', 2, ofCompany('A'), ofCompany('B')],
    ['another company under one token', 2, { ...ofCompany('A'), token: 'fee' }, { ...ofCompany('B'), token: 'fee' }],
  ])('sends equal requests once: the second has %s (%i sent)', (_, expected, first, second) => {
    for (const { data, ...options } of [first, second]) request().postLocked('commission', data, options);

    expect(sent).toHaveLength(expected);
  });

  it('doesn’t answer a request with data of the company that was active before', () => {
    TestBed.inject(DataService).changePersonalKey('A');
    const ofA = listen(request().getLocked('accounts'));
    TestBed.inject(DataService).changePersonalKey('B');
    const ofB = listen(request().getLocked('accounts'));
    sent[0].answer.next(ok('accounts of A'));

    expect(ofA).toEqual(['accounts of A', 'end']);
    expect(ofB).toEqual([]);
  });

  it('doesn’t mix up a deletion and a read of the same address', () => {
    request().getLocked('template/1');
    request().deleteLocked('template/1');

    expect(sent).toHaveLength(2);
  });

  describe.each<[string, () => Observable<ResponseModel>]>([
    ['a read', () => request().getLocked('templates')],
    ['a read with its question in the body', () => request().queryLocked('templates', { page: 0 })],
  ])('%s', (_kind, read) => {
    it.each<[string, () => void]>([
      ['a write', () => [request().post('template/1'), sent.at(-1)!.answer.next(ok({}))]],
      ['changed data', () => TestBed.inject(DataService).resetCache({ type: CacheTypes.Personal, key: 'TEMPLATES' })],
    ])('doesn’t join a read from before %s', (_, change) => {
      const before = listen(read());
      const joined = listen(read());
      change();
      const after = listen(read());
      sent[0].answer.next(ok('old'));
      expect([before, joined, after]).toEqual([['old', 'end'], ['old', 'end'], []]);
      sent.at(-1)!.answer.next(ok('new'));
      expect(after).toEqual(['new', 'end']);
    });
  });

  it('sends at once, goes on when a caller leaves and keeps the outcome for late callers', () => {
    const answer = request().getLocked('accounts');
    answer.subscribe().unsubscribe();
    expect(sent[0].isOpen()).toBe(true);
    sent[0].answer.next(ok([1]));

    expect(listen(answer)).toEqual([[1], 'end']);
    request().getLocked('accounts');
    expect(sent).toHaveLength(2);
  });

  it('gives no answers after unsub, and sends the next call as a new request', async () => {
    const cache = TestBed.inject(DataService);
    const read = () => cache.runCached({ type: CacheTypes.Personal, key: 'ACCOUNTS' }, () => request().getLocked('accounts'));
    const stopped = listen(read() as Observable<ResponseModel>);
    request().unsub();

    expect(sent[0].isOpen()).toBe(false);
    expect(stopped).toEqual([]);
    expect(TestBed.inject(HTTP_REQUEST_CONTAINER).Counter.Value).toBe(0);

    const fresh = listen(read() as Observable<ResponseModel>);
    sent[1].answer.next(ok('fresh'));
    expect(fresh).toEqual(['fresh', 'end']);
  });

  it('keeps the new request when an old one with the same token ends late', () => {
    const container = TestBed.inject(HTTP_REQUEST_CONTAINER);
    const [early, late] = [new Subject(), new Subject()];
    container.run(() => early, 'token');
    container.removeAll();
    const successor = container.run(() => late, 'token');
    early.next('too late');

    expect(container.get('token')).toBe(successor);
  });

  const unavailable = 'Сервис временно недоступен. Попробуйте позже';
  const lost = 'Банк не ответил. Проверьте подключение к интернету и повторите';
  it.each([
    [
      'an error body',
      { status: 400, error: { errorCode: '12', errorText: 'Нет средств' } },
      { ErrorCode: 12, ErrorText: 'Нет средств', StatusCode: 400 },
    ],
    ['a page', { status: 444, error: '<html>' }, { StatusCode: 444, Data: '<html>' }],
    ['a gateway’s page', { status: 502, error: '<html>' }, { ErrorText: unavailable, StatusCode: 502, Data: '<html>' }],
    ['a lost connection', { status: 0, error: new Event('error') }, { ErrorText: lost }],
  ])('fails with an ErrorModel: %s', async (_, failure, expected) => {
    const answer = firstValueFrom(request().get('accounts'));
    sent[0].answer.error(new HttpErrorResponse(failure));

    const error = await answer.catch((reason) => reason);
    expect(error).toBeInstanceOf(ErrorModel);
    const { ErrorCode, ErrorText, StatusCode, Data } = error;
    expect({ ErrorCode, ErrorText, StatusCode, Data }).toEqual(expected);
  });

  it('lets the error handler repeat the request', () => {
    handler.handle = (error, rerun) => (error.StatusCode === 401 ? rerun() : throwError(() => error));
    const heard = listen(request().get('accounts'));
    sent[0].answer.error(new HttpErrorResponse({ status: 401 }));
    sent[1].answer.next(ok('second try'));

    expect(heard).toEqual(['second try', 'end']);
  });

  describe('with a limit of 10 seconds', () => {
    beforeEach(() => {
      vi.useFakeTimers();
      CoreModuleOptions.Instance.CoreOptions.setOptions({ httpRequestTimeout: 10 });
    });
    afterEach(() => {
      vi.useRealTimers();
      CoreModuleOptions.Instance.CoreOptions.setOptions({ httpRequestTimeout: 0 });
    });

    it.each([
      [undefined, 10],
      ['30', 30],
      ['soon', 10],
      ['0', 10],
      ['-5', 10],
    ])('waits for an answer: header %s, %i seconds', (timeout, seconds) => {
      const heard = listen(request().get('accounts', { headers: new HttpHeaders(timeout ? { timeout } : {}) }));
      vi.advanceTimersByTime(seconds * 1000 - 1);
      expect(heard).toEqual([]);
      vi.advanceTimersByTime(1);
      expect(heard).toEqual([expect.any(ErrorModel)]);
    });

    it.each<[string, RequestOptionsArgs]>([
      ['that is sent', { contentType: ContentType.MultipartFormData }],
      ['that is fetched', { responseType: 'blob' }],
    ])('gives a slow connection the time for a file %s', (_, options) => {
      const heard = listen(request().post('files', file('contract'), options));
      vi.advanceTimersByTime(9 * 60_000);
      expect(heard).toEqual([]);
      vi.advanceTimersByTime(60_000);
      expect(heard).toEqual([expect.any(ErrorModel)]);
    });
  });

  it.each([
    ['text/xml; charset=utf-8', '<a><b>1</b><b>2</b><c d="3"/></a>', { a: { b: ['1', '2'], c: { '@d': '3' } } }],
    ['application/xml', '<a>1</a>', '<a>1</a>'],
    ['text/xml', '<a>', expect.any(ErrorModel)],
  ])('reads an answer of type %s: %s', async (type, body, expected) => {
    const heard = listen(request().get('rates'));
    sent[0].answer.next(ok(body, { 'content-type': type }));

    expect(heard[0]).toEqual(expected);
  });

  it('sends parameters, body and headers as the server reads them', () => {
    request().post(
      'order?draft=1',
      { a: 'я&', list: [1, 2], none: undefined },
      { params: { q: 'а б', empty: '', none: null }, contentType: ContentType.FormUrlEncoded },
    );

    expect(sent[0].url).toBe('order?draft=1&q=%D0%B0%20%D0%B1&empty=');
    expect(sent[0].body).toBe('a=%D1%8F%26&list=1&list=2');
    expect(sent[0].headers.get('Cache-Control')).toBe('no-cache');
  });
});
