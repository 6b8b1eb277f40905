import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { catchError, map, of } from 'rxjs';

import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';

/** Where no PIN is set, as in a browser, there is none to change. */
export const hasPin: CanActivateFn = () => {
  const settings = inject(Router).parseUrl('/cabinet/settings');
  return inject(UserCredentialsService)
    .get()
    .pipe(
      map((user) => !!user?.pin || settings),
      // The page tells of a store that can't be read.
      catchError(() => of(true)),
    );
};
