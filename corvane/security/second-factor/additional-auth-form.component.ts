/*
 * Leads the user through the required factors, one at a time. A model enters through _show, which
 * drops the work of the former factor and either offers certificates or builds an answer form.
 * Answers go to the server through _run, which locks the form meanwhile and handles errors, and
 * come back to _takeAnswer, which finishes, shows the next factor or lets the user try again. The
 * present model, its form and _nextFactor, the signal that stops pending work, are shared by all
 * these steps.
 */
import { HttpHeaders } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, EnvironmentInjector, OnDestroy } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  exhaustMap,
  finalize,
  first,
  from,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  takeUntil,
  throwError,
  timer,
} from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { PayControlFormComponent } from 'corvane/pay-control/pay-control-form.component';
import { TransactionStateTypes } from 'corvane/pay-control/transaction-state';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { RuTokenModel } from 'corvane/security/core/ru-token.model';
import { isCryptoType, isPayControlType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { OtpFormComponent } from 'corvane/security/forms/otp-form.component';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { SmsFormMobileComponent } from 'corvane/security/forms/sms-form-mobile.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { AdditionalAuthEndPoints } from './additional-auth.end-points';
import { AdditionalAuthModel } from './additional-auth.model';
import { AdditionalAuthService } from './additional-auth.service';
import { AdditionalAuthViewModel } from './additional-auth.view-model';

/**
 * In milliseconds: the wait before the first question to the server, and the interval of the ticks
 * after it.
 */
const payControlPause = 3000;

/** Shows one factor after the other in the right form. `submit` emits when all have been accepted. */
@Component({
  selector: 'additional-auth-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectFormControlComponent,
    KwUiButtonComponent,
    OtpFormComponent,
    PayControlFormComponent,
    SmsFormMobileComponent,
    TranslatePipe,
  ],
  providers: [SecurityFormManagerService],
  templateUrl: './additional-auth-form.component.html',
  styleUrl: './additional-auth-form.component.scss',
})
export class AdditionalAuthFormComponent extends ModalBaseComponent implements OnDestroy {
  /** The log-in can't go on: the user is blocked, or the session has ended. */
  readonly refused = new Subject<ErrorModel>();

  /**
   * Replaced with each factor; undefined until the first one is shown.
   */
  form?: AdditionalAuthViewModel;

  /**
   * The factor being asked for. _takeAnswer compares answers with this very instance, so it must
   * not be copied on the way.
   */
  private _model = new AdditionalAuthModel();
  /**
   * Ends the requests and the polling that belong to the former factor.
   */
  private readonly _nextFactor = new Subject<void>();

  constructor(
    private readonly _additionalAuth: AdditionalAuthService,
    private readonly _formManager: SecurityFormManagerService,
    private readonly _certificates: CryptoLibService,
    private readonly _request: AuthorizedRequestService,
    private readonly _translate: TranslateService,
    private readonly _injector: EnvironmentInjector,
    private readonly _modals: IModalService,
  ) {
    super();
  }

  /** The form for the present factor; "certificate" while the user still has to choose one. */
  get kind(): 'certificate' | 'code' | 'otp' | 'paycontrol' | undefined {
    // Not `contains`, which ignores disabled controls: they are disabled while an answer is being checked.
    if (!this.form || !('SecurityForm' in this.form.Form.controls))
      return this.form?.SelectSecurityTypeForm.Initialized ? 'certificate' : undefined;
    const type = this._model.SecurityModel?.Type;
    if (type === SecurityTypes.OTP_TOKEN) return 'otp';
    // Every other type is answered with the code form.
    return isPayControlType(type) ? 'paycontrol' : 'code';
  }

  override initialize(model: AdditionalAuthModel): void {
    this._show(model);
  }

  ngOnDestroy(): void {
    // Emitting is what stops pending work; completing alone would not, as takeUntil ignores the
    // completion of its signal.
    this._nextFactor.next();
    this._nextFactor.complete();
  }

  /** Sends the user's answer. */
  submitForm(): void {
    const { form } = this;
    // Polling calls this method as well as the user, so a second answer is held back while the
    // first is still being checked.
    if (!form || form.SecurityForm?.Loading) return;
    form.updateModel(this._model);
    this._run(this._additionalAuth.additionalAuth(this._model, this._nextFactor), (answer) => this._takeAnswer(answer));
  }

  /** Starts the factor again, with another code. */
  restart(): void {
    this.form?.restart();
    // The answer passes through _show, so a new model and a new form replace the present ones even
    // if the type of factor is the same.
    this._run(this._additionalAuth.startAdditionalAuth(true), (model) => this._show(model));
  }

  /**
   * Continues with the chosen certificate, whether the user picked it or _offerCertificates did.
   * PayControl needs a confirmation in the application first; the other types sign at once.
   * Without a choice nothing happens.
   */
  useCertificate(): void {
    const certificate = this.form?.SelectSecurityTypeForm.toModel();
    const { SecurityModel: security } = this._model;
    if (!certificate) return;
    if (security instanceof PayControlSecurityModel) this._askApplication(security, certificate);
    else this._signIn(certificate);
  }

  private _run<T>(work: Observable<T>, next: (value: T) => void): void {
    // Remembered here because the callback may put another form in its place, and the one that was
    // locked is the one to unlock. Finalize also unlocks it after an error or when the next factor
    // interrupts the work.
    const form = this.form?.SecurityForm;
    form?.setChecking(true);
    work
      .pipe(
        takeUntil(this._nextFactor),
        finalize(() => form?.setChecking(false)),
      )
      .subscribe({
        next: (value) => {
          // Called first, as the answer may then clear or lock the field.
          form?.setChecking(false);
          next(value);
        },
        // An error without a text is replaced with the general one, so the user never gets an
        // empty message.
        error: (error: ErrorModel) => {
          form?.OnRefreshFailed.next();
          // The session has ended, so the log-in can't go on. After other errors the user can try again.
          if (error.StatusCode === 401 || error.StatusCode === 403) this.refused.next(error);
          else this._modals.abovePin.showError(error.ErrorText ? error : ErrorModel.EmptyErrorText);
        },
      });
  }

  /**
   * Sorts the server's answer. The order matters: success ends everything, another model means
   * another factor, and only what remains is a rejected answer to the present factor.
   */
  private _takeAnswer(answer: AdditionalAuthModel): void {
    const { SecurityModel: security } = answer;
    if (answer.Success) {
      this.submit.next(answer);
      return;
    }
    // submitForm hands over this._model, so getting the same instance back means that the factor
    // is still open.
    if (answer !== this._model) {
      this._show(answer);
      return;
    }
    // Translated in place before the form reads it, as fromModel takes the text from this model.
    if (security?.ErrorText) security.ErrorText = this._translate.instant(security.ErrorText);
    this.form?.fromModel(answer);
    // No further attempt is possible, so the log-in ends with an error instead of leaving a form
    // that can't be used.
    if (this.form?.Failed || security?.BlockingInfo.IsBlocked)
      this.refused.next(ErrorModel.create('Учетная запись заблокирована. Восстановите доступ или обратитесь в банк'));
  }

  private _show(model: AdditionalAuthModel): void {
    const type = model.SecurityModel?.Type;
    if (type === SecurityTypes.NONE) {
      this.submit.next(model);
      return;
    }
    // Must come before the new factor's requests start, as it would cancel those too. It also ends
    // the request that delivered this model, whose value has already been received.
    this._nextFactor.next();
    this._model = model;
    this.form = new AdditionalAuthViewModel(model);
    // These two groups need a certificate before anything can be answered; the same test that
    // selects the group later filters the certificates.
    if (isPayControlType(type) || isCryptoType(type)) this._offerCertificates(isPayControlType(type) ? isPayControlType : isCryptoType);
    else this._showAnswerForm();
  }

  /**
   * Creates the fields for the present factor and attaches them to the form. Until then kind
   * reports no answer form.
   */
  private _showAnswerForm(): void {
    const { SecurityModel: security } = this._model;
    if (!security) return;
    this._run(this._formManager.createSecurityViewModel(security), (form) => {
      // These fields don't translate their labels themselves.
      for (const control of form.Controls) control.setOptions({ label: this._translate.instant(control.Label) });
      this.form?.setFormViewModel(form);
    });
  }

  /**
   * Keeps the certificates that suit the factor. With none the log-in is refused, with several the
   * user chooses, and a single one is used without asking: of three certificates with one
   * suitable, that one is taken straight away.
   */
  private _offerCertificates(isWanted: (type: SecurityTypes) => boolean): void {
    this._run(this._certificates.getCryptoServicesList(), (all) => {
      const certificates = all.filter(({ CryptoTypeCode }) => isWanted(CryptoTypeCode));
      if (!certificates.length) {
        this.refused.next(ErrorModel.create('У вас нет действующей подписи для этого способа входа'));
        return;
      }
      this.form?.setupCertSelect(certificates);
      if (certificates.length > 1) return;
      // useCertificate reads the choice from the form, so it has to be set there first.
      this.form?.SelectSecurityTypeForm.setFormValue('Certificate', certificates[0]);
      this.useCertificate();
    });
  }

  /**
   * Has the server send the request to the application, then shows the form and waits. The
   * transaction must be stored before the polling starts, because _waitForApplication reads it
   * just once, when called.
   */
  private _askApplication(security: PayControlSecurityModel, { Id }: CertificateModel): void {
    this._run(this._additionalAuth.additionalAuthPayControlSend(Id), (transactions) => {
      security.CertificateId = Id;
      security.setTransaction(transactions);
      this._showAnswerForm();
      this._waitForApplication(security);
    });
  }

  private _waitForApplication({ Transaction }: PayControlSecurityModel): void {
    const { confirmed, declined } = TransactionStateTypes;
    // Ticks at 3, 6, 9 seconds and so on, but exhaustMap drops those that come while a check is
    // pending: a check begun at 3 that takes 7 seconds is followed by the one at 12. Errors
    // without a status count as 500 and only skip a turn, while those below 500 end the polling.
    // As takeUntil stands after first, moving on completes quietly instead of raising an
    // EmptyError.
    timer(payControlPause, payControlPause)
      .pipe(
        exhaustMap(() =>
          this._additionalAuth.additionalAuthPayControlCheck(Transaction?.Id).pipe(
            // The connection may be lost while the user is in the other app.
            catchError((error: ErrorModel) => ((error.StatusCode ?? 500) < 500 ? throwError(() => error) : EMPTY)),
          ),
        ),
        first((state) => state === confirmed || state === declined),
        takeUntil(this._nextFactor),
      )
      .subscribe({
        // A confirmation is sent on like an answer typed by the user; a refusal in the application
        // counts as cancelling.
        next: (state) => (state === confirmed ? this.submitForm() : this.cancel.next(undefined)),
        // The user can still enter the application's password.
        error: () => undefined,
      });
  }

  private _signIn(certificate: CertificateModel): void {
    // Not entering the PIN yields no value, and _run reacts to values and errors only. The default
    // turns that case into undefined, so that the form can be cancelled.
    this._run(this._sign(certificate).pipe(defaultIfEmpty(undefined)), (answer) => {
      if (answer) this._takeAnswer(answer);
      else this.cancel.next(undefined);
    });
  }

  /** Completes without a value when the user doesn't enter the token's PIN. */
  private _sign(certificate: CertificateModel): Observable<AdditionalAuthModel> {
    const { SecurityModel: security } = this._model;
    // A separate model carries the certificate's data and later the signature, so the present
    // factor stays unchanged if signing fails.
    const signing = new CryptoSecurityModel(certificate.CryptoTypeCode);
    signing.CertId = certificate.Id;
    signing.DeviceId = certificate.DeviceId;
    signing.CertificateSerial = certificate.Serial;
    signing.CryptoLibId = certificate.LibId;
    return this._getDataToSign(security instanceof RuTokenModel ? security.Data : undefined).pipe(
      // Loaded separately, as only users with a token need it.
      switchMap((data) =>
        from(loadPart(() => import('./sign-with-token'))).pipe(
          switchMap(({ signWithToken }) => signWithToken(signing, data, this._injector)),
        ),
      ),
      switchMap((signature) => {
        // Reached only with a signature; when the PIN is not entered, nothing is sent.
        signing.SignedData = signature;
        return this._additionalAuth.additionalAuth(new AdditionalAuthModel(signing));
      }),
      map((answer) => {
        // Thrown so that it reaches the error handler in _run instead of being taken for an
        // ordinary answer.
        if (answer.Canceled) throw ErrorModel.create('Подпись не принята');
        return answer;
      }),
    );
  }

  private _getDataToSign(given?: string): Observable<string> {
    // An empty text counts as missing, so the data is then requested from the server.
    if (given) return of(given);
    return this._request
      .getLocked(AdditionalAuthEndPoints.AdditionalAuthGetDateForSigning, {
        headers: new HttpHeaders({ Accept: 'text/plain' }),
        responseType: 'text',
      })
      .pipe(map((response) => String(readAnswer(response))));
  }
}
