import { AfterViewInit, ChangeDetectionStrategy, Component, OnInit, ViewChild, ViewEncapsulation } from '@angular/core';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { Capacitor } from '@capacitor/core';
import { IonApp } from '@ionic/angular/ion-app';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { filter, startWith } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AppMetricaService } from 'corvane/core/event-tracker/app-metrica.service';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { ModalContainerComponent } from 'corvane/core/modals/modal-container.component';
import { ModalRoot } from 'corvane/core/modals/modal-root';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { AppContainerService } from 'corvane/mobile/app-container.service';
import { DefaultConfirmMobileComponent } from 'corvane/mobile/modals/contents/default-confirm-mobile.component';
import { CustomNotificationsComponent } from 'corvane/mobile/notices/custom-notifications.component';
import { DeeplinkService } from 'corvane/mobile-native/services/deeplink.service';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import { PrivacyScreenComponent } from 'corvane/security/session/privacy-screen.component';
import { slideInAnimation } from 'corvane/shared/animations/route-animations';
import { DefaultMessageMobileComponent } from 'corvane/shared/components/mobile/modal/default-message-mobile.component';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { ContainerDirective } from 'corvane/shared/directives/container.directive';

const loginPage = '/account/login';
const secureErrorPage = '/secure-error';
/** Pages that need no user: they stay open when the session ends. */
const openPages = ['/account/restore', '/account/outdated', '/unavailable', '/offline', '/dev'];

/** The outermost component: every page is drawn inside it, every modal in its containers. */
@Component({
  selector: 'app-root',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerDirective, CustomNotificationsComponent, IonApp, ModalContainerComponent, PrivacyScreenComponent, RouterOutlet],
  animations: [slideInAnimation],
  encapsulation: ViewEncapsulation.None,
  templateUrl: './app.component.html',
  styleUrl: './app.component.scss',
})
export class AppComponent implements ModalRoot, OnInit, AfterViewInit {
  @ViewChild(ModalContainerComponent, { static: true }) modalContainer!: ModalContainerComponent;
  @ViewChild('confirmContainer', { static: true }) modalConfirmContainer!: ModalContainerComponent;
  @ViewChild('pinContainer', { static: true }) modalPinContainer!: ModalContainerComponent;
  @ViewChild('abovePinContainer', { static: true }) modalAbovePinContainer!: ModalContainerComponent;
  @ViewChild('toastContainer') dialogAncor!: ContainerDirective;

  /** The session is over: nothing of it may be seen any more, not even while the next page loads. */
  isLeaving = false;

  constructor(
    private readonly _platform: Platform,
    private readonly _modalService: IModalService,
    // The kit's navigation listens to the router from its creation on.
    _navigation: NavController,
    private readonly _globalEvents: GlobalEventService,
    // Starts its record of visited routes.
    _routingState: RoutingState,
    private readonly _platformService: IPlatformMobileService,
    _appContainer: AppContainerService,
    private readonly _goBack: GoBackService,
    _translate: TranslateService,
    private readonly _deeplinks: DeeplinkService,
    private readonly _metrica: AppMetricaService,
    _jsTracker: JsTrackerService,
    private readonly _router: Router,
    private readonly _security: SecurityService,
  ) {
    _router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) => this._goBack.manageRoute(urlAfterRedirects));
  }

  ngOnInit(): void {
    this._modalService.initialize(DefaultMessageMobileComponent, DefaultConfirmMobileComponent, null, this);
    this._goBack.initSwipeListenters();
    this._globalEvents.onUnauthorize().subscribe(() => void this._leave(loginPage));
    this._security.SecureErrorSubject.subscribe(() => void this._leave(secureErrorPage));
    document.documentElement.lang = localStorage.getItem('lang') === 'en' ? 'en' : 'ru';
  }

  ngAfterViewInit(): void {
    void this._platform.ready().then(() => this._start());
  }

  /** The login area, the PIN pages and the cabinet slide over each other; pages inside them have motions of their own. */
  prepareRoute(outlet: RouterOutlet): string {
    return outlet.isActivated ? (outlet.activatedRoute.snapshot.url[0]?.path ?? '') : '';
  }

  private async _leave(page: string): Promise<void> {
    const target = this._security.SecureError ? secureErrorPage : page;
    if ([target, ...openPages].some((open) => this._router.url.startsWith(open))) return;
    this.isLeaving = true;
    try {
      await this._modalService.closeAll();
      await this._router.navigateByUrl(target, { replaceUrl: true });
    } finally {
      // Only after the old page has been removed, so that its motion isn't seen.
      setTimeout(() => (this.isLeaving = false));
    }
  }

  private async _start(): Promise<void> {
    this._metrica.activate();
    this._deeplinks.start();
    if (!this._platformService.isMobile()) return;
    const [{ SplashScreen }, { StatusBar, Style }] = await Promise.all([
      import('@capacitor/splash-screen'),
      import('@capacitor/status-bar'),
    ]);
    if (Capacitor.isPluginAvailable('SplashScreen')) await SplashScreen.hide();
    if (!Capacitor.isPluginAvailable('StatusBar')) return;
    // Pages of Android's older web views end below the status bar, which is white there.
    const isCovered = Number(/Chrome\/(\d+)/.exec(navigator.userAgent)?.[1] ?? 140) >= 140;
    // Light signs over the dark log-in page, dark ones elsewhere.
    const pages = this._router.events.pipe(filter((event) => event instanceof NavigationEnd));
    pages.pipe(startWith(undefined)).subscribe(() => {
      const isDark = isCovered && this._router.url.split(/[?#]/)[0] === loginPage;
      void StatusBar.setStyle({ style: isDark ? Style.Dark : Style.Light });
    });
  }
}
