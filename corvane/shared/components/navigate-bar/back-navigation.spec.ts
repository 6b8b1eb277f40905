/*
 * Tests what happens when the user leaves a page: the decisions of both navigation bars, the
 * history in `RoutingState` and the switching of the tab bar. The bars get mocks for history,
 * router and alerts, so only their own choices count. `RoutingState` itself runs for real, fed
 * with navigation events from a subject.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { AlertOptions, NavController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Subject } from 'rxjs';

import { Drafts } from 'corvane/core/application/back/drafts';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AlertController } from 'corvane/core/modals/alert-controller';
import { BottomTabsService } from './bottom-tabs.service';
import { NavbarMobileComponent } from './navbar-mobile.component';
import { NavbarComponent } from './navbar.component';
import { RoutingState } from 'corvane/core/application/back/routing-state';

describe.each([NavbarComponent, NavbarMobileComponent])('the way back of %o', (bar) => {
  const state = { toBack: vi.fn(), clearNowUrl: vi.fn(), StopRoutingState: true, RoutingUrlBack: '/x' as string | undefined };
  const router = { navigateByUrl: vi.fn(), events: NEVER, url: '' };
  let alerts: AlertOptions[];

  function create(inputs: object) {
    // The tests share `state` and `router`, so calls are cleared and the two fields that `reset`
    // overwrites get their values back. These differ from what `reset` sets, which shows whether a
    // bar has really left.
    vi.clearAllMocks();
    Object.assign(state, { StopRoutingState: true, RoutingUrlBack: '/x' });
    alerts = [];
    // Keeps the options instead of showing an alert, so that a test can press a button by calling
    // its handler.
    const alertController = { create: async (options: AlertOptions) => (alerts.push(options), { present: async () => {} }) };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: RoutingState, useValue: state },
        { provide: Router, useValue: router },
        { provide: AlertController, useValue: alertController },
      ],
    });
    const { componentInstance } = TestBed.createComponent<NavbarComponent | NavbarMobileComponent>(bar);
    Object.assign(componentInstance, inputs);
    const left = vi.fn();
    componentInstance.afterBack.subscribe(left);
    return { bar: componentInstance, left };
  }

  // An empty `urlBack` counts as none, so the bar leaves through the history and not through the
  // router.
  it('takes one step back when no address is given', () => {
    const { bar, left } = create({ urlBack: '' });
    bar.goBack();
    expect(state.toBack).toHaveBeenCalledOnce();
    expect(state).toMatchObject({ StopRoutingState: false, RoutingUrlBack: undefined });
    expect(left).toHaveBeenCalledOnce();
  });

  it('asks before it leaves a filled form and goes only when the user agrees', async () => {
    const { bar, left } = create({ urlBack: 'cabinet/other' });
    // Makes `hasInput` true, which leads `goBack` to the question instead of straight to `toBack`.
    vi.spyOn(TestBed.inject(Drafts), 'isShownFilled', 'get').mockReturnValue(true);
    bar.goBack();
    // `goBack` doesn't wait for the alert, so a microtask passes before the options are read.
    await Promise.resolve();
    const [leave, stay] = alerts[0].buttons as { role: string; handler?: () => void }[];
    expect([leave.role, stay.role]).toEqual(['confirm', 'cancel']);

    stay.handler?.();
    expect(left).not.toHaveBeenCalled();
    // Still true, so `reset` hasn't run and the user stays on the page.
    expect(state.StopRoutingState).toBe(true);

    leave.handler?.();
    expect(router.navigateByUrl).toHaveBeenCalledWith('cabinet/other', { replaceUrl: true });
    // With an address, the history takes no step back (0) and clears the current page once (1).
    expect([state.toBack.mock.calls.length, state.clearNowUrl.mock.calls.length]).toEqual([0, 1]);
    expect(left).toHaveBeenCalledOnce();
  });

  if (bar === NavbarComponent) {
    it('does nothing while it is disabled', () => {
      const { bar, left } = create({ isForm: true, disabledBack: true });
      bar.goBack();
      expect(alerts).toHaveLength(0);
      expect(left).not.toHaveBeenCalled();
    });
  }
});

describe('RoutingState', () => {
  function create() {
    const events = new Subject<NavigationEnd>();
    const visit = (url: string) => events.next(new NavigationEnd(1, url, url));
    const currentNavigation = vi.fn();
    // A step back ends in a navigation event, too, so it is reported as a visit and a test can
    // chain several steps.
    const navigateBack = vi.fn((url: string) => visit(url));
    const state = new RoutingState(
      { currentNavigation, events } as unknown as Router,
      { navigateBack } as unknown as NavController,
      new GlobalEventService(),
    );
    const goBack = () => {
      state.toBack();
      return navigateBack.mock.lastCall?.[0];
    };
    return { currentNavigation, state, visit, goBack };
  }

  it('goes back through the visited pages and never in a circle', () => {
    const { visit, goBack } = create();
    for (const url of ['/main', '/a', '/main', '/b', '/c']) visit(url);
    // The second visit to `/main` takes `/a` out of the way back, which leaves `/main`, `/b` and
    // `/c`. From `/main` there is no earlier page, so the third step goes to `/cabinet/main`.
    expect([goBack(), goBack(), goBack()]).toEqual(['/b', '/main', '/cabinet/main']);
  });

  it('forgets a page that was left by its own way back, but not one that only asks a question', () => {
    const { currentNavigation, state, visit, goBack } = create();
    for (const url of ['/main', '/card']) visit(url);
    // No navigation is under way after this callback, so it counts as a mere question and `/card`
    // stays in the history.
    state.leaveBy(() => undefined);
    visit('/limits');
    expect(goBack()).toBe('/card');
    // Now a navigation is under way after the callback, so `/card` is forgotten and the step back
    // from `/account` leads to `/main`.
    state.leaveBy(() => currentNavigation.mockReturnValue({ id: 1 }));
    visit('/account');
    // The second of two quick taps is kept from the page that has just appeared.
    expect(state.isReturn).toBe(true);
    expect(goBack()).toBe('/main');
  });

  it('leaves a page with tabs in one step', () => {
    const { state, visit, goBack } = create();
    for (const url of ['/payments', '/budget/nalog']) visit(url);
    // Visits add no steps of their own while this is true, so the way back from `/budget/enp`
    // passes over both other tabs.
    state.StopRoutingState = true;
    for (const url of ['/budget/tamozh', '/budget/enp']) visit(url);
    state.StopRoutingState = false;
    expect(goBack()).toBe('/payments');
  });

  it('skips pages that asked to be forgotten', () => {
    const { state, visit, goBack } = create();
    for (const url of ['/list', '/create', '/sign']) visit(url);
    // The two latest pages, `/create` and `/sign`, are forgotten, so the way back from `/success`
    // leads to `/list`.
    state.clearLastHistory(2);
    visit('/success');
    expect(goBack()).toBe('/list');
  });
});

describe('BottomTabsService', () => {
  it('shows a bar again that was hidden twice, and needs no bar', () => {
    // There is no bar in the document yet; the call must pass without an error.
    BottomTabsService.hideTabs();
    const bar = document.createElement('ion-tab-bar');
    document.body.append(bar);
    BottomTabsService.hideTabs();
    BottomTabsService.hideTabs();
    // A class list holds a name only once, so two calls leave one entry and a single `showTabs`
    // removes it.
    expect(bar.className).toBe('hide-tab');
    BottomTabsService.showTabs();
    expect(bar.className).toBe('');
    bar.remove();
  });
});
