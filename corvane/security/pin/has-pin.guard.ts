import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { catchError, map, of, tap } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';

/** Blocks the page for changing the PIN when none is set: in a browser, or on a phone after a new password. */
export const hasPin: CanActivateFn = () => {
  const settings = inject(Router).parseUrl('/cabinet/settings');
  const isPhone = inject(IPlatformMobileService).isMobile();
  return inject(UserCredentialsService)
    .get()
    .pipe(
      map((user) => !!user?.pin),
      tap((isSet) => !isSet && isPhone && NotificationsService.showMessage('Новый код доступа вы зададите при следующем входе')),
      map((isSet) => isSet || settings),
      // If the storage can't be read, the page opens and shows the error.
      catchError(() => of(true)),
    );
};
