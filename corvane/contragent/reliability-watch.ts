import { debounceTime, EMPTY, map, Observable, switchMap } from 'rxjs';

import { BusinessSecurityModuleOptions } from 'corvane/business-security/business-security-module.options';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';

const typingTime = 1000;

/**
 * Has the bank check a payee after each pause in changing the requisites, if the bank offers this check. Emits the verdict, or
 * undefined when the requisites were incomplete or the check failed.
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
