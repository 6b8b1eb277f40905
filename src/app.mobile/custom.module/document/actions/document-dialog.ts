import { TranslateService } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';

/** The questions and messages for actions with documents. */
export class DocumentDialog {
  constructor(
    readonly modals: IModalService,
    private readonly _translate: TranslateService,
  ) {}

  text(key: string): string {
    return this._translate.instant(key) as string;
  }
}

export function tellFailure<T>(): (stream: Observable<T>) => Observable<T> {
  return tap<T>({ error: (failure: unknown) => NotificationsService.showError(ErrorModel.safeCast(failure)) });
}

/** The name is escaped, as it comes from a user and questions may contain markup. */
export function quote(name: string): string {
  return name.trim() && ` "${escapeHtml(name.trim())}"`;
}
