/*
 * Tests the session service against a fake HTTP service that records each request and picks its
 * answer by address. A test swaps an entry of the answer table, calls the service, and then looks
 * at the recorded requests and at the spies of the user store. The CSRF token travels from the
 * headers of an answer through localStorage into the headers of later requests.
 */
import { HttpErrorResponse, HttpHeaders, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable, of, Subject, throwError } from 'rxjs';

import { csrfHeader } from 'corvane/app/session.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { hashHex } from 'corvane/core/utils/hash';
import { AUTHORIZED_REQUEST_OPTIONS } from '../authorized-request-options';
import { HTTP_SERVICE } from '../http-service';
import { ErrorModel } from '../models/error.model';
import { StatefullRequestService } from './statefull-request.service';

type Answer = (headers: HttpHeaders, body: unknown) => Observable<HttpResponse<unknown>>;

describe('StatefullRequestService', () => {
  const ivan = { login: 'ivan', password: 'пароль' };
  const session = new HttpHeaders({ [csrfHeader]: 'csrf-1' });
  const opened = () => of(new HttpResponse({ status: 200, headers: session }));

  let server: Record<string, Answer>;
  let requests: { url: string; headers: HttpHeaders; body: unknown; withCredentials?: boolean; contentType?: unknown }[];
  // The subject plays the store's report of an error, on which the service logs out.
  let store: { set: ReturnType<typeof vi.fn>; clear: ReturnType<typeof vi.fn>; errorEvent: Subject<void> };

  // A function, because injecting creates the service, and its constructor already needs the
  // providers that are set up before each test.
  const service = () => TestBed.inject(StatefullRequestService);

  beforeEach(() => {
    requests = [];
    server = { login: opened, logout: opened, accounts: opened };
    store = { set: vi.fn(() => of(undefined)), clear: vi.fn(() => of(undefined)), errorEvent: new Subject() };
    const request = (
      url: string,
      _method: string,
      body: unknown,
      headers = new HttpHeaders(),
      _type?: unknown,
      withCredentials?: boolean,
      contentType?: unknown,
    ) => {
      // Recorded at the call, before anyone subscribes to the answer.
      requests.push({ url, headers, body, withCredentials, contentType });
      // Looked up at each request, so a test can change an answer after the service has been
      // created.
      return server[url](headers, body);
    };
    // The Digest log-in sends with post. It is led into the same record, so the tests can count
    // all requests in one place.
    const post = (url: string, body: unknown, headers: HttpHeaders, withCredentials: boolean) =>
      request(url, 'POST', body, headers, '', withCredentials);
    TestBed.configureTestingModule({
      providers: [
        { provide: HTTP_SERVICE, useValue: { request, post } },
        { provide: UserCredentialsService, useValue: store },
        { provide: AUTHORIZED_REQUEST_OPTIONS, useValue: { loginEndpoint: 'login', logoutEndpoint: 'logout' } },
      ],
    });
  });

  it('logs in with Basic, stores the login without the password and proves its later requests', async () => {
    expect(await firstValueFrom(service().authenticateBasic(ivan))).toBe(true);
    // Nobody subscribes, yet the request is expected below: the service sends it at the call.
    service().get('accounts');

    // btoa of the UTF-8 bytes of "ivan:пароль"
    expect(requests[0].headers.get('Authorization')).toBe('Basic aXZhbjrQv9Cw0YDQvtC70Yw=');
    expect(requests[0].contentType).toBeUndefined();
    // The whole object is compared, so a password in it would fail the test.
    expect(store.set).toHaveBeenCalledWith({ login: 'ivan', demo: false }, true);
    expect(requests[1].headers.get(csrfHeader)).toBe('csrf-1');
    expect(requests[1].withCredentials).toBe(true);

    // The event removes the stored token, so the next request goes out without the header.
    TestBed.inject(GlobalEventService).unauthorizationEvent();
    service().get('accounts');
    expect(requests[2].headers.has(csrfHeader)).toBe(false);
  });

  it('keeps the token of a session that still needs a second factor', async () => {
    // The refusal brings the token in its headers. If it were dropped, the request with the second
    // factor would have no token to send.
    server['login'] = () => throwError(() => new HttpErrorResponse({ status: 461, headers: session }));
    await expect(firstValueFrom(service().authenticateBasic(ivan))).rejects.toMatchObject({ StatusCode: 461 });
    service().post('accounts');

    expect(requests[1].headers.get(csrfHeader)).toBe('csrf-1');
    expect(store.set).not.toHaveBeenCalled();
  });

  // The number is the count of requests that go out: 1 when the second log-in joins the first, 2
  // when it gets its own.
  it.each([
    ['the same', ivan, 1],
    ['another password', { ...ivan, password: 'other' }, 2],
    ['another login', { ...ivan, login: 'olga' }, 2],
  ])('joins a running log-in with %s credentials only', (_, second, expected) => {
    // A subject that doesn't emit keeps the first log-in running while the second one starts.
    server['login'] = () => new Subject();
    service().authenticateBasic(ivan);
    service().authenticateBasic(second);

    expect(requests).toHaveLength(expected);
  });

  describe('with Digest', () => {
    /** A server that checks the answer to its challenge as the standard says. */
    const strict: Answer = (headers) => {
      // Reads the header's fields into an object: nc=00000001, cnonce="ab" gives nc 00000001 and
      // cnonce ab.
      const given = Object.fromEntries(
        [...(headers.get('Authorization') ?? '').matchAll(/(\w+)="?([^",]+)/g)].map(([, name, value]) => [name, value]),
      );
      // The challenge below names sha256 and sends the salt in Base64, but the salt goes into the
      // hash decoded.
      const secret = hashHex('sha256', 'пароль{соль}');
      // The endpoint is given as login, yet it is hashed as /login, the path as the request line
      // names it.
      const [a1, a2] = [hashHex('md5', `ivan:bank:${secret}`), hashHex('md5', 'POST:/login')];
      const expected = hashHex('md5', `${a1}:n0nce:${given['nc']}:${given['cnonce']}:auth:${a2}`);
      // The first header has no response field, so the first request falls through to the
      // challenge. An answer made with a wrong password does the same.
      if (given['response'] === expected) return opened();
      const challenge = 'HDigest realm="bank", nonce="n0nce", qop="auth", hashAlg="sha256", salt="0YHQvtC70Yw="';
      return throwError(() => new HttpErrorResponse({ status: 401, headers: session.set('WWW-Authenticate', challenge) }));
    };
    beforeEach(() => {
      server['login'] = strict;
    });

    it('meets the challenge of the server', async () => {
      expect(await firstValueFrom(service().authenticateDigest(ivan))).toBe(true);
      // The first header is 23 characters long and so ends after the login. The 24th character of
      // the second is a comma, which shows that more fields follow.
      expect(requests.map(({ headers }) => headers.get('Authorization')?.slice(0, 24))).toEqual([
        'HDigest username="ivan"',
        'HDigest username="ivan",',
      ]);
      expect(store.set).toHaveBeenCalledWith({ login: 'ivan' }, true);
    });

    it('gives no hash to a refusal that asks for none', async () => {
      // No WWW-Authenticate header comes with this 401, so there is nothing to answer. The failure
      // is passed on as it came, which is why status is checked below and not StatusCode.
      server['login'] = () => throwError(() => new HttpErrorResponse({ status: 401 }));
      await expect(firstValueFrom(service().authenticateDigest(ivan))).rejects.toMatchObject({ status: 401 });
      expect(requests).toHaveLength(1);
    });

    it('fails with an ErrorModel when the password is wrong', async () => {
      // The server meets the wrong answer with a second challenge. That one isn't answered again
      // but becomes the error.
      const answer = firstValueFrom(service().authenticateDigest({ ...ivan, password: 'other' }));
      await expect(answer).rejects.toBeInstanceOf(ErrorModel);
      expect(store.set).not.toHaveBeenCalled();
    });
  });

  it('forgets the user only when the server has ended the session', async () => {
    await firstValueFrom(service().logoutInternal());
    expect(store.clear).toHaveBeenCalledOnce();

    server['logout'] = () => throwError(() => new HttpErrorResponse({ status: 500 }));
    await expect(firstValueFrom(service().logoutInternal())).rejects.toMatchObject({ StatusCode: 500 });
    // The count still includes the first log-out, so the failed one has added no call.
    expect(store.clear).toHaveBeenCalledOnce();
  });

  it('leaves once when the store of the user fails, even if it goes on failing', () => {
    vi.useFakeTimers();
    const left = vi.fn();
    // Creates the service, as otherwise nothing would listen to the store's errors.
    service();
    TestBed.inject(GlobalEventService).onUnauthorize().subscribe(left);
    // The store reports another error while it is being cleared. If the service listened at that
    // moment, each log-out would start the next.
    store.clear.mockImplementation(() => {
      store.errorEvent.next();
      return throwError(() => new Error('store'));
    });
    store.errorEvent.next();
    // The log-out waits 500 ms after the error, so nothing may have happened at 499. The 5000 ms
    // that follow would leave room for about ten more rounds if it repeated itself.
    vi.advanceTimersByTime(499);
    expect(left).not.toHaveBeenCalled();
    vi.advanceTimersByTime(5000);
    vi.useRealTimers();

    expect(left).toHaveBeenCalledOnce();
    expect(requests).toHaveLength(1);
  });
});
