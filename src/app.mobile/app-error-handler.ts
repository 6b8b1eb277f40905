import { ErrorHandler } from '@angular/core';

import { MissingPartError } from 'corvane/core/application/load-part';
import { NotificationsService } from 'corvane/core/modals/notifications.service';

/** What nobody has caught: a tap that needs a file of the app without a connection is answered all the same. */
export class AppErrorHandler extends ErrorHandler {
  override handleError(failure: unknown): void {
    const reason = (failure as { rejection?: unknown } | undefined)?.rejection ?? failure;
    if (!(reason instanceof MissingPartError)) super.handleError(failure);
    else if (!reason.IsTold) NotificationsService.showError(reason);
  }
}
