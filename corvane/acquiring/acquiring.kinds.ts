import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { AcquiringRequestModel } from './acquiring-request.model';

export const acquiringKinds: DocumentKind[] = [
  {
    type: DocumentTypes.acquiring_request,
    title: 'Заявка на эквайринг',
    hasPrintForm: false,
    isClaim: true,
    create: () => new AcquiringRequestModel(),
    details: { view: () => import('./acquiring-request.component').then(({ AcquiringRequestComponent }) => AcquiringRequestComponent) },
  },
];
