import { HttpHeaders } from '@angular/common/http';
import { catchError, map, Observable, throwError } from 'rxjs';

import { ErrorModuleOptions } from './error-module.options';
import { ResponseModel } from './response.model';

/** What the server says about a failed operation. */
export interface ErrorBodyDto {
  errorCode: number | string;
  errorText?: string;
  warningText?: string;
}

export function isErrorBody(value: unknown): value is ErrorBodyDto {
  return typeof value === 'object' && value !== null && 'errorCode' in value;
}

/** The one error with which streams fail and that the modal service can show. */
export class ErrorModel {
  /** Stands for a text that the server did not give. */
  static readonly EmptyErrorText = 'Неизвестная ошибка';

  private static readonly customText = 'Сервис временно недоступен. Попробуйте позже';

  ErrorCode?: number;
  ErrorText?: string;
  /** Without an `ErrorText` this is a warning that the user may accept. */
  WarningText?: string;
  ErrorTitle?: string;
  /** Unset when no answer came: a time-out, a lost connection. */
  StatusCode?: number;
  Headers?: HttpHeaders;
  /** The failed answer's body when it says nothing of an error. */
  Data?: unknown;
  /** The text is the app's own: the server has said nothing of the request. */
  IsSilent?: boolean;
  /** The user has read it already: it is shown to nobody again. */
  IsTold?: boolean;
  LeftAttempts?: number | string;
  LeftAttemptsTemp?: number | string;
  ErrorMessage?: unknown;
  OriginError?: unknown;

  constructor(body?: unknown) {
    if (!isErrorBody(body)) {
      if (body !== undefined) this.Data = body;
      return;
    }
    const code = parseInt(String(body.errorCode), 10);
    if (!Number.isNaN(code)) this.ErrorCode = code;
    this.ErrorText = body.errorText;
    if (body.warningText) this.WarningText = body.warningText;
  }

  static create(text: string, code?: number, data?: unknown, headers?: HttpHeaders): ErrorModel {
    const error = new ErrorModel();
    error.ErrorText = text;
    error.ErrorCode = code;
    error.Data = data;
    error.Headers = headers;
    return error;
  }

  /** An error for any failure: the server's refusal, a broken connection, a plain text. */
  static safeCast(failure: unknown): ErrorModel {
    if (failure instanceof ErrorModel) return failure;
    const error = typeof failure === 'string' ? ErrorModel.create(failure) : ErrorModel.fromAnswer(failure);
    error.OriginError = failure;
    return error;
  }

  static handleOperationError<T>(answer: Observable<T>): Observable<T> {
    return answer.pipe(
      map((data) => {
        if (isErrorBody(data)) throw new ErrorModel(data);
        return data;
      }),
      catchError((failure) => throwError(() => ErrorModel.safeCast(failure))),
    );
  }

  private static fromAnswer(failure: unknown): ErrorModel {
    if (isErrorBody(failure)) return new ErrorModel(failure);
    if (failure instanceof ResponseModel) return ErrorModel.withAnswer(failure.Data, failure.StatusCode, failure.Headers);
    const { status, error, headers } = Object(failure) as { status?: unknown; error?: unknown; headers?: HttpHeaders };
    // Status 0 is the web view's word for "no answer".
    return typeof status === 'number' && status > 0 ? ErrorModel.withAnswer(error, status, headers) : new ErrorModel();
  }

  private static withAnswer(body: unknown, status?: number, headers?: HttpHeaders): ErrorModel {
    const error = new ErrorModel(body);
    error.StatusCode = status;
    error.Headers = headers;
    return error;
  }

  /** Puts the bank's general message in place of the server's, unless the code is one whose text the user needs. */
  SetCustomText(): void {
    const { UseCustomErrorMessage, UnusedCustomErrorMessageForCodes } = ErrorModuleOptions.Instance;
    const keepsOwnText = this.ErrorCode !== undefined && UnusedCustomErrorMessageForCodes?.includes(this.ErrorCode);
    if (UseCustomErrorMessage && !keepsOwnText) this.ErrorText = ErrorModel.customText;
  }

  toString(): string {
    return this.ErrorText || this.WarningText || '';
  }
}
