import { TranslateService } from '@ngx-translate/core';
import { Observable, take, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ActionButton } from 'corvane/core/modals/action-button';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';

export interface Question {
  title: string;
  message: string;
  ok?: string;
  css?: string;
  /** Otherwise who declines is heard of no more. */
  endsOnCancel?: boolean;
}

/** Asks the user before something is done to a document, and tells them when it has failed. */
export class DocumentDialog {
  constructor(
    readonly modals: IModalService,
    private readonly _translate: TranslateService,
  ) {}

  /** Yields when the user agrees. */
  ask({ title, message, ok = 'Да, удалить', css, endsOnCancel }: Question): Observable<void> {
    return new Observable<void>((answer) => {
      const agree = new ActionButton(ok);
      const decline = new ActionButton('Отмена');
      agree.onClick = () => answer.next();
      const { onClose } = this.modals.showConfirm(title, agree, decline, message, css, false, Boolean(css));
      return endsOnCancel ? onClose.subscribe(() => answer.complete()) : undefined;
    }).pipe(take(1));
  }

  text(key: string): string {
    return this._translate.instant(key) as string;
  }
}

export function tellFailure<T>(): (stream: Observable<T>) => Observable<T> {
  return tap<T>({ error: (failure: unknown) => NotificationsService.showError(ErrorModel.safeCast(failure)) });
}

/** A name comes from a user, and questions may hold markup. */
export function quote(name: string): string {
  return name.trim() && ` "${escapeHtml(name.trim())}"`;
}
