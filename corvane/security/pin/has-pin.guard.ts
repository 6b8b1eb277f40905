import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { catchError, map, of } from 'rxjs';

import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';

/** Blocks the page for changing the PIN when none is set, for example in a browser. */
export const hasPin: CanActivateFn = () => {
  const settings = inject(Router).parseUrl('/cabinet/settings');
  return inject(UserCredentialsService)
    .get()
    .pipe(
      map((user) => !!user?.pin || settings),
      // If the storage can't be read, the page opens and shows the error.
      catchError(() => of(true)),
    );
};
