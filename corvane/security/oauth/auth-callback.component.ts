/*
 * Finishes a log-in as one stream, started in ngOnInit: read the stored verifier, exchange the
 * code, check the password, settle the company. A step that has already sent the user elsewhere
 * completes without a value, so the subscriber's next handler means full success and its error
 * handler means a failure nobody has dealt with yet. The steps share _former, which is set before
 * the exchange, dropped if another user has signed in, and read at the end to choose between
 * restoring that session and logging out.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  finalize,
  firstValueFrom,
  ignoreElements,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { hasValidPassword } from 'corvane/security/session/has-valid-password';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { SelectCompanyComponent } from 'corvane/user/components/companies/select-company.component';
import { CompanyModel } from 'corvane/user/models/company.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { OAuthBaseService, OAuthError } from './oauth-base.service';

/**
 * The page to which the identity service returns the user. It exchanges the code for tokens and opens the first page. Any failure ends
 * this log-in, but not the session that the same user has open in another window. Its address never stays in the browser's history.
 */
@Component({
  selector: 'auth-callback',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoaderComponent],
  template: `<loader [loading]="true" />`,
})
export class AuthCallbackComponent implements OnInit, OnDestroy {
  /**
   * Emits once, when the page is destroyed, and so cancels whatever step of the log-in is still
   * running.
   */
  private readonly _left = new Subject<void>();
  /** The session that the same user had before this log-in. */
  private _former?: UserCredentials;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _oAuth: OAuthBaseService,
    private readonly _user: UserCorporateService,
    private readonly _modalService: IModalService,
    private readonly _secureStorage: ISecurityStorageService,
    private readonly _globalEvents: GlobalEventService,
    private readonly _navigation: NavController,
    private readonly _platform: IPlatformMobileService,
    private readonly _credentials: UserCredentialsService,
  ) {}

  ngOnInit(): void {
    this.getTokenByCode()
      .pipe(
        // The demo account never signs in through the identity service.
        tap(() => (this._user.IsDemoMode = false)),
        switchMap((token) => (token ? this.checksOnLogin() : this._endWithoutToken())),
        takeUntil(this._left),
      )
      .subscribe({
        // The event comes before the navigation, so that the app is told of the log-in before the
        // next page opens.
        next: () => {
          this._globalEvents.authorizationEvent();
          void this.onLogin();
        },
        // Failures that went through _refuse don't arrive here, as that method shows its own
        // message and completes.
        error: (failure: OAuthError) => {
          this._forgetUser();
          this._modalService.showError(failure.error_description ?? failure);
          void this._navigation.navigateRoot('/account/login');
        },
      });
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }

  /**
   * Yields the token, or fails with a message when the code or the verifier is missing or the
   * service reported an error. The former user is looked up before the exchange and compared after
   * it, as the credentials may by then be those of the new user. The verifier is removed however
   * this ends, even when the page is left, so a repeated visit finds none and takes the way of
   * _returnToCabinet.
   */
  private getTokenByCode(): Observable<unknown> {
    const { code, error } = this._route.snapshot.queryParams as { code?: string; error?: string };
    return this._secureStorage.get<string>(OAuthBaseService.CODE_VERIFIER).pipe(
      take(1),
      switchMap((verifier) => (verifier ? this._findFormer() : this._returnToCabinet()).pipe(map(() => verifier))),
      switchMap((verifier) =>
        code && !error && verifier
          ? this._oAuth.getToken(code).pipe(switchMap((token) => this._compareUsers().pipe(map(() => token))))
          : throwError(() => ({ error_description: 'Доступ запрещен. Необходимо повторно ввести логин и пароль.' })),
      ),
      finalize(() => this._secureStorage.remove(OAuthBaseService.CODE_VERIFIER)),
    );
  }

  /** Whoever comes here without a log-in, such as by the browser's "back", goes on with their session. */
  private _returnToCabinet(): Observable<unknown> {
    return this._user.mayBeSignedIn().pipe(
      switchMap((isKnown) => {
        // Goes on without a verifier, which getTokenByCode then turns into the "access denied"
        // error and the log-in page.
        if (!isKnown) return of(undefined);
        void this._navigation.navigateRoot('/cabinet', { replaceUrl: true });
        // Ends the whole stream quietly: no exchange is tried and no error is shown over the
        // cabinet.
        return EMPTY;
      }),
    );
  }

  /**
   * Remembers the credentials of a session for which checkAuth succeeds. No session or any failure
   * leaves _former undefined and still yields a value, so the new log-in goes on in either case.
   */
  private _findFormer(): Observable<unknown> {
    return this._user.mayBeSignedIn().pipe(
      switchMap((isKnown) => (isKnown ? this._user.checkAuth() : EMPTY)),
      switchMap(() => this._credentials.get()),
      catchError(() => EMPTY),
      defaultIfEmpty(undefined),
      tap((user) => (this._former = user)),
    );
  }

  /** Another user's log-in replaces the former session. */
  private _compareUsers(): Observable<unknown> {
    // If 'anna' was signed in and 'boris' has come back, _former is dropped, and a later failure
    // won't bring anna's session back. With the same login it is kept.
    return this._credentials.get().pipe(tap((user) => user?.login !== this._former?.login && (this._former = undefined)));
  }

  private checksOnLogin(): Observable<unknown> {
    // Must come first: with an expired password the bank refuses all other requests.
    return this.checkAuth().pipe(switchMap(() => this.changeCompany()));
  }

  /**
   * Enters a company, asking the user if there is a choice. Of three companies with one that needs
   * approval two remain, so the dialog opens; with a single one left it is entered directly. The
   * catchError stands before the switchMap and so covers the loading of the list alone; a failure
   * to enter a company reaches the error handler of ngOnInit.
   */
  private changeCompany(): Observable<unknown> {
    return this._user.getAllCompanies(true).pipe(
      take(1),
      catchError(() => this._refuse('Ошибка получения компании')),
      switchMap((all) => {
        const companies = all.filter(({ needsApproval }) => !needsApproval);
        // The user can't work for companies whose documents they only approve.
        if (!companies.length) return this._refuse('Нет действующих компаний');
        if (companies.length === 1) return this._user.enterOwnCompany(all);
        return this.selectCompany(companies).pipe(switchMap(({ Id }) => this._user.changeCompany(Id)));
      }),
    );
  }

  /**
   * Yields the chosen company once. Cancelling or closing the dialog ends the session instead, and
   * then no company is emitted.
   */
  private selectCompany(companies: CompanyModel[]): Observable<CompanyModel> {
    const modal = this._modalService.showModal(SelectCompanyComponent);
    const content = modal.InnerComponent.instance;
    content.initialize(companies);
    content.cancel.pipe(take(1)).subscribe(() => this._endSession().subscribe({ complete: () => modal.close() }));
    // This stops listening as soon as a company is submitted. It subscribes to submit earlier than
    // the returned stream does, so the close that follows a choice isn't mistaken for giving up.
    modal.onClose.pipe(take(1), takeUntil(content.submit)).subscribe(() => this._endSession().subscribe());
    void modal.open();
    return content.submit.pipe(
      take(1),
      tap(() => modal.close()),
    ) as Observable<CompanyModel>;
  }

  /**
   * Lets the log-in go on just with a valid password. Otherwise the page for expired passwords
   * opens and nothing is emitted, so neither the companies are requested nor the authorization
   * event is sent.
   */
  private checkAuth(): Observable<boolean> {
    return hasValidPassword(this._user.checkAuth()).pipe(
      filter((isValid) => {
        if (!isValid) void this._navigation.navigateForward('/account/password-expired', { replaceUrl: true });
        return isValid;
      }),
    );
  }

  private async onLogin(): Promise<void> {
    // The storage is asked on mobile platforms alone; in a browser the first condition already
    // decides for the cabinet.
    const isSecure = this._platform.isMobile() && (await this._hasSecureStorage());
    const way = { replaceUrl: true };
    await (isSecure ? this._navigation.navigateForward('/account/pincode', way) : this._navigation.navigateRoot('/cabinet', way));
  }

  /**
   * An error or a stream that ends without an answer counts as no secure storage, so onLogin still
   * gets to the cabinet.
   */
  private _hasSecureStorage(): Promise<boolean> {
    return firstValueFrom(this._secureStorage.isSecurityStorage().pipe(catchError(() => of(false))), { defaultValue: false });
  }

  /**
   * Shows the reason and ends the session, both at the moment of subscription. It completes
   * without a value, which keeps the handlers of ngOnInit from running as well.
   */
  private _refuse(reason: string): Observable<never> {
    return defer(() => {
      this._modalService.showError(reason);
      return this._endSession();
    });
  }

  /**
   * Returns to the log-in page without a message and without a log-out request, unlike
   * _endSession.
   */
  private _endWithoutToken(): Observable<never> {
    this._forgetUser();
    void this._navigation.navigateRoot('/account/login');
    return EMPTY;
  }

  /** The request must be sent before the log-out event, which deletes the id token that it needs. */
  private _endSession(): Observable<never> {
    // The identity service has one session for all windows of a user.
    const farewell = this._former ? EMPTY : this._oAuth.logout();
    this._forgetUser();
    // A failed log-out request is ignored, and the log-in page opens either way. No value gets
    // through, so a caller can wait for completion alone, as the cancel handler of selectCompany
    // does before it closes the dialog.
    return farewell.pipe(
      catchError(() => EMPTY),
      ignoreElements(),
      finalize(() => void this._navigation.navigateRoot('/account/login')),
    );
  }

  private _forgetUser(): void {
    this._globalEvents.unauthorizationEvent();
    // Written after the event, so that the handling of the log-out can't undo it. With no former
    // session the user simply stays signed out.
    if (this._former) this._credentials.update(this._former);
  }
}
