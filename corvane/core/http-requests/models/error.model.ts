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

/** The error of all failed streams; the modal service can show it. */
export class ErrorModel {
  /** Shown when the server gave no text. */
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
  /** The body of the failed answer when it isn't an error body. */
  Data?: unknown;
  /** The text is the app's own, as the server gave none. */
  IsSilent?: boolean;
  /** The user has already read this error, so it isn't shown again. */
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

  /** Makes an error of any failure: the server's refusal, a broken connection or a plain text. */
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
    // The web view gives status 0 when there was no answer.
    return typeof status === 'number' && status > 0 ? ErrorModel.withAnswer(error, status, headers) : new ErrorModel();
  }

  private static withAnswer(body: unknown, status?: number, headers?: HttpHeaders): ErrorModel {
    const error = new ErrorModel(body);
    error.StatusCode = status;
    error.Headers = headers;
    return error;
  }

  /** Replaces the server's text by the bank's general message, unless the user needs the text of this code. */
  SetCustomText(): void {
    const { UseCustomErrorMessage, UnusedCustomErrorMessageForCodes } = ErrorModuleOptions.Instance;
    const keepsOwnText = this.ErrorCode !== undefined && UnusedCustomErrorMessageForCodes?.includes(this.ErrorCode);
    if (UseCustomErrorMessage && !keepsOwnText) this.ErrorText = ErrorModel.customText;
  }

  toString(): string {
    return this.ErrorText || this.WarningText || '';
  }
}
