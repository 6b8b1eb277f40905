/*
 * Runs the back service inside Angular's test bed, with the router's navigation and the alerts
 * replaced by recorders. A test feeds it visited addresses through `visit`, triggers "back", and
 * then reads which questions were put in `asked` and which addresses reached `navigate`. The
 * replaced router never changes the page, so a visit has to be played before the step that depends
 * on it. Questions are answered by calling the handlers of the recorded buttons.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, NavigationStart, provideRouter, Router } from '@angular/router';
import type { AlertOptions } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { GoBackService } from './go-back.service';

/**
 * The texts are also the translation keys: with no translations loaded, `instant` returns the key,
 * so the alert carries these very words.
 */
const toApp = 'Вы уверены, что хотите закрыть приложение?';
const toLoss = 'После закрытия страницы введенные ранее данные не сохранятся';

describe('"back"', () => {
  let back: GoBackService;
  let navigate: ReturnType<typeof vi.fn>;
  let asked: AlertOptions[];
  // The router event goes first, because `manageRoute` expects the visit to be recorded in the
  // history by then.
  const visit = (route: string) => {
    (TestBed.inject(Router).events as Subject<unknown>).next(new NavigationEnd(1, route, route));
    back.manageRoute(route);
  };
  const answer = (role: string) => {
    const button = asked[0].buttons?.find((choice) => typeof choice === 'object' && choice.role === role);
    if (typeof button === 'object') void button.handler?.(undefined);
  };

  beforeEach(() => {
    asked = [];
    // A question counts once it is presented, not when it is created.
    const alerts = { create: async (options: AlertOptions) => ({ present: async () => void asked.push(options) }) };
    TestBed.configureTestingModule({
      providers: [provideRouter([]), provideTranslateService(), { provide: AlertController, useValue: alerts }],
    });
    back = TestBed.inject(GoBackService);
    navigate = vi.fn().mockResolvedValue(true);
    // The service looks the method up on the shared router at each call, so replacing it after the
    // service was built still works.
    TestBed.inject(Router).navigateByUrl = navigate as Router['navigateByUrl'];
  });

  // The payment address also contains `payment-order`, a detail mark. Payment forms are tested
  // first, so it leads to `/cabinet/payments` and not to the page before.
  it.each([
    ['asks on the main page', ['/cabinet/main'], toApp, '/pincode/login'],
    ['leads from a tab to the main page', ['/cabinet/main', '/cabinet/documents'], undefined, '/cabinet/main'],
    ['asks on a payment form', ['/cabinet/main', '/cabinet/operations/payment-order-rub/ul?id=1'], toLoss, '/cabinet/payments'],
    ['asks on a detail page', ['/cabinet/contragents', '/cabinet/contragents/create'], toLoss, '/cabinet/contragents'],
    ['leads one page back', ['/cabinet/main', '/cabinet/account/1', '/cabinet/account/1/requisites'], undefined, '/cabinet/account/1'],
    ['leads from a page opened by its address to the main page', ['/cabinet/account/1'], undefined, '/cabinet/main'],
    [
      'never runs in a circle',
      ['/cabinet/main', '/cabinet/mail/list', '/cabinet/mail/inbox/1', '/cabinet/mail/list'],
      undefined,
      '/cabinet/main',
    ],
  ])('%s', async (_, routes, question, target) => {
    for (const route of routes) visit(route);
    back.handleEvent();
    // The alert is created asynchronously, hence the wait. The sum of 1 means either a question or
    // a navigation, never both.
    await vi.waitFor(() => expect(asked.length + navigate.mock.calls.length).toBe(1));
    expect(asked[0]?.message).toBe(question);
    if (question) {
      answer('cancel');
      expect(navigate).not.toHaveBeenCalled();
      answer('confirm');
    }
    expect(String(navigate.mock.lastCall?.[0])).toBe(target);
  });

  it.each([
    ['/cabinet/account/1', false, true],
    ['/cabinet/account/1/limits', false, false],
    // A tab was tapped.
    ['/cabinet/documents', false, false],
    // A form was left.
    ['/cabinet/documents', true, true],
  ])('catches the second of two quick taps on the way to %s (replacing the page: %s): %s', (next, replaceUrl, isTaken) => {
    // The shields of earlier tests disappear by themselves, but too late.
    for (const shield of document.querySelectorAll('.tap-shield')) shield.remove();
    for (const route of ['/cabinet/documents', '/cabinet/account/1', '/cabinet/account/1/requisites']) visit(route);
    // Set after the three opening visits, so `replaceUrl` bears on the last one alone.
    Object.defineProperty(TestBed.inject(Router), 'lastSuccessfulNavigation', { value: () => ({ extras: { replaceUrl } }) });
    visit(next);
    expect(document.querySelector('.tap-shield') !== null).toBe(isTaken);
  });

  it('leads one page back for two quick presses of the phone’s button', () => {
    for (const route of ['/cabinet/main', '/cabinet/account/1', '/cabinet/account/1/requisites']) visit(route);
    back.handleEvent();
    // The replaced router finishes nothing, so the first press is shown as still under way, with
    // the extras it was given. The second press stops at its `replaceUrl`.
    Object.defineProperty(TestBed.inject(Router), 'currentNavigation', { value: () => ({ extras: navigate.mock.lastCall?.[1] }) });
    back.handleEvent();
    expect(navigate.mock.calls.map(([route, extras]) => [String(route), extras])).toEqual([['/cabinet/account/1', { replaceUrl: true }]]);
  });

  it('asks once for two quick taps', async () => {
    for (const route of ['/cabinet/contragents', '/cabinet/contragents/create']) visit(route);
    // The first call marks a question as open before it first waits, so the second resolves to
    // false without creating an alert.
    const answers = [back.showLostDataAlertByPromise(), back.showLostDataAlertByPromise()];
    await vi.waitFor(() => expect(asked).toHaveLength(1));
    expect(await answers[1]).toBe(false);
    answer('confirm');
    expect(await answers[0]).toBe(true);
    expect(asked).toHaveLength(1);
  });

  it('to the PIN takes away the confirmation by PIN', async () => {
    const confirmed: boolean[] = [];
    TestBed.inject(GlobalEventService)
      .onPinAuthorized()
      .subscribe((flag) => confirmed.push(flag));
    // This promise ends when the question is shown, not when it is answered.
    await back.showExitToPinAlert();
    answer('confirm');
    expect(confirmed).toEqual([false]);
  });

  it('is handled by the page that listens, until the app leaves the cabinet for another page that listens', () => {
    const [list, login] = [vi.fn(), vi.fn()];
    visit('/cabinet/documents');
    back.goBackEvent.subscribe(list);
    back.handleEvent();
    expect(list).toHaveBeenCalledTimes(1);

    // Raises the navigation count from 0 to 1 before `login` subscribes. On leaving the cabinet,
    // listeners with a count below 1 are completed, so `list` goes and `login` stays.
    (TestBed.inject(Router).events as Subject<unknown>).next(new NavigationStart(1, '/account/login'));
    back.goBackEvent.subscribe(login);
    visit('/account/login');
    back.handleEvent();
    expect([list, login].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
    expect(navigate).not.toHaveBeenCalled();
  });

  it('stays off until all who have switched it off switch it on again', () => {
    const [pin, toast] = [{}, {}];
    visit('/cabinet/documents');
    back.disableGoingBack(pin);
    back.disableGoingBack(toast);
    back.enableGoingBack(toast);
    // Holders are kept as a set, so the repeated call changes nothing. A plain counter would reach
    // zero here and free "back" while `pin` still holds it.
    back.enableGoingBack(toast);
    back.handleEvent();
    expect(navigate).not.toHaveBeenCalled();
    back.enableGoingBack(pin);
    back.handleEvent();
    expect(navigate).toHaveBeenCalledTimes(1);
  });

  // All three limits are strict: the start must be below 30, the end above 100 and the drift below
  // 50. The last three rows break one each, two of them exactly at the limit.
  it.each([
    [20, 150, 30, true],
    [40, 150, 0, false],
    [20, 100, 0, false],
    [20, 150, 50, false],
  ])('by a finger from %i to %i with a drift of %i: %s', (from, to, drift, works) => {
    const touch = (type: string, clientX: number, clientY: number) =>
      window.dispatchEvent(Object.assign(new Event(type), { changedTouches: [{ clientX, clientY }] }));
    // The window keeps the listeners of earlier rows, but those call their own service and its own
    // `navigate`, so this count isn't affected.
    back.initSwipeListenters();
    visit('/cabinet/documents');
    touch('touchstart', from, 200);
    touch('touchend', to, 200 + drift);
    expect(navigate).toHaveBeenCalledTimes(works ? 1 : 0);
  });
});
