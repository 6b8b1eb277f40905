import { catchError, distinctUntilChanged, map, Observable, of, startWith, switchMap } from 'rxjs';

import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { EnquiryType } from './data/enquiry.enums';
import type { EnquiryFields } from './enquiry-controls';
import type { EnquiryService } from './enquiry.service';

export interface EnquiryFee {
  amount?: string | number;
  /** The request has failed, so the fee is unknown, not zero. */
  hasFailed?: boolean;
}
type Question = Parameters<EnquiryService['getEnquiryFee']>;

/** Yields the bank's fee for the present choices. The amount is cleared when they change, and late answers are dropped. */
export function watchEnquiryFee(form: EnquiryFields, service: EnquiryService, again: Observable<void>): Observable<EnquiryFee> {
  const ask = (question: Question): Observable<EnquiryFee> =>
    service.getEnquiryFee(...question).pipe(
      map((amount) => ({ amount })),
      catchError(() => of({ hasFailed: true })),
      startWith({}),
    );
  return form.Form.valueChanges.pipe(
    startWith(undefined),
    map(() => getQuestion(form)),
    distinctUntilChanged((one, other) => JSON.stringify(one) === JSON.stringify(other)),
    switchMap((question) =>
      question
        ? again.pipe(
            startWith(undefined),
            switchMap(() => ask(question)),
          )
        : of({}),
    ),
  );
}

/** `undefined` while data for the request is missing, or when there is no fee. */
function getQuestion(form: EnquiryFields): Question | undefined {
  const code = form.Type?.Code;
  const delivery = form.getFormValue('DeliveryType');
  const payer = form.getFormValue('ComissionAccId');
  const requestType = form.getFormValue('RequestType') ?? undefined;
  const day = form.getFormValue('IssueDate') ?? undefined;
  const period = form.getFormValue('DateRange') ?? { From: day, To: day };
  if (!code || !delivery || !payer) return undefined;
  if (code === EnquiryType.DocumentCopies && !(requestType && period.From)) return undefined;
  const [from, to] = [period.From, period.To].map((one) => (one ? formatDateOnlyString(one, false) : undefined));
  return [code, delivery, payer.Number, requestType, from, to];
}
