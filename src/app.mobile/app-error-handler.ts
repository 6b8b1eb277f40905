import { ErrorHandler } from '@angular/core';

import { MissingPartError } from 'corvane/core/application/load-part';
import { NotificationsService } from 'corvane/core/modals/notifications.service';

/** Also tells the user when a tap needs a file of the app that couldn't be loaded, for example without a connection. */
export class AppErrorHandler extends ErrorHandler {
  override handleError(failure: unknown): void {
    const reason = (failure as { rejection?: unknown } | undefined)?.rejection ?? failure;
    if (!(reason instanceof MissingPartError)) super.handleError(failure);
    else if (!reason.IsTold) NotificationsService.showError(reason);
  }
}
