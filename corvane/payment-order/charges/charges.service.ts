/*
 * Asks the bank for one page of the state's charges and hands them on as a plain array. The
 * caller's page and filter go into the request body beside a fixed document type, and the answer
 * is reduced to its list.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readFields } from 'corvane/core/http-requests/read-answer';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ChargeDto } from 'corvane/payment-order/charge';
import { ChargesEndPoints } from './charges.end-points';

interface ChargesPageRequest {
  page: { number: number; size: number };
  filter: { additional?: string };
}

/** The state's charges to the company, from the state's payment system (GIS GMP). */
@Injectable({ providedIn: 'root' })
export class ChargesService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  getChargesBC2ListPageable(request: ChargesPageRequest): Observable<ChargeDto[]> {
    // The request is spread last, but its type has no docType, so the constant stays.
    const body = { docType: DocumentTypes.charge_bc2, ...request };
    // By its declared type, the list may be a lone charge instead of an array; assertArray is
    // applied so that callers get an array.
    return this._request
      .queryLocked(ChargesEndPoints.Instance.GetPageableBCDocument, body)
      .pipe(map((response) => assertArray<ChargeDto>(readFields<{ list: ChargeDto | ChargeDto[] }>(response).list)));
  }
}
