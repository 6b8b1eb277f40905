/*
 * Takes a log-in through its additional factors, one request at a time. `startAdditionalAuth`
 * reads which factor is due, and `additionalAuth` chooses the request by the type in the model.
 * The result is either the same model, changed in place, or a new one for the next factor. A
 * refused answer usually arrives as a value, so callers have to look at Success and Canceled as
 * well as at errors. When an answer may have been lost, the service asks which factor is due
 * before it reports a failure.
 */
import { Injectable } from '@angular/core';
import { catchError, EMPTY, map, NEVER, Observable, of, takeUntil, tap, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { TransactionStateTypes } from 'corvane/pay-control/transaction-state';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { PayControlTransactionDto } from 'corvane/security/core/pay-control-transaction.model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import {
  AuthResultDto,
  CertificateRequestDto,
  NotificationRequestDto,
  OtpRequestDto,
  PayControlCheckDto,
  PayControlConfirmRequestDto,
  PayControlTransactionAnswerDto,
} from './additional-auth.dto';
import { AdditionalAuthEndPoints } from './additional-auth.end-points';
import { AdditionalAuthModel } from './additional-auth.model';
import { additionalAuthResponseToSecurityModel } from './additional-auth-response-to-security.model';
import { buildErrorText } from './attempts-text';
import { authResultToSecurityModel } from './auth-result-to-security.model';

/** The additional factors after the password: reads the next one, and sends the user's answer. */
@Injectable({ providedIn: 'root' })
export class AdditionalAuthService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  startAdditionalAuth(restart = false): Observable<AdditionalAuthModel> {
    const { AdditionalAuth } = AdditionalAuthEndPoints;
    // `restart` is in the body in both cases, but in the query only when it's true.
    return this._request.postLocked(AdditionalAuth, { restart }, restart ? { params: { restart } } : undefined).pipe(
      // A refusal may come with status 200, too. It has a text and a code other than 0: some banks add one of them when all is well.
      tap((response) => {
        const { ErrorCode, ErrorText } = ErrorModel.safeCast(response);
        // Called only because it throws for a refusal; its result isn't used. The check of the
        // status lets a factor with status 201 pass even if it has a code and a text.
        if (response.StatusCode === 200 && ErrorText && ErrorCode) readAnswer(response);
      }),
      map((response) => additionalAuthResponseToSecurityModel(response) ?? fail(ErrorModel.safeCast(response))),
      // The server's answer with the factor may have the status 409 as well as 201.
      catchError((error: ErrorModel) => {
        // Errors thrown by the two steps above arrive here, too. If no factor can be read from
        // one, it goes on to the caller unchanged.
        const model = additionalAuthResponseToSecurityModel(error);
        return model ? of(model) : throwError(() => error);
      }),
    );
  }

  /** Yields the model with its result, or the model of the next factor. Completes without a value for a kind that can't be sent. */
  additionalAuth(model: AdditionalAuthModel, destroyer?: Observable<unknown>): Observable<AdditionalAuthModel> {
    // Failed requests reach the handler below only for one-time codes. The certificate and
    // PayControl methods turn theirs into a model with Canceled.
    return this._send(model, destroyer).pipe(
      catchError((error: ErrorModel) => {
        // The next factor has to be read with a request of its own. The model that was sent isn't
        // marked as successful.
        if (error.StatusCode === 461) return this.startAdditionalAuth();
        // With other statuses the code may have been accepted although the answer failed, so the
        // server is asked first.
        if (error.StatusCode !== 401) return this._askWhetherPassed(error);
        // A 401 without a body is read as an empty object: LeftAttempts becomes NaN, and the text
        // then has no count.
        authResultToSecurityModel((error.Data ?? {}) as AuthResultDto, model);
        if (model.SecurityModel) model.SecurityModel.ErrorText = this.buildErrorText(model.SecurityModel.LeftAttempts ?? NaN);
        return of(model);
      }),
    );
  }

  additionalAuthPayControlSend(certId: string): Observable<PayControlTransactionDto[]> {
    return this._request.put(AdditionalAuthEndPoints.AdditionalAuthPayControlSend, { certId }).pipe(
      map((response) => {
        const { qrCode, transactionId } = readAnswer<PayControlTransactionAnswerDto>(response);
        // The answer has one transaction, and the return type asks for a list, so it becomes a
        // list of one.
        return [{ documentId: null, id: transactionId, qrCode }];
      }),
    );
  }

  /** The user's decision in the confirmation application. */
  additionalAuthPayControlCheck(transactionId?: string): Observable<TransactionStateTypes> {
    // Only reads the decision and changes no model. Success is set later, by
    // `additionalAuthPayControlConfirm`.
    return this._request
      .put(AdditionalAuthEndPoints.AdditionalAuthPayControlCheck, { transactionId })
      .pipe(map((response) => readAnswer<PayControlCheckDto>(response).state));
  }

  /**
   * If `destroyer` fires while the PUT is running, the stream completes without a value and both
   * flags of the model stay false. The default NEVER lets the request run to its end.
   */
  additionalAuthPayControlConfirm(model: AdditionalAuthModel, destroyer: Observable<unknown> = NEVER): Observable<AdditionalAuthModel> {
    // The cast checks nothing. `_send` comes here only after it has compared the type; a direct
    // caller has to pass a model with PayControl data.
    const security = model.SecurityModel as PayControlSecurityModel;
    const body: PayControlConfirmRequestDto = {
      certId: security.CertificateId,
      code: security.Input,
      transactionId: security.Transaction?.Id,
    };
    // The same model may be sent again after a refusal, and the old Canceled must not survive into
    // the new attempt.
    clearOutcome(model);
    return this._request.put(AdditionalAuthEndPoints.AdditionalAuthPayControlConfirm, body).pipe(
      takeUntil(destroyer),
      map((response) => accept(model, response)),
      catchError((error: ErrorModel) => this._askAfterLostAnswer(error)),
      catchError((error: ErrorModel) => {
        // This handler has to be the second one: it also receives what `_askAfterLostAnswer`
        // throws again, so a lost answer that turns out to be a failure ends as Canceled, too.
        model.Canceled = true;
        // Written even if the error has no text, so the text of an earlier attempt doesn't stay.
        security.ErrorText = error.ErrorText || ErrorModel.EmptyErrorText;
        return of(model);
      }),
    );
  }

  additionalAuthCertificate(model: AdditionalAuthModel): Observable<AdditionalAuthModel> {
    // Without a SecurityModel there is no signature to send: the model comes back unchanged, and
    // no request is made.
    if (!model?.SecurityModel) return of(model);
    const { CertId, SignedData } = model.SecurityModel as CryptoSecurityModel;
    const body: CertificateRequestDto = { certId: CertId, signature: SignedData };
    clearOutcome(model);
    return this._request.postLocked(AdditionalAuthEndPoints.AdditionalAuthCertificate, body).pipe(
      map((response) => accept(model, response)),
      catchError((error: ErrorModel) => this._askAfterLostAnswer(error)),
      catchError(() => {
        // The caller gets a value after a failure, too, and learns of it from Canceled alone.
        model.Canceled = true;
        return of(model);
      }),
    );
  }

  /** The model already contains the token's signature. */
  additionalAuthCrypto(model: AdditionalAuthModel): Observable<AdditionalAuthModel> {
    return this.additionalAuthCertificate(model);
  }

  /**
   * Catches no errors. It's `additionalAuth` that turns a 401 into a model with a text, so a
   * direct caller gets the error itself.
   */
  additionalAuthOtp(model: AdditionalAuthModel): Observable<AdditionalAuthModel> {
    const { Input, SelectedToken } = model.SecurityModel as OtpSecurityModel;
    const body: OtpRequestDto = { tokenId: SelectedToken?.Id, code: Input };
    return this._sendCode(AdditionalAuthEndPoints.AdditionalAuthOtp, body, body).pipe(map((response) => accept(model, response)));
  }

  additionalAuthNotification(model: AdditionalAuthModel): Observable<AdditionalAuthModel> {
    const params: NotificationRequestDto = { code: model.SecurityModel?.Input ?? '' };
    return this._sendCode(AdditionalAuthEndPoints.AdditionalAuthNotification, undefined, params).pipe(
      map((response) => accept(model, response)),
    );
  }

  validateAuthSign(model: SecurityModel, data: string, signedData: string): Observable<OperationActionResultModel> {
    const { CertId, CryptoLibId } = model as CryptoSecurityModel;
    const body = { certId: CertId, libId: CryptoLibId, type: model.Type, data, signature: signedData };
    return this._request.postLocked(AdditionalAuthEndPoints.AdditionalAuthCheckSign, body).pipe(
      map((response) => {
        // `in` throws on null and on a plain string; Object() turns an absent body into an empty
        // object and wraps a string.
        const answer = Object(response.Data) as object;
        // What counts is that both fields are present, not their values. A body with only one of
        // them is a success.
        const isFailure = 'errorText' in answer && 'errorCode' in answer;
        const result = new OperationActionResultModel();
        return isFailure ? result.error(ErrorModel.safeCast(response)) : result.success();
      }),
    );
  }

  buildErrorText(count: number): string {
    return buildErrorText(count);
  }

  private _send(model: AdditionalAuthModel, destroyer?: Observable<unknown>): Observable<AdditionalAuthModel> {
    // A model without a SecurityModel goes to the default as well, which completes without a
    // request. Only PayControl uses the destroyer.
    switch (model.SecurityModel?.Type) {
      case SecurityTypes.JACARTA_GOST:
      case SecurityTypes.AKTIV_RUTOKEN:
        return this.additionalAuthCrypto(model);
      case SecurityTypes.OTP_TOKEN:
        return this.additionalAuthOtp(model);
      case SecurityTypes.NOTIFY:
      case SecurityTypes.INPUT_CODE:
        return this.additionalAuthNotification(model);
      case SecurityTypes['PAYCONTROL_5.X']:
      case SecurityTypes.PAYCONTROL:
        return this.additionalAuthPayControlConfirm(model, destroyer);
      default:
        return EMPTY;
    }
  }

  /** After a lost answer: the factor may have been accepted, and the same code would be refused the second time. */
  private _askWhetherPassed(failure: ErrorModel): Observable<AdditionalAuthModel> {
    // The first failure is thrown again in two cases: this question fails itself, or a factor is
    // still due. After a 502, an answer 200 gives a model of type NONE, while a 409 with
    // 'paycontrol' gives the 502 again.
    return this.startAdditionalAuth().pipe(
      catchError(() => throwError(() => failure)),
      map((next) => (next.SecurityModel?.Type === SecurityTypes.NONE ? next : fail(failure))),
    );
  }

  /**
   * Used for certificates and PayControl, so that a plain refusal costs no second request.
   * One-time codes are sorted by status in `additionalAuth` instead.
   */
  private _askAfterLostAnswer(failure: ErrorModel): Observable<AdditionalAuthModel> {
    return isLostAnswer(failure) ? this._askWhetherPassed(failure) : throwError(() => failure);
  }

  private _sendCode(url: string, body: object | undefined, params: object): Observable<ResponseModel> {
    return this._request.postLocked(url, body, { params });
  }
}

function clearOutcome(model: AdditionalAuthModel): void {
  model.Success = false;
  model.Canceled = false;
}

function accept(model: AdditionalAuthModel, response: ResponseModel): AdditionalAuthModel {
  // Has to come before the flag is set, because it throws for a refusal that came with a good
  // status.
  readAnswer(response);
  model.Success = true;
  return model;
}

/**
 * An expression, unlike `throw`, so it can stand after `??` and in a conditional. The type `never`
 * leaves the type of the other branch as it is.
 */
function fail(error: ErrorModel): never {
  throw error;
}
