import { catchError, concat, distinctUntilChanged, map, Observable, of, startWith, switchMap } from 'rxjs';

import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { EnquiryType } from './data/enquiry.enums';
import type { EnquiryService } from './enquiry.service';
import type { EnquiryViewModel } from './enquiry.view-model';

type Fee = string | number | undefined;
type Question = Parameters<EnquiryService['getEnquiryFee']>;

/** What the bank will take. It goes with the choices that it was asked for, and late answers to earlier ones are dropped. */
export function watchEnquiryFee(form: EnquiryViewModel, service: EnquiryService): Observable<Fee> {
  // The bank's tariffs tell what its answer doesn't.
  const ask = (question: Question) => service.getEnquiryFee(...question).pipe(catchError(() => of(undefined)));
  return form.Form.valueChanges.pipe(
    startWith(undefined),
    map(() => getQuestion(form)),
    distinctUntilChanged((one, other) => JSON.stringify(one) === JSON.stringify(other)),
    switchMap((question) => (question ? concat(of(undefined), ask(question)) : of(undefined))),
  );
}

/** Nothing as long as the fee can't be known, or there is none. */
function getQuestion(form: EnquiryViewModel): Question | undefined {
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
