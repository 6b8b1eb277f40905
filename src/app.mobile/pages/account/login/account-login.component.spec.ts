/*
 * Checks the log-in logic of AccountLoginComponent as a plain object, without its template. A
 * fresh component is built for each test from fakes whose defaults describe a log-in that
 * succeeds, and a test overrides just the answers it is about. Because the fakes answer
 * synchronously by default, enter() runs the whole chain before it returns and the expectations
 * can follow at once; drawing and a rejected navigation have to be awaited. Texts shown to the
 * user are gathered in notices, and navigate records where the page leads.
 */
import { HttpHeaders } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { map, NEVER, Observable, of, Subject, Subscription, throwError } from 'rxjs';

import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { AccountLoginComponent } from './account-login.component';

describe('AccountLoginComponent', () => {
  let user: Record<string, ReturnType<typeof vi.fn>>;
  let security: { SecureError: boolean; checkAuthorized: () => Observable<boolean> };
  let secondFactor: Subject<unknown>;
  let navigate: ReturnType<typeof vi.fn>;
  let notices: unknown[];
  let listening: Subscription;
  let login: AccountLoginComponent;

  const failure = (fields: Partial<ErrorModel>) => throwError(() => Object.assign(new ErrorModel(), fields));
  // companies(false, true) yields companies '0' and '1', of which just '1' needs approval.
  const companies = (...needApproval: boolean[]) => of(needApproval.map((needsApproval, Id) => ({ Id: String(Id), needsApproval })));
  const enter = (name: string, password: string) => {
    login.model.setFormValue('Login', name);
    login.model.setFormValue('Password', password);
    login.login();
  };

  beforeEach(() => {
    localStorage.clear();
    notices = [];
    // The stream is static and outlives a test. A subscription left open would push into the next
    // test's notices as well, and each text would be counted twice, so afterEach() ends it.
    listening = NotificationsService.onNotify.subscribe(({ text }) => notices.push(text));
    // authenticate answers when its gate does, so a gate that closes without a value stops the
    // log-in before checkAuth. The session numbers stand exactly at the limit, 5 of 5, which still
    // counts as room.
    user = {
      askForCompanies: vi.fn(),
      authenticate: vi.fn((_: unknown, gate: Observable<unknown>) => gate.pipe(map(() => true))),
      checkAuth: vi.fn(() => of({ passwordExpired: 'false' })),
      checkLogin: vi.fn(() => of(false)),
      getAllCompanies: vi.fn(() => companies(false, true)),
      changeCompany: vi.fn(() => of({})),
      enterOwnCompany: vi.fn(() => of({})),
      getEmployee: vi.fn(() => of({})),
      getSessionsSize: vi.fn(() => of({ maxLimit: '5', size: '5' })),
      giveUpLogIn: vi.fn(() => of(undefined)),
      logout: vi.fn(() => of(undefined)),
      refreshAuthorizedOptions: vi.fn(),
      setUserCredentials: vi.fn(() => of(undefined)),
    };
    security = { SecureError: false, checkAuthorized: () => of(false) };
    secondFactor = new Subject();
    navigate = vi.fn(() => Promise.resolve(true));
    const credentials = { set: () => of(undefined) };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: FeatureToggleService, useValue: { isAvailableService: () => of(true) } },
        { provide: IPlatformMobileService, useValue: { isMobile: () => false } },
        { provide: UserCredentialsService, useValue: credentials },
      ],
    });
    // The order is that of the constructor's parameters, and the cast switches off the type check,
    // so a parameter added or moved there must be added or moved here too. user stands twice
    // because two parameters take the same service.
    const services = [
      user,
      {},
      security,
      { startAdditionalAuth: () => secondFactor },
      {},
      {},
      user,
      { navigateByUrl: navigate },
      { goBackEvent: NEVER },
      credentials,
      { hasNewDesign: () => false, needAppReload: () => false },
    ] as unknown as ConstructorParameters<typeof AccountLoginComponent>;
    // The component's fields call inject(), which works only in an injection context. Angular
    // doesn't create the component here, so ngOnInit() doesn't run unless a test calls it.
    login = TestBed.runInInjectionContext(() => new AccountLoginComponent(...services));
  });

  afterEach(() => {
    listening.unsubscribe();
    login.ngOnDestroy();
  });

  it.each([
    ['demo', 'true'],
    ['ULTEST', 'false'],
  ])('leads %s into the cabinet and notes whether they have accounts: %s', (name, hasAccounts) => {
    enter(name, 'secret');
    expect(user['authenticate'].mock.calls[0][0]).toEqual({ login: name, password: 'secret', rememberMe: true });
    // A browser never signs in by itself, so it stores no password.
    expect(user['setUserCredentials'].mock.calls).toEqual([[{ login: name, password: undefined }]]);
    expect(user['changeCompany']).not.toHaveBeenCalled();
    expect(navigate.mock.calls[0][0]).toBe('/cabinet');
    expect(localStorage.getItem('hasAccounts')).toBe(hasAccounts);
  });

  it('sends nothing without a password, and nothing twice', () => {
    enter('demo', '');
    expect(user['authenticate']).not.toHaveBeenCalled();
    // An answer that never comes keeps the first attempt open, so the second login() returns at
    // isBusy.
    user['authenticate'].mockReturnValue(NEVER);
    enter('demo', 'secret');
    login.login();
    expect(user['authenticate']).toHaveBeenCalledOnce();
    expect([login.Loading, login.model.ControlsMap['Login'].Disabled]).toEqual([true, true]);
  });

  it('stops on a phone without a screen lock', () => {
    // The gate completes empty after _checkDevice() has led to the error page, so checkAuth is not
    // reached.
    security.SecureError = true;
    enter('demo', 'secret');
    expect(navigate.mock.calls).toEqual([['/secure-error']]);
    expect([user['checkAuth'].mock.calls.length, login.isBusy]).toEqual([0, false]);
  });

  it('asks whether the bank has room for another session only after the page has been drawn', async () => {
    login.ngOnInit();
    expect(user['getSessionsSize']).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(user['getSessionsSize']).toHaveBeenCalledOnce());
  });

  it('stops when the bank has no room for another session', () => {
    // One session over the limit: 5 >= 6 is false, the gate stays shut and the repeat timer
    // starts.
    user['getSessionsSize'].mockReturnValue(of({ maxLimit: '5', size: '6' }));
    enter('demo', 'secret');
    expect([user['checkAuth'].mock.calls.length, login.isBusy, login.loginAvailable]).toEqual([0, false, false]);
  });

  it('lets the user in when the server cannot tell how many sessions it has', () => {
    user['getSessionsSize'].mockReturnValue(failure({ StatusCode: 500 }));
    enter('demo', 'secret');
    expect(navigate).toHaveBeenCalledOnce();
  });

  it('lets the user in, within the time of a log-in, when the server does not answer how many sessions it has', () => {
    // Must come before enter(): the RxJS timeout takes its time from Date and setInterval when it
    // is subscribed to.
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval', 'setTimeout', 'clearTimeout'] });
    user['getSessionsSize'].mockReturnValue(NEVER);
    enter('demo', 'secret');
    expect(navigate).not.toHaveBeenCalled();
    // HttpRequestTimeout is in seconds. The wait for the session numbers, 10,000 ms, has to fit
    // into half of it, so this test fails if the timeout is set below 20.
    vi.advanceTimersByTime((CoreModuleOptions.Instance.CoreOptions.HttpRequestTimeout * 1000) / 2);
    vi.useRealTimers();
    expect(navigate).toHaveBeenCalledOnce();
  });

  it('waits for the second factor, and is ready again when the user gives it up', () => {
    user['authenticate'].mockReturnValue(failure({ StatusCode: 461 }));
    enter('demo', 'secret');
    expect([login.Loading, user['checkAuth'].mock.calls.length]).toEqual([true, 0]);
    // Completion without a value means given up: nothing reaches checkAuth, no error is shown, and
    // finalize() reports the login.
    secondFactor.complete();
    expect([login.Loading, notices, navigate.mock.calls]).toEqual([false, [], []]);
    expect(user['setUserCredentials']).not.toHaveBeenCalled();
    expect(user['giveUpLogIn'].mock.calls).toEqual([['demo']]);
  });

  // Attempts are named only for code 1010 with the header present. The 1011 row carries the same
  // header, so it shows that the header alone isn't enough.
  it.each<[string, Partial<ErrorModel>, string]>([
    [
      'the attempts left',
      { StatusCode: 401, ErrorCode: 1010, ErrorText: 'Неверно.', Headers: attempts('2') },
      'Неверно. Осталось попыток 2',
    ],
    ['no attempts where none are named', { StatusCode: 401, ErrorCode: 1010, ErrorText: 'Неверно.' }, 'Неверно.'],
    ['no attempts for another refusal', { StatusCode: 401, ErrorCode: 1011, ErrorText: 'Закрыто.', Headers: attempts('2') }, 'Закрыто.'],
    ['the bank’s words for a refusal without any', { StatusCode: 401 }, 'Неверный логин или пароль'],
    ['that it does not know', { StatusCode: 500 }, 'Неизвестная ошибка'],
  ])('says %s', (_, error, text) => {
    user['authenticate'].mockReturnValue(failure(error));
    enter('demo', 'secret');
    expect([notices, login.Loading, login.model.ControlsMap['Login'].Disabled]).toEqual([[text], false, false]);
  });

  it('refuses a user who has no company any more', () => {
    // The single company needs approval, which leaves none to work with: one notice, one logout
    // and no navigation.
    user['getAllCompanies'].mockReturnValue(companies(true));
    enter('demo', 'secret');
    expect([notices, user['logout'].mock.calls.length, navigate.mock.calls]).toEqual([['Нет действующих компаний'], 1, []]);
  });

  it('is ready again when the cabinet’s files don’t load', async () => {
    navigate.mockReturnValue(Promise.reject(new Error('chunk')));
    enter('demo', 'secret');
    await vi.waitFor(() => expect(notices).toHaveLength(1));
    expect(login.isBusy).toBe(false);
  });

  it('asks for a new login first when the bank wants one', () => {
    user['checkLogin'].mockReturnValue(of(true));
    enter('demo', 'secret');
    expect(navigate.mock.calls[0][0]).toBe('/account/login-setup');
  });

  // The text names no zone. The expected moments lie five hours earlier in UTC, 10:00 becoming
  // 05:00, so midnight at New Year falls into the old year. Empty text gives undefined.
  it.each([
    ['', undefined],
    ['2026-03-01 10:00:00', '2026-03-01T05:00:00.000Z'],
    ['2026-01-01 00:00:00', '2025-12-31T19:00:00.000Z'],
  ])('reads the server time "%s" as %s', (text, expected) => expect(login.parseUfaTime(text)?.toISOString()).toBe(expected));
});

/**
 * Puts the number where getLeftAttemptsValue() finds it: in a quoted leftAttempts parameter of the
 * www-authenticate header.
 */
function attempts(left: string): HttpHeaders {
  return new HttpHeaders({ 'www-authenticate': `HDigest realm="bank", leftAttempts="${left}"` });
}
