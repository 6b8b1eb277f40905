/*
 * Runs the password log-in from the typed form to the next page. login() builds a gate out of two
 * checks, room for another session and the state of the device, and hands it to authenticate(), so
 * that the checks and the password request can overlap. A refusal with status 461 goes through the
 * second factor; both ways then meet in checkAuth() of the base class, after which onSuccess()
 * stores the user's data and the base class moves on. Loading, model.Loading and _attempt together
 * tell whether the page is busy, and a server without room starts the retry timer.
 */
import { AsyncPipe, DatePipe, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  NgZone,
  OnInit,
  Optional,
  Output,
  Renderer2,
  ViewChild,
} from '@angular/core';
import { Title } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  catchError,
  defaultIfEmpty,
  EMPTY,
  filter,
  finalize,
  map,
  Observable,
  of,
  Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
  timeout,
} from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { BuildRecord } from 'corvane/app/build-record';
import { getAuthorizedRequestOptions } from 'corvane/app/get-authorized-request-options';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { loadAnew } from 'corvane/core/application/load-anew';
import { loadPart } from 'corvane/core/application/load-part';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DeviceNotSecureError } from 'corvane/core/platform/device-not-secure-error';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { whenDrawn } from 'corvane/core/utils/when-drawn';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import { CustomLogoOptions, LogoOptions } from 'corvane/mobile/options/custom-logo.options';
import { MobileSettingsOptions } from 'corvane/mobile/options/mobile-settings.options';
import { hasAccountsKey } from 'corvane/products/core/has-accounts';
import { AbTestingService } from 'corvane/security/login/ab-testing.service';
import { AccountLoginCorporateBaseComponent } from 'corvane/security/login/account-login-corporate-base.component';
import { AccountLoginFormComponent } from 'corvane/security/login/account-login-form.component';
import { getLeftAttemptsValue } from 'corvane/security/login/left-attempts';
import { TechnicalMaintenanceComponent } from 'corvane/security/login/technical-maintenance.component';
import { useTestServer } from 'corvane/security/login/use-test-server';
import { OAuthBaseService } from 'corvane/security/oauth/oauth-base.service';
import { AdditionalAuthFormManagerBaseService } from 'corvane/security/second-factor/additional-auth-form-manager-base.service';
import { AdditionalAuthFormManagerService } from 'corvane/security/second-factor/additional-auth-form-manager.service';
import { TimerMobileComponent } from 'corvane/shared/components/timer/timer-mobile.component';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** The login of the bank's testers, who have no accounts. */
const testLogin = 'ULTEST';
const retryTime = 120;
/** In milliseconds: how long the log-in waits to hear whether the server has room for another session. */
const roomTime = 10_000;

/** The first page: the password log-in, or the way to the identity service. */
@Component({
  selector: 'account-login',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountLoginFormComponent,
    AsyncPipe,
    DatePipe,
    KwUiButtonComponent,
    NgTemplateOutlet,
    TechnicalMaintenanceComponent,
    TimerMobileComponent,
    TranslatePipe,
  ],
  providers: [{ provide: AdditionalAuthFormManagerBaseService, useExisting: AdditionalAuthFormManagerService }],
  templateUrl: './account-login.component.html',
  styleUrl: './account-login.component.scss',
})
export class AccountLoginComponent extends AccountLoginCorporateBaseComponent implements OnInit {
  @Output() readonly toRestore = new EventEmitter<void>();

  @ViewChild('logo', { static: true }) logo?: ElementRef<HTMLElement>;

  /** The server accepts new sessions. */
  loginAvailable = true;
  readonly timer = new TimerViewModel();
  isRepeatButtonDisable = false;
  readonly isOAuth = AppSettings.Instance.AuthType === AuthTypes.OAuth;
  isVLM = false;
  readonly OnRestoreEmployee = UserModuleOptions.Instance.Basic.OnRestoreEmployee;
  readonly LogoFromOptions?: LogoOptions = MobileSettingsOptions.Instance.CustomLogo ? CustomLogoOptions.Instance.NormalLogo : undefined;
  readonly AppVersion = BuildRecord.VERSION;
  readonly TimeStamp = new Date();
  readonly AppApiEndpoint$ = new BehaviorSubject(BuildRecord.endPoint);
  readonly appName = inject(Title).getTitle();
  readonly callCenterPhone = AppOptions.Instance.CallCenterPhone;

  private readonly _translate = inject(TranslateService);
  private readonly _zone = inject(NgZone);
  private _attempt?: Subscription;

  constructor(
    userService: UserCorporateService,
    modalService: IModalService,
    private readonly _security: SecurityService,
    @Optional() additionalAuth: AdditionalAuthFormManagerBaseService | null,
    private readonly _oAuth: OAuthBaseService,
    private readonly _renderer: Renderer2,
    userCorporateService: UserCorporateService,
    router: Router,
    private readonly _goBack: GoBackService,
    _credentials: UserCredentialsService,
    abTesting: AbTestingService,
  ) {
    super(userService, modalService, additionalAuth, userCorporateService, router, abTesting);
    this.timer.OnEnd.pipe(takeUntil(this._destroyed)).subscribe(() => (this.isRepeatButtonDisable = false));
  }

  ngOnInit(): void {
    this._goBack.goBackEvent.pipe(takeUntil(this._destroyed)).subscribe(() => void this._goBack.exitApp());
    // Waits for the first drawing, so the request doesn't compete with it. The answer only
    // prepares the page; login() asks again, since the number of sessions may have changed by
    // then.
    whenDrawn(this._zone)
      .pipe(takeUntil(this._destroyed))
      .subscribe(() => this.checkSessionSize());
    this._showLogo();
    this.isVLM = AppOptions.Instance.IsVLM;
    this.model.OnTestApiEndpoint.pipe(takeUntil(this._destroyed)).subscribe((address) => {
      if (URL.canParse(address)) useTestServer(address);
      this.AppApiEndpoint$.next(address || BuildRecord.endPoint);
    });
  }

  override ngOnDestroy(): void {
    this.timer.dropTimer();
    super.ngOnDestroy();
  }

  /**
   * Loads the cabinet's first page and its payment forms while the user types: after the log-in they would have to wait behind the page's
   * requests to the bank. Files that can't be loaded now are loaded when they are opened.
   */
  loadCabinet(): void {
    /* eslint-disable no-restricted-syntax -- nobody has asked for them yet */
    const firstPage = [import('../../cabinet/cabinet.routes'), import('../../cabinet/main/main-root.page')];
    // The operations follow only when the first page is here, so they don't share the connection
    // with it. catch() keeps a failed preload from becoming an unhandled rejection.
    Promise.all(firstPage)
      .then(() => import('../../cabinet/operations/operations.routes'))
      .catch(() => undefined);
    /* eslint-enable no-restricted-syntax */
  }

  /** True while a log-in is running, and while its result leads to the next page. */
  get isBusy(): boolean {
    // Loading alone isn't enough: _passSecondFactor() switches it off when the second factor ends,
    // while checkAuth() may still be waiting. The open subscription covers that gap. Before the
    // first log-in _attempt is undefined, which doesn't equal false.
    return this.Loading || this.model.Loading || this._attempt?.closed === false;
  }

  login(): void {
    if (this.isBusy) return;
    // Must be checked before the form is disabled: a disabled form is neither valid nor invalid.
    if (this.model.Form.invalid) {
      this.model.markAsTouched();
      return;
    }
    // Written before the outcome is known, so the value of an earlier user doesn't survive a
    // failed log-in; onSuccess() writes the real one.
    localStorage.setItem(hasAccountsKey, 'false');
    this._userService.refreshAuthorizedOptions(getAuthorizedRequestOptions());
    // Meanwhile the request for the bank's challenge is already running.
    const gate = this.checkLoginAvailability().pipe(
      tap((available) => this._setAvailable(available)),
      filter((available) => available),
      switchMap(() => this._checkDevice()),
      map(() => true),
      defaultIfEmpty(false),
      tap((isOpen) => isOpen || this.offLoading()),
      filter((isOpen) => isOpen),
    );
    // The gate emits once, or completes empty when there is no room or the device is refused;
    // offLoading() is called then, as no value will lead to onSuccess(). finalize() also runs when
    // authenticate() ends without a value, for example after the second factor is given up, and
    // when the page is destroyed, because takeUntil() stands after it.
    this._attempt = this.authenticate(gate)
      .pipe(
        take(1),
        finalize(() => {
          this.Loading = false;
          this.toggleFields(false);
        }),
        takeUntil(this._destroyed),
      )
      .subscribe({ next: () => this.onSuccess(), error: (error: ErrorModel) => this._showFailure(error) });
  }

  /** Yields true when the user is signed in and may go on with this password. Waits for `gate` before it lets the user in. */
  authenticate(gate?: Observable<unknown>): Observable<boolean> {
    if (this.model.Form.invalid) {
      this.model.markAsTouched();
      return EMPTY;
    }
    const dto = this.model.toModel().toDto();
    this.Loading = this.model.Loading = true;
    this.toggleFields(true);
    return this._userService.authenticate(dto, gate).pipe(
      catchError((error: ErrorModel) => {
        this.model.Loading = false;
        // Status 461 asks for a second factor. Without a manager for it the refusal is treated
        // like any other. The value that the second factor yields goes on to checkAuth() just as a
        // plain success does; errors of checkAuth() itself arise after this catchError(), so no
        // attempts are named for them.
        if (error.StatusCode === 461 && this._additionalAuth) return this._passSecondFactor(this._additionalAuth);
        return throwError(() => this._nameLeftAttempts(error));
      }),
      switchMap(() => this.checkAuth()),
    );
  }

  /**
   * Stores the user's data and then leaves the next page to the base class. It is also called from
   * _showFailure(), so it must not rely on checkAuth() having yielded a value.
   */
  override onSuccess(): void {
    const { Login, Password } = this.model.toModel();
    this.Loading = false;
    this._userService.IsDemoMode = UserModuleOptions.Instance.Demo.isDemoAccount(Login, Password);
    // Only a phone can sign in again by itself, after the user has entered the PIN, so only a phone stores the password.
    const user = { login: Login, password: this._platform.isMobile() ? Password : undefined };
    // Failing to store the credentials doesn't stop the log-in, so the error is dropped.
    this._userService.setUserCredentials(user).subscribe({ error: () => undefined });
    localStorage.setItem(hasAccountsKey, String(Login !== testLogin));
    this.toggleFields(false);
    super.onSuccess();
  }

  /** Asks again whether the server accepts new sessions. */
  checkSessionSize(): void {
    this.checkLoginAvailability()
      .pipe(takeUntil(this._destroyed))
      .subscribe((available) => this._setAvailable(available));
  }

  /** If the server can't answer the question, the user may still sign in. */
  checkLoginAvailability(): Observable<boolean> {
    // parseInt() matters because the numbers can come as text: '10' >= '9' is false, 10 >= 9 is
    // true. 5 of 5 is still room, 6 of 5 is not. The timeout raises an error after 10 seconds
    // without an answer, and catchError(), which stands behind it, turns that and a failed request
    // into true.
    return this._userService.getSessionsSize().pipe(
      take(1),
      map(({ maxLimit, size }) => parseInt(String(maxLimit), 10) >= parseInt(String(size), 10)),
      timeout({ first: roomTime }),
      catchError(() => of(true)),
    );
  }

  /**
   * The button is disabled here and released by the OnEnd subscription in the constructor, so it
   * depends on the timer reaching its end.
   */
  setTimer(): void {
    this.isRepeatButtonDisable = true;
    this.timer.setTimeOut(retryTime);
  }

  toggleFields(disabled: boolean): void {
    for (const name of ['Login', 'Password']) this.model.getControl(name)?.setDisabled(disabled);
  }

  keycloakLogin(): void {
    this._oAuth.login();
  }

  accountRecovery(): void {
    this.toRestore.emit();
    void this._router.navigateByUrl('/account/restore');
  }

  openDemo(): void {
    void this._router.navigateByUrl('/demo');
  }

  showSetting(): void {
    // Set before the dialog's files arrive, and taken back by either way out of the dialog: its
    // button or its closing.
    this.model.ShowSettings = true;
    void loadPart(() => import('./account-login-setting.component')).then(({ AccountLoginSettingComponent }) => {
      const container = this._modalService.showModal(AccountLoginSettingComponent);
      const { instance } = container.InnerComponent;
      // Comes before open(), so that the dialog has its model when it is drawn.
      instance.initialize(this.model);
      const close = () => (this.model.ShowSettings = false);
      instance.submit.pipe(take(1)).subscribe(() => {
        close();
        container.close();
      });
      container.onClose.subscribe(close);
      void container.open('modal-layout_full');
    });
  }

  private _setAvailable(available: boolean): void {
    this.loginAvailable = available;
    if (!available) this.setTimer();
  }

  /** Yields once when the device is safe enough to keep the user's secrets; otherwise a page tells what is wrong. */
  private _checkDevice(): Observable<unknown> {
    // EMPTY instead of an error: the gate then completes without a value, and no message covers
    // the page that the user is led to.
    const stop = () => {
      void this._router.navigateByUrl('/secure-error');
      return EMPTY;
    };
    // The answer itself doesn't decide: false passes too, and defaultIfEmpty() supplies it when
    // none comes, because the gate needs a value to open. SecureError is read only after the
    // answer, so a change made during the check still counts. catchError() stands before
    // switchMap(), so a failure calls stop() once.
    return this._security.checkAuthorized().pipe(
      take(1),
      defaultIfEmpty(false),
      catchError(stop),
      switchMap((answer) => (this._security.SecureError ? stop() : of(answer))),
    );
  }

  private _passSecondFactor(additionalAuth: AdditionalAuthFormManagerBaseService): Observable<unknown> {
    const { Login } = this.model.toModel();
    this._onboarding.beforeAdditionalAuth(Login);
    // tap() sets the flag before the value goes on, so finalize() can tell a passed second factor
    // from one that failed, was given up or was cut off by leaving the page. In those last three
    // cases giveUpLogIn() is called.
    let isPassed = false;
    return additionalAuth.startAdditionalAuth().pipe(
      take(1),
      tap(() => (isPassed = true)),
      finalize(() => {
        // The bank still keeps a session that waits for the second factor.
        if (!isPassed) this._userService.giveUpLogIn(Login);
        this.toggleFields(false);
        this.Loading = false;
      }),
    );
  }

  private _nameLeftAttempts(error: ErrorModel): ErrorModel {
    const left = error.StatusCode === 401 && error.ErrorCode === 1010 ? getLeftAttemptsValue(error.Headers) : undefined;
    if (left) {
      // The texts are translated before they are joined, since the finished sentence has a number
      // in it and is no translation key. 'Неверно.' with 2 attempts left becomes 'Неверно.
      // Осталось попыток 2'.
      const text = this._translate.instant(error.ErrorText || error.WarningText || ErrorModel.EmptyErrorText);
      error.ErrorText = `${text} ${this._translate.instant('Осталось попыток')} ${left}`;
    }
    return error;
  }

  private _showFailure(failure: ErrorModel): void {
    // The files of the second factor may be missing after an update: then the app is loaded again.
    if (loadAnew('/account/login', failure)) return;
    // This error doesn't have to end the log-in: without SecureError the user goes on as after a
    // success.
    if (failure instanceof DeviceNotSecureError) {
      if (this._security.SecureError) void this._router.navigateByUrl('/secure-error');
      else this.onSuccess();
      return;
    }
    const error = this.useCustomAuthMessage(failure);
    error.SetCustomText?.();
    // Comes last, so it fills the text only where neither the server nor the two steps above have
    // given one.
    error.ErrorText ||= 'Неизвестная ошибка';
    NotificationsService.showError(error);
  }

  private _showLogo(): void {
    const element = this.logo?.nativeElement;
    if (!this.LogoFromOptions || !element) return;
    // A size of '120px 40px' sets the width to 120px and the height to 40px, and serves as the
    // background size too. additionalStyles is spread last, so its values replace computed ones of
    // the same name.
    const { image, size, additionalStyles } = this.LogoFromOptions;
    const [width, height] = size.split(' ');
    const background = `url("${encodeURI(image)}") left top / ${size} no-repeat`;
    for (const [name, value] of Object.entries({ background, width, height, ...additionalStyles }))
      this._renderer.setStyle(element, name, value);
  }
}
