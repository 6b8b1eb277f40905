import { HttpHeaders } from '@angular/common/http';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';

/** Names the company for which a request is made, unless the caller has named one. */
export function nameCompany(headers: HttpHeaders, company: string): HttpHeaders {
  const isWanted = CoreModuleOptions.Instance.CoreOptions.SendClientId && company && !headers.has('clientId');
  return isWanted ? headers.set('clientId', company) : headers;
}
