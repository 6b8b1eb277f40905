/*
 * Checks which headers the client-id and fingerprint interceptors send on, and when the timeout
 * interceptor ends a request that gets no answer. Each row sets one switch in the shared core
 * options and passes a fresh GET request through a single interceptor, without Angular's injector.
 */
import { HttpEvent, HttpEventType, HttpHeaders, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { concat, NEVER, Observable, of } from 'rxjs';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DataService } from 'corvane/core/storage/data.service';
import { ClientIdHeaderInterceptor } from './client-id-header.interceptor';
import { FingerprintInterceptor } from './fingerprint.interceptor';
import { TimeoutInterceptor } from 'corvane/other-front-ends/core/http-requests/interceptors/timeout.interceptor';

keepOptions(CoreModuleOptions.Instance);

const options = CoreModuleOptions.Instance.CoreOptions;
const request = (headers = {}) => new HttpRequest('GET', 'accounts', { headers: new HttpHeaders(headers) });

/**
 * Returns the headers that reach the next handler. The fake handler notes them and completes
 * without an event, so this works only while the interceptor calls it synchronously; otherwise the
 * empty initial headers come back.
 */
function sentHeaders(interceptor: HttpInterceptor, headers = {}): HttpHeaders {
  let sent = new HttpHeaders();
  const handle = (passed: HttpRequest<unknown>) => ((sent = passed.headers), of<HttpEvent<unknown>>());
  interceptor.intercept(request(headers), { handle }).subscribe();
  return sent;
}

describe('request headers', () => {
  it.each([
    ['the active company', true, '7', {}, '7'],
    ['the company that the caller named', true, '7', { clientId: '9' }, '9'],
    ['none without a company', true, '', {}, null],
    ['none unless switched on', false, '7', {}, null],
  ])('clientId: %s', (_, sendClientId, company, headers, expected) => {
    options.setOptions({ sendClientId });
    const data = { getPersonalKey: () => company } as DataService;
    expect(sentHeaders(new ClientIdHeaderInterceptor(data), headers).get('clientId')).toBe(expected);
  });

  it.each([
    [true, 'device', 'device'],
    [true, '', 'old'],
    [false, 'device', 'old'],
  ])('Fingerprint: switched on %s, visitor "%s"', (sendFingerprint, visitor, expected) => {
    options.setOptions({ sendFingerprint });
    // The request already carries `old`. That result therefore means the header was left alone, as
    // with an empty visitor id, while `device` means it was replaced.
    expect(sentHeaders(new FingerprintInterceptor(visitor), { Fingerprint: 'old' }).get('Fingerprint')).toBe(expected);
  });
});

describe('TimeoutInterceptor', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    // The options are shared, so a limit left here would reach later tests; 0 means no limit.
    options.setOptions({ httpRequestTimeout: 0 });
  });

  it.each([
    [10, undefined, 10],
    [10, '20', 20],
    [10, 'soon', 10],
    [10, '-5', Infinity],
    [0, undefined, Infinity],
  ])('limit %s, header %s: ends after %s seconds', (httpRequestTimeout, timeout, expected) => {
    options.setOptions({ httpRequestTimeout });
    // `Sent` comes at once and then nothing. A limit that took this event for the answer would
    // never fail here.
    const silent = concat(of<HttpEvent<unknown>>({ type: HttpEventType.Sent }), NEVER) as Observable<HttpEvent<unknown>>;
    const fail = vi.fn();
    new TimeoutInterceptor().intercept(request(timeout ? { timeout } : {}), { handle: () => silent }).subscribe({ error: fail });

    // For a limit of 10 nothing may fail at 9,999 ms, and exactly one error must come at 10,000
    // ms. `Infinity` is cut to 1,000 seconds, as the clock can't be moved without end, and then no
    // error may have come.
    vi.advanceTimersByTime(Math.min(expected, 1000) * 1000 - 1);
    expect(fail).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(fail).toHaveBeenCalledTimes(expected === Infinity ? 0 : 1);
  });
});
