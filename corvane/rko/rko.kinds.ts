/*
 * Describes the request for a service package to the document pages: how an empty one is created,
 * what has to be known for signing it, and which component shows its details.
 */
import { map } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { aboutUntilDone, lasting, lookUp, pageRows } from 'corvane/document/kinds/signing-terms';
import { ServicePackageRequestModel } from './claims/service-package-request.model';

export const rkoKinds: DocumentKind[] = [
  {
    type: DocumentTypes.service_package_request,
    title: 'Заявка на смену пакета услуг',
    isClaim: true,
    create: () => new ServicePackageRequestModel(),
    signing: {
      // Without a new package there is nothing to look up and no cost. Otherwise the price with
      // options is charged to the claim's account, or 0 if the package isn't found.
      cost: ({ AccId, OptionIds, ServicePackageIdNew }: ServicePackageRequestModel) =>
        ServicePackageIdNew
          ? lookUp(
              () => import('./claims/find-ordered-package'),
              ({ findOrderedPackage }) => findOrderedPackage(ServicePackageIdNew, OptionIds),
            ).pipe(map((found) => [{ account: AccId, amount: found?.price ?? 0 }]))
          : [],
      obstacle: lasting,
      subject: aboutUntilDone(({ AccId }: ServicePackageRequestModel) => AccId),
      rows: pageRows,
    },
    details: {
      view: () =>
        import('./claims/service-package-request.component').then(({ ServicePackageRequestComponent }) => ServicePackageRequestComponent),
    },
  },
];
