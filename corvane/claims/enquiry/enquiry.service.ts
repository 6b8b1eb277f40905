import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { EnquiryEndPoints } from './enquiry.end-points';

/** Data about one type of enquiry that the dictionary doesn't contain. */
export interface EnquiryTypePropertiesDto {
  requestTypeCode: string;
  /** The first digits of the accounts that may pay its fee, joined by commas. */
  accCommContoList?: string;
}

export interface EnquiryFeeDto {
  amountFee?: string | number;
}

/** The fees for enquiries, and the accounts that may pay them. */
@Injectable({ providedIn: 'root' })
export class EnquiryService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** Dates are in the format "YYYY-MM-DD". */
  getEnquiryFee(
    requestTypeCode: string,
    responseType: string,
    accountCommissionNumber?: string,
    requestDocType?: string,
    dateBegin?: string,
    dateEnd?: string,
  ): Observable<string | number | undefined> {
    const choices = { requestTypeCode, responseType, accountCommissionNumber, requestDocType, dateBegin, dateEnd };
    const params = Object.fromEntries(Object.entries(choices).filter(([, value]) => value)) as Record<string, string>;
    return this._request
      .getLocked(EnquiryEndPoints.Fee, { params })
      .pipe(map((response) => readAnswer<EnquiryFeeDto | null>(response)?.amountFee));
  }

  getTypeProperties(): Observable<EnquiryTypePropertiesDto[]> {
    return this._request.getLocked(EnquiryEndPoints.Types).pipe(map(({ Data }) => unwrapResponse<EnquiryTypePropertiesDto>(Data)));
  }
}
