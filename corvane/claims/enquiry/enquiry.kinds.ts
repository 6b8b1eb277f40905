import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentEnquiryModel } from './data/models/document-enquiry.model';

export const enquiryKinds: DocumentKind[] = [
  {
    type: DocumentTypes.enquiry_request,
    title: 'Запрос справки',
    hasPrintForm: false,
    isClaim: true,
    create: () => new DocumentEnquiryModel(),
    details: { view: () => import('./enquiry-request.component').then(({ EnquiryRequestComponent }) => EnquiryRequestComponent) },
  },
];
