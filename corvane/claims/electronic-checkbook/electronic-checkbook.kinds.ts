/*
 * Registers the electronic checkbook request as a document kind: how to create its model, what its
 * signing shows and which component displays its details.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { about, free, lasting } from 'corvane/document/kinds/signing-terms';
import { ElectronicCheckbookActionType } from './data/enums/electronic-checkbook-action-type.enum';
import { DocumentElectronicCheckbookRequestModel } from './data/models/document-electronic-checkbook-request.model';

export const electronicCheckbookKinds: DocumentKind[] = [
  {
    type: DocumentTypes.electronic_checkbook_request,
    title: 'Заявление на подключение услуги «Электронный чек»',
    hasPrintForm: false,
    isClaim: true,
    // A new model on each call, so two claims never share state.
    create: () => new DocumentElectronicCheckbookRequestModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      subject: about(({ AccId }: DocumentElectronicCheckbookRequestModel) => AccId),
      // Only DELETE reads as disconnecting. Any other ActionType, a missing one included, is shown
      // as connecting.
      rows: ({ ActionType }: DocumentElectronicCheckbookRequestModel) => [
        ['Действие', ActionType === ElectronicCheckbookActionType.DELETE ? 'Отключить' : 'Подключить'],
        'page',
      ],
    },
    details: {
      // The dynamic import loads the component when `view` is called. A static import would pull
      // it in together with this list.
      view: () =>
        import('./electronic-checkbook-request.component').then(
          ({ ElectronicCheckbookRequestComponent }) => ElectronicCheckbookRequestComponent,
        ),
    },
  },
];
