/*
 * Runs the real cache, request service, transport and interceptors against Angular's fake server
 * and interrupts a read halfway: by a change of company, a log-out, a lost connection or a
 * time-out. A page opened by the test reads through the cache and reads again at each change. The
 * tests then check what it shows, what is stored and which requests go out. Time is faked, so
 * nothing that waits for a timer happens until a test moves the clock.
 */
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptors, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { catchError, map, merge, NEVER, Observable, of, switchMap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { HttpPlatformDynamicV2 } from 'corvane/mobile-native/services/http-platform-dynamic-v2.service';
import { AUTHORIZED_REQUEST_OPTIONS } from './authorized-request-options';
import { HTTP_SERVICE } from './http-service';
import { afterFingerprint } from './interceptors/after-fingerprint';
import { ClientIdHeaderInterceptor } from './interceptors/client-id-header.interceptor';
import { FingerprintService } from './interceptors/fingerprint.service';
import { StatefullRequestService } from './session/statefull-request.service';

keepOptions(CoreModuleOptions.Instance);

const accounts = { type: CacheTypes.Personal, key: 'ACCOUNTS' };
const noConnection = 'Нет связи';

/** The services work together here as in the application. The server answers when the test says so. */
describe('a read that is interrupted', () => {
  let cache: DataService;
  let bank: StatefullRequestService;
  let server: HttpTestingController;
  let learnDevice: () => void;

  // The request is passed as a function, so that the cache can answer without asking the bank.
  // Only `Data` is stored, not the whole answer.
  const read = (): Observable<unknown> => cache.runCached(accounts, () => bank.getLocked('accounts').pipe(map(({ Data }) => Data)));

  /** A page reads when it opens and again at every change, and shows the newest answer. */
  function openPage(): { shown?: unknown; close: () => void } {
    const page: { shown?: unknown; close: () => void } = { close: () => page$.unsubscribe() };
    const first = read();
    // `switchMap` leaves the older read as soon as a newer one starts, so a late answer can't
    // replace a newer one on the page. `catchError` sits on the inner stream: on the outer one,
    // the first failure would end the page's listening to changes.
    const page$ = merge(of(first), cache.onDataChange(accounts.key).pipe(map(read)))
      .pipe(switchMap((answer) => answer.pipe(catchError(() => of(noConnection)))))
      .subscribe((data) => (page.shown = data));
    return page;
  }

  /** The one request that is waiting for its answer. */
  const nextRequest = (path = 'accounts') => server.expectOne(path);
  const companyOf = ({ request }: TestRequest) => request.headers.get('clientId');

  function switchTo(company: string): void {
    cache.changePersonalKey(company);
    // Lets everything that is delayed by up to 100 ms happen, so that the page's new read has gone
    // out when the test looks for it.
    vi.advanceTimersByTime(100);
  }

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // The promise's `resolve` is handed out, so a test decides when the device is known. Tests
    // that never call `learnDevice` still expect their requests at once.
    const device = new Promise<void>((resolve) => (learnDevice = resolve));
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([afterFingerprint]), withInterceptorsFromDi()),
        provideHttpClientTesting(),
        { provide: HTTP_INTERCEPTORS, useClass: ClientIdHeaderInterceptor, multi: true },
        { provide: HTTP_SERVICE, useClass: HttpPlatformDynamicV2 },
        { provide: FingerprintService, useValue: { init: () => device } },
        { provide: UserCredentialsService, useValue: { clear: () => of(undefined), errorEvent: NEVER } },
        { provide: AUTHORIZED_REQUEST_OPTIONS, useValue: { logoutEndpoint: 'logout' } },
      ],
    });
    cache = TestBed.inject(DataService);
    bank = TestBed.inject(StatefullRequestService);
    server = TestBed.inject(HttpTestingController);
  });

  afterEach(() => vi.useRealTimers());

  it('by a switch of the company shows and stores each company’s own data', () => {
    switchTo('A');
    const page = openPage();
    const ofA = nextRequest();
    switchTo('B');
    const ofB = nextRequest();
    expect([companyOf(ofA), companyOf(ofB)]).toEqual(['A', 'B']);

    // The answers come in reverse order. Flushing a cancelled request throws, so the read for A
    // must go on although the page has left it, and its late answer must not be shown under B.
    ofB.flush('accounts of B');
    ofA.flush('accounts of A');
    expect(page.shown).toBe('accounts of B');

    for (const company of ['A', 'B']) {
      switchTo(company);
      expect(page.shown).toBe(`accounts of ${company}`);
    }
    // Both companies were shown from the cache: going back to A and B has sent no further request.
    server.expectNone('accounts');
  });

  it('by a switch before it is sent still names its own company', async () => {
    CoreModuleOptions.Instance.CoreOptions.setOptions({ sendFingerprint: true });
    switchTo('A');
    // Nobody subscribes to the result, so the cache has to start the read by itself. The request
    // then waits for the device while the company changes from A to B.
    read();
    switchTo('B');
    learnDevice();
    // What waits for the promise runs in microtasks, which only the asynchronous form lets
    // through, even for 0 ms.
    await vi.advanceTimersByTimeAsync(0);

    expect(companyOf(nextRequest())).toBe('A');
  });

  it.each<[string, () => void]>([
    ['the user', () => bank.logoutInternal().subscribe(() => TestBed.inject(GlobalEventService).unauthorizationEvent())],
    ['another window', () => TestBed.inject(GlobalEventService).unauthorizationEvent()],
  ])('by a log-out of %s doesn’t answer the next user', (_, logOut) => {
    const page = openPage();
    const former = nextRequest();
    logOut();
    // Unlike `expectOne`, `match` accepts that there is no such request, as when the log-out comes
    // from another window.
    server.match('logout').forEach((request) => request.flush('{}'));
    page.close();

    const nextPage = openPage();
    const next = nextRequest();
    // A log-out may cancel the former read or let it run on, and both are fine. If it still runs,
    // its answer comes while the next user waits, and must reach neither their page nor the cache.
    if (!former.cancelled) former.flush('accounts of Ivan');
    expect(nextPage.shown).toBeUndefined();
    next.flush('accounts of Olga');
    expect([nextPage.shown, cache.getCached(accounts.type, accounts.key)]).toEqual(['accounts of Olga', 'accounts of Olga']);
  });

  it.each<[string, (request: TestRequest) => void]>([
    ['a lost connection', (request) => request.error(new ProgressEvent('error'))],
    ['a time-out', () => vi.advanceTimersByTime(CoreModuleOptions.Instance.CoreOptions.HttpRequestTimeout * 1000)],
  ])('by %s reports it, stores nothing and succeeds the next time', (_, interrupt) => {
    const page = openPage();
    // `nextRequest()` runs first, so the request is known to be out. The time-out row then ignores
    // it and moves the clock by the limit, turned from seconds into milliseconds.
    interrupt(nextRequest());
    expect(page.shown).toBe(noConnection);

    // The page is still open and must read again. A new request proves that the failure wasn't
    // stored as an answer.
    cache.dataChange(accounts.key);
    vi.advanceTimersByTime(100);
    nextRequest().flush('accounts');
    expect(page.shown).toBe('accounts');
  });
});
