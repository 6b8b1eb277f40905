/*
 * Leads a user who has just logged in to the first page. `onSuccess` runs the steps as one stream:
 * choosing the company, finding the start route, perhaps asking for a PIN, and navigating. A step
 * that can't go on completes without a value, which skips the steps after it and still switches
 * off the loading state. The choice of the company also sets `needReloadCabinet`, which decides at
 * the end between a router navigation and a full page load. The separate methods for an expired
 * password and for server errors serve the forms built on this class.
 */
import { Directive, EventEmitter, inject, OnDestroy, Output, Type } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  forkJoin,
  from,
  ignoreElements,
  map,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';

import { BuildRecord } from 'corvane/app/build-record';
import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { loadAnew } from 'corvane/core/application/load-anew';
import { loadPart } from 'corvane/core/application/load-part';
import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { OnboardingV2CheckService } from 'corvane/security/onboarding/onboarding-v2-check.service';
import type { PasswordExpiredComponent } from 'corvane/security/password/password-expired.component';
import { showPasswordExpired } from 'corvane/security/password/show-password-expired';
import { AdditionalAuthFormManagerBaseService } from 'corvane/security/second-factor/additional-auth-form-manager-base.service';
import { hasValidPassword } from 'corvane/security/session/has-valid-password';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { CompanyModel } from 'corvane/user/models/company.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { AbTestingService } from './ab-testing.service';
import { LoginFormViewModel } from './login-form.view-model';

/**
 * The hours by which the server's clock is ahead of UTC.
 */
const serverTimeOffset = 5;

/** The steps after every log-in: an expired password, the choice of the company, and the first page. */
@Directive()
export class AccountLoginBaseComponent implements OnDestroy {
  @Output() readonly success = new EventEmitter<void>();
  @Output() readonly toRer = new EventEmitter<void>();

  /**
   * Separate from `model.Loading`: `passwordExpired` clears this flag, `offLoading` the one in the
   * model.
   */
  Loading = false;
  model = new LoginFormViewModel();
  ButtonModel = new ButtonViewModel('', 'Войти', 1);
  /** The chosen company needs another design than the loaded one. */
  needReloadCabinet = false;
  /** Replaces the usual form of `passwordExpired`. */
  component?: Type<PasswordExpiredComponent>;

  protected readonly _destroyed = new Subject<void>();
  protected readonly _featureToggle = inject(FeatureToggleService);
  protected readonly _platform = inject(IPlatformMobileService);
  protected readonly _onboarding = inject(OnboardingV2CheckService);
  private readonly _globalEvents = inject(GlobalEventService);
  private readonly _storedUser = inject(UserCredentialsService);

  constructor(
    protected readonly _userService: UserBaseService,
    protected readonly _modalService: IModalService,
    protected readonly _additionalAuth: AdditionalAuthFormManagerBaseService | null,
    protected readonly _userCorporateService: UserCorporateService,
    protected readonly _router: Router,
    protected readonly _abTesting: AbTestingService,
  ) {}

  ngOnDestroy(): void {
    // Ends the stream of `onSuccess`, so a destroyed component doesn't navigate any more.
    this._destroyed.next();
    this._destroyed.complete();
  }

  /** Yields when the company has been chosen. */
  changeCompany(): Observable<unknown> {
    return this._userCorporateService.getAllCompanies(true).pipe(
      take(1),
      switchMap((all) => {
        // Companies that still need approval can't be entered. If two of three need it, one is
        // left and is entered without a dialog.
        const companies = all.filter(({ needsApproval }) => !needsApproval);
        if (!companies.length) {
          NotificationsService.showError('Нет действующих компаний');
          return this._leave();
        }
        if (companies.length === 1) {
          // The design has to be checked before the company is entered, since `_enter` reads the
          // flag at the end.
          this._checkDesign(companies);
          return this._userCorporateService.enterOwnCompany(all);
        }
        // If the user closes the dialog, this stream completes without a company, and
        // `changeCompany` is not called for any `Id`.
        return this.selectCompany(companies).pipe(
          take(1),
          tap((company) => this._checkDesign(company)),
          switchMap(({ Id }) => this._userCorporateService.changeCompany(Id)),
        );
      }),
    );
  }

  selectCompany(companies: CompanyModel[]): Observable<CompanyModel> {
    return from(loadPart(() => import('corvane/user/components/companies/select-company.component'))).pipe(
      switchMap(({ SelectCompanyComponent }) => {
        const container = this._modalService.showModal(SelectCompanyComponent, { useV2: true });
        const { instance } = container.InnerComponent;
        instance.initialize(companies);
        void container.open('modal-in-login');

        // The cancel button closes the container, which can make `onClose` emit as well. With
        // `take(1)` the log-in is given up once, whichever signal comes first.
        const refused = merge(instance.cancel.pipe(tap(() => container.close())), container.onClose).pipe(
          take(1),
          tap(() => {
            this.model.Loading = false;
            this._userService.giveUpLogIn(this.model.toModel().Login);
          }),
        );
        const chosen = (instance.submit as Observable<CompanyModel>).pipe(tap(() => container.close()));
        return chosen.pipe(takeUntil(refused));
      }),
    );
  }

  getStartRoute(): Observable<string> {
    // `forkJoin` waits until both sources complete, so `take(1)` is needed for a stream that stays
    // open. An error in either check leads to "/cabinet", so the user still gets in.
    return forkJoin([this._userService.checkLogin().pipe(take(1)), this._needsOnboarding()]).pipe(
      map(([mustChangeLogin, needsOnboarding]) => {
        // The onboarding comes before the change of the login. A user who needs both gets
        // "/cabinet/start", and the parameter `from=1` is added when the login may stay.
        if (needsOnboarding) return mustChangeLogin ? '/cabinet/start' : '/cabinet/start?from=1';
        return mustChangeLogin ? '/account/login-setup' : '/cabinet';
      }),
      catchError(() => of('/cabinet')),
    );
  }

  /** Completes without a value when the password has expired, as the user is then sent to the page for a new one. */
  checkAuth(): Observable<boolean> {
    // This runs as soon as the method is called, not when the result is subscribed to.
    this._userCorporateService.askForCompanies();
    // The loading state is switched off before the filter, so it also ends when the password has
    // expired and no value comes out.
    return hasValidPassword(this._userService.checkAuth()).pipe(
      switchMap((isValid) => (isValid ? of(true) : from(this._router.navigateByUrl('/account/password-expired')).pipe(map(() => false)))),
      tap({ next: () => this.offLoading(), error: () => this.offLoading() }),
      filter((isValid) => isValid),
    );
  }

  passwordExpired(subject = new Subject<void>()): Subject<void> {
    // The empty error handler keeps RxJS from reporting an error of the subject as unhandled. A
    // caller that needs the error has to subscribe to the returned subject.
    subject.subscribe({ error: () => {}, complete: () => (this.Loading = false) });
    void showPasswordExpired(this._modalService, subject, { component: this.component, changed: () => this.offLoading() });
    return subject;
  }

  /** If a refusal contains no text, the one from the options is used. */
  useCustomAuthMessage(error: ErrorModel): ErrorModel {
    // A 401 with a text of its own passes unchanged, and so does any other status, even without a
    // text. The replacement keeps the headers of the original error.
    if (error.StatusCode !== 401 || (error.ErrorText && error.ErrorText !== ErrorModel.EmptyErrorText)) return error;
    return ErrorModel.create(UserModuleOptions.Instance.Basic.CustomAuthErrMessage, ApplicationErrors.AuthError, undefined, error.Headers);
  }

  /** Converts a server time such as "2026-03-01 10:00:00", which is in UTC+5. */
  parseUfaTime(text?: string | null): Date | null {
    if (!text) return null;
    const [date, time] = text.split(' ');
    const [year, month, day] = date.split('-').map(Number);
    const [hours, minutes, seconds] = time.split(':').map(Number);
    // Months count from 0 in `Date.UTC`, hence the subtraction. Hours may become negative: 02:00
    // on 1 March gives -3, which `Date.UTC` turns into 21:00 on the day before.
    return new Date(Date.UTC(year, month - 1, day, hours - serverTimeOffset, minutes, seconds));
  }

  offLoading(): void {
    this.model.Loading = false;
  }

  /** Called after the log-in: chooses the company and opens the first page. */
  onSuccess(): void {
    this.model.Loading = true;
    // `defer` turns an exception thrown while `changeCompany` is being called into an error of the
    // stream, so the `catchError` below handles it too.
    defer(() => this.changeCompany())
      .pipe(
        catchError((error: ErrorModel) => {
          // If code couldn't be loaded because there is a new version, the page is reloaded, and the user signs in again.
          if (loadAnew('/account/login', error)) return EMPTY;
          // An error without a text gets a general message. The user is then logged out, as there
          // is no company to work with.
          NotificationsService.showError(error.ErrorText || 'Ошибка получения компании');
          return this._leave();
        }),
        switchMap(() => this.getStartRoute()),
        switchMap((route) => (route === '/cabinet' ? this._askForPin(route) : of(route))),
        switchMap((route) => {
          // The event and `success` come before the navigation, so listeners react while the
          // log-in page is still there.
          this._globalEvents.authorizationEvent();
          this.success.emit();
          return this._enter(route);
        }),
        takeUntil(this._destroyed),
      )
      .subscribe({
        // Also reached when a step ended without a value, for example after a closed dialog or a
        // log-out.
        complete: () => this.offLoading(),
        error: (failure) => {
          // When the page is being loaded anew, the form stays in its loading state and shows no
          // message.
          if (loadAnew('/cabinet', failure)) return;
          this.offLoading();
          NotificationsService.showError('Не удалось открыть приложение. Проверьте подключение к интернету и войдите ещё раз');
        },
      });
  }

  /** Only the web front end has an onboarding; others don't wait for these requests. */
  private _needsOnboarding(): Observable<boolean> {
    // Only an explicit false goes on to the requests. A build record without this field counts as
    // having no onboarding.
    if ((BuildRecord as { isAdaptive?: boolean }).isAdaptive !== false) return of(false);
    return forkJoin([
      this._userCorporateService.getEmployee().pipe(take(1)),
      this._featureToggle.isAvailableService('ONBOARDING_APP/VIEW').pipe(take(1)),
    ]).pipe(
      map(([{ FirstLogonDate }, isOn]) => isOn && Boolean(FirstLogonDate && this._onboarding.isNeedNavigationalOnboarding(FirstLogonDate))),
    );
  }

  private _checkDesign(companies: CompanyModel | CompanyModel[]): void {
    // The flag is set anew with every choice, so an earlier company has no effect on it.
    this.needReloadCabinet = this._abTesting.needAppReload(this._abTesting.hasNewDesign(companies));
  }

  private _enter(route: string): Observable<unknown> {
    // `replaceUrl` takes the log-in page out of the history, so the Back button doesn't return to
    // it.
    if (!this.needReloadCabinet) return from(this._router.navigateByUrl(route, { replaceUrl: true }));
    // The router would keep the loaded design, so the browser has to load the whole page. Nothing
    // is emitted because this page is about to go.
    location.assign(route);
    return EMPTY;
  }

  /** On a phone that can store a PIN, the user sets one first. */
  private _askForPin(route: string): Observable<string> {
    // `onSuccess` calls this just for "/cabinet", so a user who must first change the login or see
    // the onboarding isn't asked for a PIN now.
    if (!this._platform.isMobile()) return of(route);
    // The PIN page opens when the storage is secure and no PIN is stored, which includes the case
    // without a stored user. If a check fails or completes without a value, the user goes on to
    // the given route.
    return forkJoin([this._storedUser.isSecurityStorage().pipe(take(1)), this._storedUser.get().pipe(take(1))]).pipe(
      map(([isSecure, user]) => (isSecure && !user?.pin ? '/account/pincode' : route)),
      catchError(() => of(route)),
      defaultIfEmpty(route),
    );
  }

  private _leave(): Observable<never> {
    // Waits for the log-out but passes on no value, so the steps after it in `onSuccess` don't
    // run.
    return this._userService.logout().pipe(ignoreElements());
  }
}
