import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { repeatable } from 'corvane/document/kinds/signing-terms';
import { DocumentEnquiryModel } from './data/models/document-enquiry.model';

export const enquiryKinds: DocumentKind[] = [
  {
    type: DocumentTypes.enquiry_request,
    title: 'Запрос справки',
    hasPrintForm: false,
    isClaim: true,
    create: () => new DocumentEnquiryModel(),
    signing: {
      cost: ({ AccountCommissionNumber, AmountFee }: DocumentEnquiryModel) => [{ account: AccountCommissionNumber, amount: AmountFee }],
      subject: repeatable,
      rows: ({ AmountFee }: DocumentEnquiryModel) => ['page', ['Комиссия', AmountFee && { amount: AmountFee, currencyISO: 'RUB' }]],
    },
    details: { view: () => import('./enquiry-request.component').then(({ EnquiryRequestComponent }) => EnquiryRequestComponent) },
  },
];
