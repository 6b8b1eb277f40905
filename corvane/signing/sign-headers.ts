import { HttpHeaders } from '@angular/common/http';

import type { SigningDocData } from './signing-doc-data';

/** The request is made for the documents' company, if it is known, instead of the active one. */
export function signHeaders({ clientId }: SigningDocData, accept: string): HttpHeaders {
  const headers = new HttpHeaders({ Accept: accept });
  return clientId === undefined || clientId === null ? headers : headers.set('clientId', String(clientId));
}
