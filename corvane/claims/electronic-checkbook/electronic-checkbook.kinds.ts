import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentElectronicCheckbookRequestModel } from './data/models/document-electronic-checkbook-request.model';

export const electronicCheckbookKinds: DocumentKind[] = [
  {
    type: DocumentTypes.electronic_checkbook_request,
    title: 'Заявление на подключение услуги «Электронный чек»',
    hasPrintForm: false,
    isClaim: true,
    create: () => new DocumentElectronicCheckbookRequestModel(),
    details: {
      view: () =>
        import('./electronic-checkbook-request.component').then(
          ({ ElectronicCheckbookRequestComponent }) => ElectronicCheckbookRequestComponent,
        ),
    },
  },
];
