import { debounceTime, EMPTY, map, Observable, switchMap } from 'rxjs';

import { BusinessSecurityModuleOptions } from 'corvane/business-security/business-security-module.options';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';

const typingTime = 1000;

/**
 * Has a payee checked each time its requisites have been left alone for a while, where the bank offers that. Yields the
 * verdict on the newest requisites, or nothing when they were not enough to ask or no answer came.
 */
export function watchReliability(
  changes: Observable<unknown>,
  check: () => Observable<ResponseModel | false | undefined>,
): Observable<boolean | undefined> {
  if (!BusinessSecurityModuleOptions.instance.businessSecurityOptions.enableCheckContragent) return EMPTY;
  return changes.pipe(
    debounceTime(typingTime),
    switchMap(check),
    map((response) => (response ? !!response.Data : undefined)),
  );
}
