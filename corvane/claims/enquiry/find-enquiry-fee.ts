import { inject } from '@angular/core';
import { map, Observable, of } from 'rxjs';

import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentEnquiryModel } from './data/models/document-enquiry.model';
import { EnquiryService } from './enquiry.service';

/** The bank's fee for a saved enquiry. The bank doesn't give back the one that the user has seen in the form. */
export function findEnquiryFee(enquiry: DocumentEnquiryModel): Observable<number> {
  const { AccountCommissionNumber, DateBegin, DateEnd, RequestDocType, RequestTypeCode, ResponseType } = enquiry;
  if (!RequestTypeCode || !ResponseType || !AccountCommissionNumber) return of(0);
  const [from, to] = [DateBegin, DateEnd].map((day) => (day ? formatDateOnlyString(day, false) : undefined));
  return inject(EnquiryService)
    .getEnquiryFee(RequestTypeCode, ResponseType, AccountCommissionNumber, RequestDocType, from, to)
    .pipe(map((fee) => parseNumber(fee)));
}
