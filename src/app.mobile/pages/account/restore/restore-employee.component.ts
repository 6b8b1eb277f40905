/*
 * Restores an employee's access in two steps. restorePassword() or restoreLogin() sends the
 * requisites with the captcha answer; onResponse() keeps the answer and its keys and opens the SMS
 * dialog, and confirmSms() sends them back together with the code. The requests of that chain run
 * through _run(), which holds the loading flag and drops the answer when the page is left. A
 * refused first request fetches a new captcha, while a refused code leaves the dialog open so that
 * it can be entered again.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { FormBuilder, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Observable, Subject, takeUntil } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CustomInputComponent } from 'corvane/form-controls/components/text/custom-input.component';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { RestoreEmployeeCaptchaModel } from 'corvane/security/restore/restore-employee-captcha.model';
import { RestoreAnswerDto, RestoreEmployeeDto, splitFullName } from 'corvane/security/restore/restore-employee.model';
import { KwContentMobileComponent } from 'corvane/shared/components/navigate-bar/kw-content-mobile.component';
import { NavbarMobileComponent } from 'corvane/shared/components/navigate-bar/navbar-mobile.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/**
 * Refusals can arrive as ordinary answers, in Result.errorMessage or in ErrorModel, so a request
 * that didn't fail still has to be checked for both.
 */
type Answer = OperationFunctionResultModel<RestoreAnswerDto>;

/** Letters of both alphabets, digits and the special characters that the bank accepts in a secret word. */
const secretWord = /^[A-Za-zа-яА-ЯёЁ0-9!№#$%&()*.,/:;<=>?[@+-_]{1,64}$/;

/** New access for an employee who has forgotten the password or the login: requisites, a code by SMS, a temporary password. */
@Component({
  selector: 'app-restore-employee',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomIconComponent,
    CustomInputComponent,
    CustomModalComponent,
    HintMarkComponent,
    KwContentMobileComponent,
    KwUiButtonComponent,
    NavbarMobileComponent,
    PageContentMobileComponent,
    ReactiveFormsModule,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './restore-employee.component.html',
  styleUrl: './restore-employee.component.scss',
})
export class RestoreEmployeeComponent implements OnInit, OnDestroy {
  readonly successMessagePassword =
    'На ваш номер телефона, указанный при регистрации, отправлен временный пароль для входа в систему. Его потребуется сменить при первом входе.';
  readonly successMessageLogin =
    'На ваш адрес электронной почты отправлен новый логин для входа в систему. При необходимости логин вы сможете изменить в настройках вашего аккаунта. Также на ваш номер телефона направлен новый пароль для входа в систему, который вам нужно будет изменить при первом входе.';

  showHint = false;
  showSecretWord = false;
  showSmsConfirm = false;
  showConfirmSuccess = false;
  isVLM = false;
  loading = false;

  /** The login is restored, not the password. */
  isLogin = false;
  /** The company is identified by a settlement account instead of its INN. */
  toRight = false;

  readonly passwordForm = this.createPasswordForm();
  readonly loginForm = this.createLoginForm();
  readonly mainForm = this.createMainForm();
  /**
   * This control and accountControl stand outside mainForm, because only the one that toRight
   * picks is checked and sent; inside the form the empty other one would keep it invalid.
   */
  readonly innControl = this._control(/^(\d{5}|\d{10}|\d{12})$/);
  readonly accountControl = this._control(/^\d{20}$/);
  readonly smsControl = this._control(/^\d+$/);
  smsConfirmError = '';

  captcha?: RestoreEmployeeCaptchaModel;
  readonly callCenterPhone = AppOptions.Instance.CallCenterPhone;

  /**
   * The latest accepted answer; confirmSms() returns its fields to the server.
   */
  private _answer: RestoreAnswerDto = {};
  /** Keys that identify the request. A second request on this page uses the same ones. */
  private _keys?: Pick<RestoreAnswerDto, 'id' | 'clientUuid' | 'uuid'>;
  private readonly _left = new Subject<void>();

  constructor(
    private readonly _formBuilder: FormBuilder,
    private readonly _userService: UserCorporateService,
    private readonly _modalService: IModalService,
  ) {}

  get isRestorePasswordDataValid(): boolean {
    return this.passwordForm.valid && this._isMainDataValid;
  }

  get isRestoreLoginDataValid(): boolean {
    return this.loginForm.valid && this._isMainDataValid;
  }

  get captchaPicture(): string {
    const image = this.captcha?.Image ?? '';
    // The picture may come as bare base64 text: 'AAAA' becomes 'data:image/png;base64,AAAA'. A
    // ready data address stays as it is, and an empty picture stays empty instead of turning into
    // a prefix without data.
    return !image || image.startsWith('data:image/') ? image : `data:image/png;base64,${image}`;
  }

  private get _isMainDataValid(): boolean {
    // loading counts as invalid, which keeps a second press from sending the request twice.
    return this.mainForm.valid && (this.toRight ? this.accountControl : this.innControl).valid && !this.loading;
  }

  ngOnInit(): void {
    this.isVLM = !!AppOptions.Instance.IsVLM;
    this.reloadCapcha();
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }

  createPasswordForm(): FormGroup<{ login: FormControl<string>; phone: FormControl<string> }> {
    return this._formBuilder.group({ login: this._control(), phone: this._control(/^\d{11}$/) });
  }

  createLoginForm(): FormGroup<{ fio: FormControl<string>; passport: FormControl<string> }> {
    return this._formBuilder.group({ fio: this._control(), passport: this._control(/^\d{4}$/) });
  }

  createMainForm(): FormGroup<{ secret: FormControl<string>; capcha: FormControl<string> }> {
    return this._formBuilder.group({ secret: this._control(secretWord), capcha: this._control() });
  }

  prepareLoginRestoreData(): RestoreEmployeeDto {
    const { fio, passport } = this.loginForm.getRawValue();
    return { ...splitFullName(fio), docnum: passport, restoreLogin: true, ...this.prepareMainRestoreData() };
  }

  prepareMainRestoreData(): RestoreEmployeeDto {
    const { secret, capcha } = this.mainForm.getRawValue();
    // The typed answer must belong to the picture whose encoded form goes with it, which is why
    // reloadCapcha() empties the field. The company is named by its INN or by its account, never
    // by both.
    return {
      agreeRules: 'true',
      captchaAnswer: capcha,
      captchaEncodedAnswer: this.captcha?.EncodedCaptcha,
      secretWord: secret,
      ...(this.toRight ? { accNumber: this.accountControl.value } : { inn: this.innControl.value }),
    };
  }

  restorePassword(): void {
    if (this.isRestorePasswordDataValid) this._send({ ...this.passwordForm.getRawValue(), ...this.prepareMainRestoreData() });
  }

  restoreLogin(): void {
    if (this.isRestoreLoginDataValid) this._send(this.prepareLoginRestoreData());
  }

  onResponse({ Result, ErrorModel: error }: Answer): void {
    const refusal = Result?.errorMessage || error?.ErrorText;
    // An answer without Result and without words is a failure too.
    if (refusal || !Result) {
      this.reloadCapcha();
      this._modalService.showError(refusal || 'Произошла ошибка');
      return;
    }
    const { id, clientUuid, uuid } = Result;
    this._answer = Result;
    // Keeps the keys of the first accepted request. If a second one returns id 2 after id 1,
    // confirmSms() still sends id 1.
    this._keys ??= { id, clientUuid, uuid };
    this.showSmsConfirmAlert();
  }

  showSmsConfirmAlert(): void {
    this.smsControl.reset('');
    this.smsConfirmError = '';
    this.showSmsConfirm = true;
  }

  confirmSms(): void {
    if (this.loading || this.smsControl.invalid) return;
    this.smsConfirmError = '';
    // The order decides: _keys replaces the same fields of _answer, and the code comes last so
    // that no field of the answer can replace it.
    const confirmation = { ...this._answer, ...this._keys, authCode: this.smsControl.value };
    this._run(this._userService.restoreEmployeeConfirm<RestoreAnswerDto>(confirmation)).subscribe({
      next: ({ Result, ErrorModel: error }) => {
        const refusal = Result?.errorMessage || Result?.errorText || error?.ErrorText;
        if (refusal) {
          // The dialog stays open with the reason, and the user can try another code.
          this.smsConfirmError = refusal;
          return;
        }
        this.showSmsConfirm = false;
        if (Result) this.showConfirmSuccess = true;
        else this._modalService.showError('Произошла ошибка');
      },
      error: (error: ErrorModel) => {
        // A request that fails closes the dialog, unlike a refused code, and its message is shown
        // by the modal service.
        this.showSmsConfirm = false;
        this._modalService.showError(error.ErrorText || 'Произошла ошибка');
      },
    });
  }

  sendCodeAgain(): void {
    if (this.loading) return;
    this.smsConfirmError = '';
    this._run(this._userService.restoreEmployeeSendAgain<RestoreAnswerDto>({ ...this._keys })).subscribe({
      // An empty text means success and clears the message. An ErrorModel without words still has
      // to show something, hence the general text. Neither outcome closes the dialog, and the keys
      // stay those of the first request.
      next: ({ Result, ErrorModel: error }) =>
        (this.smsConfirmError = Result?.errorMessage || (error ? error.ErrorText || 'Произошла ошибка' : '')),
      error: (error: ErrorModel) => (this.smsConfirmError = error.ErrorText || 'Произошла ошибка'),
    });
  }

  reloadCapcha(): void {
    this.mainForm.controls.capcha.reset('');
    // When this fails, captcha becomes undefined and captchaPicture an empty string, so no
    // outdated picture is left to answer.
    this._userService
      .getCaptcha()
      .pipe(takeUntil(this._left))
      .subscribe({ next: (captcha) => (this.captcha = captcha), error: () => (this.captcha = undefined) });
  }

  toggleHint(): void {
    this.showHint = !this.showHint;
  }

  private _send(data: RestoreEmployeeDto): void {
    this._run(this._userService.restoreEmployee<RestoreAnswerDto>(data)).subscribe({
      next: (answer) => this.onResponse(answer),
      error: (error: ErrorModel) => {
        this.reloadCapcha();
        this._modalService.showError(error.ErrorText || 'Произошла ошибка');
      },
    });
  }

  private _run<T>(request: Observable<T>): Observable<T> {
    // Set on the call, not on subscription, so the returned request must be subscribed to or
    // loading stays on. finalize() stands before takeUntil(), so it also runs when the page is
    // left, and no handler gets an answer after that.
    this.loading = true;
    return request.pipe(
      finalize(() => (this.loading = false)),
      takeUntil(this._left),
    );
  }

  private _control(pattern?: RegExp): FormControl<string> {
    // Angular's pattern validator accepts an empty value, so filledIn is there in both cases.
    // nonNullable makes reset() return to '' and keeps null out of the type.
    const validators = pattern ? [filledIn, Validators.pattern(pattern)] : [filledIn];
    return new FormControl('', { nonNullable: true, validators });
  }
}
