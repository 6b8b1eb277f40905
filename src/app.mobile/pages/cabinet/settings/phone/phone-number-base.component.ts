import { Directive, EventEmitter, OnDestroy, OnInit, Output } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, finalize, Observable, of, Subject, takeUntil } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { PendingClaimService } from '../pending-claim.service';
import { ChangePhoneFormViewModel } from './change-phone-form.view-model';
import { AccessOldPhone } from './change-phone.model';
import { ChangePhoneSecurityFormViewModel } from './change-phone-security-form.view-model';

const newPhonePrompt =
  'Введите короткий код из SMS, отправленный на новый номер телефона, указанный в заявлении. После подтверждения нового номера телефона Вы сможете подписать заявление и отправить его в Банк.';
const oldPhonePrompt = 'Введите короткий код из SMS, отправленный на текущий номер телефона, привязанный к профилю.';

/**
 * Changes the phone number to which the bank sends its codes. The steps: access to the current number, the new number, a code sent to it
 * and, for some users, one sent to the current number. Then the user signs the claim that the bank has created.
 */
@Directive()
export class PhoneNumberBaseComponent implements OnInit, OnDestroy {
  @Output() readonly cancel = new EventEmitter<void>();

  model = new ChangePhoneFormViewModel();
  readonly employee = new Reading(() => this._userService.getEmployee(), {
    show: ({ PhoneMasked }) => {
      this.phoneMasked = PhoneMasked ?? '';
      this.model.setFormValue('OldPhone', this.phoneMasked);
    },
    isFixed: true,
  });
  showChangingPhoneNumber = false;
  showTransactionConfirmation = false;
  showAlert = false;
  /** The current number, with some digits hidden by the bank. */
  phoneMasked = '';
  requirementText = 'Введите новый номер телефона и подтвердите его. Код поступит в SMS на ваш новый номер. У вас будет 3 попытки.';
  alertText = 'Для смены номера телефона обратитесь в офис Банка';
  promptText = '';
  isNewPhoneConfirmed?: boolean;
  errorText = '';
  tokenName = '';
  cryptoName = '';
  /** A request of the current step is running. */
  sending = false;

  protected readonly _destroyed = new Subject<void>();

  constructor(
    protected readonly _userService: UserCorporateService,
    protected readonly _cryptoLib: CryptoLibService,
    protected readonly _claim: PendingClaimService,
    protected readonly _modalService: IModalService,
    protected readonly _router: Router,
  ) {}

  ngOnInit(): void {
    this.convertSecretWord();
    this.employee.read();
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
    this.model.unsubscribeFromChanges();
  }

  get hasAccess(): boolean {
    return this.model.getFormValue('AccessOldPhone') !== AccessOldPhone.No;
  }

  setAccessOldPhone(hasAccess: boolean): void {
    if (hasAccess) {
      this.model.setFormValue('AccessOldPhone', AccessOldPhone.Yes);
      this.changePhoneNumber();
      return;
    }
    this.sending = true;
    this._cryptoLib
      .getCryptoServicesList()
      .pipe(
        finalize(() => (this.sending = false)),
        takeUntil(this._destroyed),
      )
      .subscribe({
        next: (certificates) => this._proveWithoutPhone(certificates),
        error: (failure: ErrorModel) => this.showErrorText(describe(failure)),
      });
  }

  changePhoneNumber(): void {
    this.showChangingPhoneNumber = true;
  }

  confirmNewPhoneNumber(): void {
    this.showTransactionConfirmation = true;
  }

  noAccessToPhone(): void {
    this.showAlert = !this.showAlert;
  }

  showErrorText(text = ''): void {
    this.errorText = text;
    // Clears a wrong code for the next try. A code that was lost on the way stays.
    if (!text && this.model.SecurityForm?.AttemptsCount) this.model.SecurityForm.forgetUsedCode();
  }

  /** The bank stores the word in capitals and without spaces. */
  convertSecretWord(): void {
    this.model
      .valueChanges('SecretWord')
      .pipe(takeUntil(this._destroyed))
      .subscribe((word: string | null) =>
        this.model.setFormValue('SecretWord', (word ?? '').replace(/\s/g, '').toUpperCase(), false, false),
      );
  }

  submitForm(): void {
    if (this.sending) return;
    if (this.model.SecurityForm) this._confirmCode(this.model.SecurityForm);
    else this.getSmsCode();
  }

  /** With `openStep` false the user is already at the step for the code and only requests another one. */
  getSmsCode(openStep = true): void {
    this.promptText = newPhonePrompt;
    this.model.SecurityForm?.useCode();
    this._send(this._userService.changeNumber(this.model)).subscribe(({ ErrorModel: error, Result }) => {
      if (error && this.isNewPhoneConfirmed) this.promptText = oldPhonePrompt;
      if (error) this.showErrorText(describe(error));
      else if (Result?.status) {
        this.model.Id = Result.id;
        this._expectNextCode();
        this.isNewPhoneConfirmed = undefined;
        if (openStep) this.confirmNewPhoneNumber();
      }
    });
  }

  /** The codes can't be used again, so after a cancelled signature the user can sign the same claim. */
  sign(claim?: DocumentIdentity): void {
    this._claim
      .sign(claim)
      .pipe(takeUntil(this._destroyed))
      .subscribe(() => {
        this.model.markAsUsed();
        void this._router.navigate(['/cabinet/documents'], { queryParams: { selectedTab: 'claims' } });
        this.cancel.emit();
      });
  }

  private _proveWithoutPhone(certificates: CertificateModel[] | null): void {
    this.model.setFormValue('AccessOldPhone', AccessOldPhone.No);
    const isSms = ({ CryptoTypeCode }: CertificateModel) => CryptoTypeCode === SecurityTypes.INPUT_CODE;
    if (certificates?.length) {
      const [first] = certificates;
      this.tokenName = certificates.find(isSms)?.HexSerial ?? '';
      this.cryptoName = [first.SubjectName, first.CryptoTypeCode].join(' ');
    }
    const signsBySms = !certificates || certificates.some((certificate) => isSms(certificate) && certificate.Status === 'new');
    if (signsBySms) this.noAccessToPhone();
    else this.changePhoneNumber();
  }

  private _confirmCode(form: ChangePhoneSecurityFormViewModel): void {
    form.useCode();
    this._send(this._userService.confirmNumber(this.model)).subscribe(({ ErrorModel: error, Result }) => {
      if (error) this._refuseCode(form, error);
      else if (Result?.status === 'new') this.sign(DocumentIdentity.fromDto(Result));
      else if (Result?.status === 'authorization_code') {
        this.isNewPhoneConfirmed = true;
        this.promptText = oldPhonePrompt;
        this._expectNextCode();
      }
    });
  }

  /** Keeps the field, as the phone may have filled in the next code before the bank's answer comes. */
  private _expectNextCode(): void {
    this.model.SecurityForm ??= new ChangePhoneSecurityFormViewModel();
    this.model.SecurityForm.AttemptsCount = undefined;
    this.model.SecurityForm.forgetUsedCode();
  }

  private _refuseCode(form: ChangePhoneSecurityFormViewModel, refusal: ErrorModel): void {
    this.showErrorText(describe(refusal));
    // Without a number of attempts the refusal doesn't count as the last one.
    const left = parseInt(String(refusal.LeftAttemptsTemp), 10);
    form.AttemptsCount = Number.isNaN(left) ? undefined : left;
    if (!(left <= 0)) return;
    this._userService.logout();
    this._modalService.showError(describe(refusal));
  }

  /** A lost connection is shown like a refusal. */
  private _send<T>(request: Observable<OperationFunctionResultModel<T>>): Observable<OperationFunctionResultModel<T>> {
    this.sending = true;
    return request.pipe(
      catchError((failure) => of(new OperationFunctionResultModel<T>().error(ErrorModel.safeCast(failure)))),
      finalize(() => (this.sending = false)),
      takeUntil(this._destroyed),
    );
  }
}

/** The bank's firewall gives no reason. */
const describe = ({ ErrorText }: ErrorModel) => ErrorText || ErrorModel.EmptyErrorText;
