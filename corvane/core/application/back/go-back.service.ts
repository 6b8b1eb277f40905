import { Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { filter, Observable, Subscriber } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AlertController } from 'corvane/core/modals/alert-controller';
import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { BrowserSteps } from './browser-steps';
import { Drafts } from './drafts';
import { GoBackEventBaseService } from './go-back-event-base.service';
import { askToLeave, lostData } from './leave-question';
import { OpenBars } from './open-bars';
import { RoutingState } from './routing-state';

const cabinet = '/cabinet';
const mainPage = '/cabinet/main';
const rootRoutes = ['/documents', '/payments', '/chat-and-mail', '/other'];
const paymentFormRoutes = [
  'payment-order-rub',
  'payment-order-budget/nalog',
  'payment-order-budget/tamozh',
  'payment-order-curr',
  'my-accounts',
];
const detailRoutes = ['beneficiaryId', 'repeat', 'update', 'create', 'payment-order'];

/** Above the kit's page stack, below its own alerts and sheets. */
const hardwarePriority = 10;

interface PageListener {
  observer: Subscriber<void>;
  /** The navigation during which the page started to listen. */
  navigation: number;
}

/**
 * Decides what "back" does, by the phone's button, by a swipe from the left edge and in the browser. It closes what lies over the page;
 * otherwise it does what the page has taken over; otherwise it presses the arrow on the screen. The lists of addresses are for pages
 * without an arrow.
 */
@Injectable({ providedIn: 'root' })
export class GoBackService extends GoBackEventBaseService {
  readonly minSwipeXCoords = { start: 30, end: 100 };
  readonly maxYDiff = 50;

  readonly goBackEvent = new Observable<void>((observer) => {
    const listener: PageListener = { observer, navigation: this._navigation };
    this._listeners = [...this._listeners, listener];
    return () => (this._listeners = this._listeners.filter((other) => other !== listener));
  });

  private _listeners: PageListener[] = [];
  private _navigation = 0;
  private _currentRoute = '';
  /** The navigation that had opened the page on which the user switched the company. */
  private _switchPage = 0;
  private _touchStart = { x: 0, y: 0 };
  private _swipeListens = false;
  /** Those who have switched "back" off. */
  private readonly _holders = new Set<unknown>();

  constructor(
    platform: Platform,
    private readonly _router: Router,
    private readonly _alertController: AlertController,
    private readonly _globalEvents: GlobalEventService,
    private readonly _layers: OpenLayersService,
    private readonly _translate: TranslateService,
    private readonly _forms: OpenBars,
    private readonly _browserSteps: BrowserSteps,
    private readonly _drafts: Drafts,
    private readonly _visited: RoutingState,
  ) {
    super();
    platform.backButton.subscribeWithPriority(hardwarePriority, () => this.handleEvent());
    _router.events.pipe(filter((event) => event instanceof NavigationStart)).subscribe((event) => {
      this._navigation++;
      // On a slow phone the second of two quick taps comes before the page has changed, and would leave the one before it as well.
      if (this.isCabinetRoute() && _router.currentNavigation()?.extras.replaceUrl) this._layers.shield();
      if (event.navigationTrigger === 'popstate' && this._takesOver(event)) return;
      if (this._leadsBehindSwitch(event)) void this._router.navigateByUrl(mainPage, { replaceUrl: true });
    });
    _globalEvents.onCompanyChange().subscribe(() => (this._switchPage = _router.lastSuccessfulNavigation()?.id ?? 0));
  }

  initSwipeListenters(): void {
    if (this._swipeListens) return;
    this._swipeListens = true;
    window.addEventListener('touchstart', ({ changedTouches: [touch] }) => (this._touchStart = { x: touch.clientX, y: touch.clientY }), {
      passive: true,
    });
    window.addEventListener('touchend', ({ changedTouches: [touch] }) => {
      const { x, y } = this._touchStart;
      const { start, end } = this.minSwipeXCoords;
      if (x < start && touch.clientX > end && Math.abs(touch.clientY - y) < this.maxYDiff) this.handleEvent();
    });
  }

  /** Called after each navigation, which `RoutingState` has recorded by then. */
  manageRoute(route: string): void {
    const wasInCabinet = this.isCabinetRoute();
    this._currentRoute = route;
    const isInCabinet = this.isCabinetRoute();
    if (isInCabinet !== wasInCabinet) this._visited.beginAnew();
    // The second of two quick taps on "back" or "Закрыть" would hit the page that has just appeared. A tapped tab needs no such pause.
    const isLeft = wasInCabinet && !!this._router.lastSuccessfulNavigation()?.extras.replaceUrl;
    const isReturn = this._visited.isReturn && !this.isMainPage() && !this.isRootRoute();
    if (isInCabinet && (isLeft || isReturn)) this._layers.shield();
    // The page that has just opened may listen already.
    if (!isInCabinet) this._dropListeners(({ navigation }) => navigation < this._navigation);
  }

  /** Pages that took over the back action no longer do. */
  resetObservers(): void {
    this._dropListeners(() => true);
  }

  handleEvent(): void {
    if (this._isOff) return;
    if (this.handleOpenedModal()) return;
    // The shield stops only taps: a second press of the phone's button would leave the page before as well.
    if (this._router.currentNavigation()?.extras.replaceUrl) return;
    if (this._listeners.length) {
      for (const { observer } of this._listeners) observer.next();
      return;
    }
    const arrow = this._forms.shown;
    if (arrow) arrow.goBack();
    else if (this.isMainPage()) void this.showExitToPinAlert();
    else if (this.isRootRoute()) this._goTo(mainPage);
    else if (this.isPaymentForm()) void this.showLostDataAlert();
    else if (this.isDetailRoute()) void this.showLostDataAlertByDetail();
    else if (this.isCabinetRoute()) this.goBack();
  }

  /** For other buttons that leave the page: they lead where the arrow leads, and ask the same question. */
  pressArrow(): void {
    const arrow = this._forms.shown;
    if (arrow) arrow.goBack();
    else this.goBack();
  }

  /** Closes the top layer over the page; false when there is none. */
  handleOpenedModal(): boolean {
    return this._layers.leaveTop();
  }

  /** From a page that was opened by its address, "back" leads to the main page. */
  goBack(): void {
    this._drafts.giveUp();
    this._visited.toBack();
  }

  showExitToPinAlert(): Promise<void> {
    return this._ask('Вы уверены, что хотите закрыть приложение?', () => {
      this._goTo('/pincode/login');
      this._globalEvents.pinAuthorized(false);
    });
  }

  showLostDataAlert(): Promise<void> {
    return this._ask(lostData, () => this._leaveFor('/cabinet/payments'));
  }

  showLostDataAlertByDetail(path?: string): Promise<void> {
    return this._ask(lostData, () => this._leaveFor(path ?? this._visited.previous));
  }

  /** True when the user leaves; dismissing the question means staying. */
  showLostDataAlertByPromise(): Promise<boolean> {
    return new Promise((resolve) => {
      void this._ask(
        lostData,
        () => resolve(true),
        () => resolve(false),
      );
    });
  }

  disableGoingBack(holder?: unknown): void {
    this._holders.add(holder);
  }

  enableGoingBack(holder?: unknown): void {
    this._holders.delete(holder);
  }

  /** Closes the app from the login and PIN pages only. Inside the cabinet the same pages are steps of the settings. */
  async exitApp(): Promise<void> {
    if (this.isCabinetRoute()) return;
    const { Capacitor } = await import('@capacitor/core');
    if (!Capacitor.isNativePlatform()) return;
    const { App } = await import('@capacitor/app');
    await App.exitApp();
  }

  isMainPage(): boolean {
    return this._path === mainPage;
  }

  isRootRoute(): boolean {
    return rootRoutes.some((route) => this._path === cabinet + route);
  }

  isPaymentForm(): boolean {
    return this.isCabinetRoute() && paymentFormRoutes.some((route) => this._currentRoute.includes(route));
  }

  isDetailRoute(): boolean {
    return this.isCabinetRoute() && detailRoutes.some((route) => this._currentRoute.includes(route));
  }

  isCabinetRoute(): boolean {
    return this._path === cabinet || this._path.startsWith(`${cabinet}/`);
  }

  private get _isOff(): boolean {
    return this._holders.size > 0;
  }

  private get _path(): string {
    return this._currentRoute.split(/[?#]/)[0];
  }

  /**
   * Whether the browser's step is undone and handled here. "Back" then does what the phone's button does; "forward" only asks before
   * entered data is lost.
   */
  private _takesOver({ restoredState, url }: NavigationStart): boolean {
    // The router doesn't know this page, so there is no step to undo.
    if (!restoredState || !this.isCabinetRoute()) return false;
    const arrow = this._forms.shown;
    const { isBack } = this._browserSteps;
    const isCovered = this._isOff || this._layers.isCovered;
    // A page with its own way back mostly leads where the browser does.
    const goesElsewhere = arrow ? !!arrow.target && arrow.target !== url : this._listeners.length > 0;
    if (!arrow?.hasInput && !(isBack && (isCovered || goesElsewhere))) return false;
    return this._browserSteps.undo((take) => {
      if (isBack) this.handleEvent();
      else if (!this._isOff && !this.handleOpenedModal()) void arrow?.showAlert(take);
    });
  }

  /** The browser's "back" to a page of the former company. */
  private _leadsBehindSwitch({ url, restoredState }: NavigationStart): boolean {
    return !!restoredState && restoredState.navigationId < this._switchPage && url.startsWith(cabinet);
  }

  private _goTo(route: string): void {
    void this._router.navigateByUrl(route);
  }

  /** Drops the page's form with all that has been typed, and leaves. */
  private _leaveFor(route: string): void {
    this._drafts.giveUp();
    void this._router.navigateByUrl(route, { replaceUrl: true });
  }

  private _dropListeners(isOver: (listener: PageListener) => boolean): void {
    for (const { observer } of this._listeners.filter(isOver)) observer.complete();
  }

  private _ask(message: string, leave: () => void, stay?: () => void): Promise<void> {
    return askToLeave(this._alertController, this._translate, message, leave, stay);
  }
}
