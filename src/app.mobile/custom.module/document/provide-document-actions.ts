import { EnvironmentProviders, inject, provideEnvironmentInitializer, Provider } from '@angular/core';

import { DocumentFactoryService } from 'corvane/document/document-factory.service';
import { DocumentService } from 'corvane/document/document.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { TemplateService } from 'corvane/template/template.service';
import { DocumentActionService } from './details/document-action.service';
import { DocumentsContainerService } from './details/documents-container.service';
import { HistoryDetailsActionsService } from './details/history-details-actions.service';
import { DocumentEndingService } from './document-ending.service';
import { TemplateRouteResolver } from './template-route.resolver';

/** Provides what all pages of the cabinet need to sign, send and revoke documents, and to show the results of their forms. */
export function provideDocumentActions(): (Provider | EnvironmentProviders)[] {
  return [
    // Features can also provide the factories for the models of their documents.
    provideEnvironmentInitializer(() => {
      const factories = inject(DocumentFactoryService, { optional: true }) as DocumentFactoryService[] | null;
      inject(DocumentService).concatDocumentFactory(factories ?? []);
    }),
    TemplateService,
    TemplateRouteResolver,
    { provide: ITemplateRouteResolver, useExisting: TemplateRouteResolver },
    DocumentActionService,
    DocumentsContainerService,
    DocumentEndingService,
    HistoryDetailsActionsService,
  ];
}
