/*
 * Describes the acquiring request to the code that handles documents by kind: how to create one,
 * what its signing shows and which component shows its details. The component is imported only
 * when `view` is called.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { free, lasting, ofCompany } from 'corvane/document/kinds/signing-terms';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { AcquiringRequestModel } from './acquiring-request.model';

export const acquiringKinds: DocumentKind[] = [
  {
    type: DocumentTypes.acquiring_request,
    title: 'Заявка на эквайринг',
    hasPrintForm: false,
    isClaim: true,
    create: () => new AcquiringRequestModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      subject: ofCompany,
      // A request with two outlets gives three entries: 'page' and two rows. An outlet without an
      // address shows its name alone, with no stray comma.
      rows: ({ Outlet }: AcquiringRequestModel) => [
        'page',
        ...Outlet.map(({ Address, Name }): DetailRow => ['Торговая точка', [Name, Address].filter(Boolean).join(', ')]),
      ],
    },
    details: { view: () => import('./acquiring-request.component').then(({ AcquiringRequestComponent }) => AcquiringRequestComponent) },
  },
];
