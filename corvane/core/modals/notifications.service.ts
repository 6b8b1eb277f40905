import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { extractHtmlBody } from 'corvane/core/utils/html.utils';
import { getErrorText } from './error-text';

export interface Notice {
  type: 'alert' | 'toast';
  status: 'success' | 'error' | 'normal';
  /** Alerts only. */
  title?: string;
  /** May hold markup. */
  text: string;
  /** Toasts only, in milliseconds. */
  duration?: number;
}

/** Results for the user, which the notices component in the root shows. Features tell of a success or an error by `IModalService`. */
@Injectable({ providedIn: 'root' })
export class NotificationsService {
  static readonly onNotify = new Subject<Notice>();

  /** Removes the notices that are shown and those that wait. */
  static readonly onForget = new Subject<void>();

  static showSuccess(text: string): void {
    this.onNotify.next({ status: 'success', type: 'alert', title: 'Операция прошла успешно', text });
  }

  /** `error` is a text or an `ErrorModel`. */
  static showError(error: unknown): void {
    if (error instanceof ErrorModel && error.IsTold) return;
    // 444: the bank's firewall has answered instead of the server, with a page of its own.
    const isBlocked = error instanceof ErrorModel && error.StatusCode === 444;
    const text = isBlocked
      ? extractHtmlBody(String(error.Data ?? ''))
      : error instanceof ErrorModel
        ? getErrorText(error)
        : String(error ?? '');
    this.onNotify.next({ type: 'alert', status: 'error', title: 'Операция не удалась', text });
  }

  static showMessage(text: string, duration = 3000): void {
    this.onNotify.next({ status: 'normal', type: 'toast', text, duration });
  }
}
