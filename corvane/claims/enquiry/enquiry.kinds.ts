/*
 * Registers the enquiry as a document kind. Its signing terms contain the bank's fee, which
 * `findFee` looks up through a module loaded on demand.
 */
import { catchError, map, Observable, of } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { lasting, lookUp, repeatable } from 'corvane/document/kinds/signing-terms';
import { DocumentEnquiryModel } from './data/models/document-enquiry.model';

/** `undefined` when the bank doesn't tell it now. */
const findFee = (enquiry: DocumentEnquiryModel): Observable<number | undefined> =>
  lookUp(
    () => import('./find-enquiry-fee'),
    ({ findEnquiryFee }) => findEnquiryFee(enquiry),
  ).pipe(catchError(() => of(undefined)));

export const enquiryKinds: DocumentKind[] = [
  {
    type: DocumentTypes.enquiry_request,
    title: 'Запрос справки',
    hasPrintForm: false,
    isClaim: true,
    create: () => new DocumentEnquiryModel(),
    signing: {
      // If the fee is unknown, the entry still names the account to charge, with an `undefined`
      // amount.
      cost: (enquiry: DocumentEnquiryModel) =>
        findFee(enquiry).pipe(map((amount) => [{ account: enquiry.AccountCommissionNumber, amount }])),
      obstacle: lasting,
      subject: repeatable,
      // Looks the fee up separately from `cost`. An unknown fee shows the text about the bank's
      // tariffs, 150 becomes an amount of 150 in RUB, and 0 stays a bare 0, because `&&` stops at
      // it.
      rows: (enquiry: DocumentEnquiryModel) =>
        findFee(enquiry).pipe(
          map((amount) => ['page', ['Комиссия', amount === undefined ? 'По тарифам банка' : amount && { amount, currencyISO: 'RUB' }]]),
        ),
    },
    details: { view: () => import('./enquiry-request.component').then(({ EnquiryRequestComponent }) => EnquiryRequestComponent) },
  },
];
