/*
 * Leads the user through an e-mail change whose progress is held in one field, document. It is
 * undefined until verifyEmail has stored the server's request; confirmEmail then sends that
 * request's id with the code and passes the resulting claim to sign, after which the page returns
 * to the settings. Both requests go through _run, which looks after loading and errorText and
 * hands a refusal to _refuse. The subscriptions made here end with the page through _destroyed.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, finalize, Observable, Subject, takeUntil } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { getCountForms } from 'corvane/core/utils/string.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { Subject as ClaimSubject } from 'corvane/document/kinds/signing-terms';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { SecondsToTimePipe } from 'corvane/shared/pipes/seconds-to-time.pipe';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { UserProfileIconComponent } from 'corvane/user/components/user-profile-icon.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PendingClaimService } from '../pending-claim.service';
import { ChangeEmailFormViewModel } from './change-email-form.view-model';
import { ChangeEmailService, EmailChangeRequestDto } from './change-email.service';
import { ConfirmEmailFormViewModel } from './confirm-email-form.view-model';

/** Changes the e-mail address for the bank's letters: the user confirms it by a code and signs the claim. */
@Component({
  selector: 'email',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    LoaderComponent,
    PageComponent,
    SecondsToTimePipe,
    TextFormMobileControlComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
    UserProfileIconComponent,
  ],
  templateUrl: './email.page.html',
  styleUrl: '../settings-form.scss',
  providers: [PendingClaimService],
})
export class EmailPage implements OnInit, OnDestroy {
  loading = false;
  readonly userEmail$: Observable<string>;
  readonly address: Reading<string>;
  readonly claimTypes = [DocumentTypes.change_email];
  /** While the user's last claim waits, there can't be another one. */
  about: Partial<ClaimSubject> = { of: [] };
  readonly model = new ChangeEmailFormViewModel();
  /**
   * Kept for the whole life of the page and reset for each new request, so a code typed for an
   * earlier request isn't sent with a later one.
   */
  confirmation = new ConfirmEmailFormViewModel();
  document?: EmailChangeRequestDto;
  readonly timer = new TimerViewModel();
  errorText = '';

  /**
   * Emits once, when the page is destroyed, to end the subscriptions piped through takeUntil.
   */
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _changeEmail: ChangeEmailService,
    private readonly _navigation: NavController,
    protected readonly _claim: PendingClaimService,
    private readonly _user: UserCorporateService,
  ) {
    // defer puts off the call of getEmail until something subscribes, and makes it anew for each
    // subscriber.
    this.userEmail$ = defer(() => this._changeEmail.getEmail());
    this.address = new Reading(() => this.userEmail$, { isFixed: true });
  }

  ngOnInit(): void {
    this.address.read();
    // A failure is ignored on purpose: about then keeps its empty list, and the rest of the page
    // goes on working without the name.
    this._user
      .getEmployee()
      .pipe(takeUntil(this._destroyed))
      .subscribe({ next: ({ Name, Surname }) => (this.about = { of: `${Name} ${Surname}` }), error: () => undefined });
  }

  ngOnDestroy(): void {
    // next has to come before complete, because takeUntil reacts to a value of its notifier and
    // not to its completion.
    this._destroyed.next();
    this._destroyed.complete();
    this.timer.dropTimer();
    this.model.unsubscribeFromChanges();
    this.confirmation.unsubscribeFromChanges();
  }

  /** Also used to request another code. */
  verifyEmail(): void {
    // While one request is running, another is not started, so two replies can't compete to set
    // document.
    if (this.loading || this.model.Form.invalid) return;
    this._run(this._changeEmail.requestChange(this.model), (document) => {
      // A repeated request replaces the former one, so confirmEmail uses the new id, and the timer
      // starts again from the new timeout.
      this.document = document;
      this.confirmation.reset();
      this.timer.setTimeOut(Number(document.timeout));
    });
  }

  confirmEmail(): void {
    // This local constant hides the browser's global document: below, it means the pending e-mail
    // request.
    const { document } = this;
    if (this.loading || !document || this.confirmation.Form.invalid) return;
    this._run(this._changeEmail.confirmChange(document.id, this.confirmation), (claim) => {
      // The code can't be used again.
      this._forgetRequest();
      // Runs after the request is forgotten, so if the signing isn't finished the page is back at
      // the address step rather than waiting for a used code.
      this.sign(claim);
    });
  }

  /**
   * Takes the claim that confirmEmail has just received, or may be called without one, leaving it
   * to the claim service which claim is meant. The page is left when that service emits.
   */
  sign(claim?: DocumentIdentity): void {
    this._claim
      .sign(claim)
      .pipe(takeUntil(this._destroyed))
      .subscribe(() => this.cancel());
  }

  cancel(): void {
    void this._navigation.navigateBack('/cabinet/settings');
  }

  /**
   * Returns a translation key that suits the number, not the word itself, so the result still has
   * to be translated.
   */
  protected getAttemptsWord({ attemptCount }: EmailChangeRequestDto): string {
    return getCountForms(Number(attemptCount), ['ChangeEmail.AttemptSingle', 'ChangeEmail.AttemptPlural', 'ChangeEmail.AttemptMany']);
  }

  /**
   * Shared course of both requests: the former error is cleared, and done gets the result. The
   * flag loading is set before subscribing, since work that ended synchronously would otherwise
   * leave it true. finalize clears it on success, on failure and when the page is destroyed.
   */
  private _run<T>(work: Observable<T>, done: (result: T) => void): void {
    this.errorText = '';
    this.loading = true;
    work
      .pipe(
        finalize(() => (this.loading = false)),
        takeUntil(this._destroyed),
      )
      .subscribe({ next: done, error: (error: ErrorModel) => this._refuse(error) });
  }

  /**
   * The count of attempts may be absent. '2' gives 2, so the request stays with two attempts; '0'
   * gives 0, so it is forgotten and a new code is needed; undefined gives NaN, which changes
   * neither, since NaN <= 0 is false.
   */
  private _refuse({ ErrorText, LeftAttempts }: ErrorModel): void {
    const left = parseInt(String(LeftAttempts), 10);
    this.errorText = ErrorText || ErrorModel.EmptyErrorText;
    if (this.document && !Number.isNaN(left)) this.document.attemptCount = left;
    if (left <= 0) this._forgetRequest();
  }

  /**
   * The request and its countdown are dropped together, so no timer runs for a request that is
   * gone.
   */
  private _forgetRequest(): void {
    this.document = undefined;
    this.timer.dropTimer();
  }
}
