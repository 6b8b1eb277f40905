import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { ServicePackageRequestModel } from './claims/service-package-request.model';

export const rkoKinds: DocumentKind[] = [
  {
    type: DocumentTypes.service_package_request,
    title: 'Заявка на смену пакета услуг',
    isClaim: true,
    create: () => new ServicePackageRequestModel(),
    details: {
      view: () =>
        import('./claims/service-package-request.component').then(({ ServicePackageRequestComponent }) => ServicePackageRequestComponent),
    },
  },
];
