/*
 * Runs the two requests of restoring access over one shared form view model. sendRequisites()
 * sends the data and, on success, puts a code form and a confirmation into the model, which
 * confirmReaction() reads back together with the typed code. A refusal in the first step comes out
 * as false with a message and a request for a new captcha. A wrong code comes out as a stream
 * error instead, the kind of signal that confirmRetryStrategy() counts.
 */
import { FactoryProvider } from '@angular/core';
import { catchError, finalize, map, Observable, of, switchMap, take, tap, throwError, timer } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SMSSecurityFormViewModel } from 'corvane/security/forms/sms-security-form.view-model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { RestoreEmployeeConfirmModel } from './restore-employee-confirm.model';
import { RestoreEmployeeFormViewModel } from './restore-employee-form.view-model';
import { RestoreAnswerDto } from 'corvane/security/restore/restore-employee.model';
import { RestoreEmployeeOptions } from './restore-employee.options';

/**
 * Counts all tries, the first one included, not the repeats after it.
 */
export const MAX_ATTEMPTS_ENTER_SMS_CODE = 3;

/** Restores access for an employee: sends their data, asks for the code, and lets them correct a wrong one. */
export class RestoreEmployeeService {
  constructor(
    private readonly _userService: UserCorporateService,
    protected readonly _modalService: IModalService,
    readonly options: RestoreEmployeeOptions,
  ) {}

  static getProvider(options: RestoreEmployeeOptions): FactoryProvider {
    return {
      provide: RestoreEmployeeService,
      // The options come from the closure, not from injection, so deps lists just the two
      // services, in the order of these parameters.
      useFactory: (user: UserCorporateService, modals: IModalService) => new RestoreEmployeeService(user, modals, options),
      deps: [UserCorporateService, IModalService],
    };
  }

  /** Does nothing by default, as the application opens its page itself. */
  openRestore(): void {}

  /**
   * Emits true when the code can be asked for and false on a refusal. A failed request also
   * becomes false, so subscribers need no error handler for it.
   */
  sendRequisites(model: RestoreEmployeeFormViewModel): Observable<boolean> {
    const unknown = 'Неизвестная ошибка. Проверьте введенные данные';
    // Set at the call, not on subscription, so the caller must subscribe for finalize to lower it
    // again.
    model.Loading = true;
    return this._userService.restoreEmployee<RestoreAnswerDto>(model.toModel().toDto()).pipe(
      take(1),
      map(({ IsSuccess, Result, ErrorModel: error }) => {
        // A success without an id counts as a refusal, because the confirmation is built from this
        // answer.
        if (!IsSuccess || !Result?.id) {
          // Empty texts are skipped. For example, a Result without an id or any text gives the
          // unknown error, while a missing Result asks the user to check the data.
          const fallback = Result ? unknown : 'Проверьте введенные данные';
          return this._refuse(model, Result?.errorMessage || error?.ErrorText || fallback);
        }
        model.Message = '';
        const securityForm = new SMSSecurityFormViewModel(new SecurityModel(SecurityTypes.INPUT_CODE), { placeholder: '' });
        model.setSecurityForm(securityForm, new RestoreEmployeeConfirmModel(Result));
        return true;
      }),
      catchError(() => of(this._refuse(model, unknown))),
      finalize(() => (model.Loading = false)),
    );
  }

  confirmReaction(model: RestoreEmployeeFormViewModel): Observable<RestoreAnswerDto> {
    model.Loading = true;
    // The code is read here, once per call, so a new code needs a new call. Subscribing again
    // would reuse the same DTO.
    return this.sendRestoreRequest(model.toSecurityModel().toDto()).pipe(
      tap(() => model.setSuccess()),
      catchError((failure: unknown) => {
        // sendRestoreRequest() may throw an Error with an empty message, in which case the general
        // text for a wrong code is used below.
        const message = failure instanceof Error ? failure.message : failure instanceof ErrorModel ? failure.ErrorText : '';
        model.CodeError = typeof failure === 'string' ? failure : message || 'Неверный код';
        model.restart();
        // Subscribers receive the text that is shown, not the original failure.
        return throwError(() => model.CodeError);
      }),
      finalize(() => (model.Loading = false)),
    );
  }

  sendRestoreRequest(dto: ReturnType<RestoreEmployeeConfirmModel['toDto']>): Observable<RestoreAnswerDto> {
    return this._userService.restoreEmployeeConfirm<RestoreAnswerDto>(dto).pipe(
      map(({ IsSuccess, Result, ErrorModel: error }) => {
        if (IsSuccess && Result?.id) return Result;
        // Throwing inside map turns a refused answer into a stream error, so refusals and failed
        // requests reach the same catchError.
        throw new Error(extractTextFromRestoreError(Result, error));
      }),
    );
  }

  /** For a stream of codes that the user sends: after a wrong one it waits for the next, and after the last attempt it fails. */
  confirmRetryStrategy(maxRetryAttempts = MAX_ATTEMPTS_ENTER_SMS_CODE): (failures: Observable<unknown>) => Observable<unknown> {
    // Has the form of a notifier for RxJS retryWhen. With 3 attempts, the failures at index 0 and
    // 1 give timer(0), which asks for a new subscription, and index 2 gives 3 >= 3 and passes the
    // failure on. The index doesn't start again after a success in between.
    return (failures) =>
      failures.pipe(switchMap((failure, index) => (index + 1 >= maxRetryAttempts ? throwError(() => failure) : timer(0))));
  }

  private _refuse(model: RestoreEmployeeFormViewModel, message: string): boolean {
    model.Message = message;
    // The captcha arrives on a subscription of its own, so Loading may drop before it does. If it
    // can't be loaded, the former captcha and the typed answer stay.
    this._userService.getCaptcha().subscribe({ next: (captcha) => model.setCaptchaModel(captcha), error: () => undefined });
    return false;
  }
}

/**
 * Gives the first text that isn't empty, or an empty string if there is none.
 */
export function extractTextFromRestoreError(result?: RestoreAnswerDto, error?: ErrorModel): string {
  return result?.errorMessage || result?.errorText || error?.ErrorText || '';
}
