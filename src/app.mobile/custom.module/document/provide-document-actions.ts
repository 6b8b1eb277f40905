import { Provider } from '@angular/core';

import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentActionsService } from './details/document-actions.service';
import { HistoryDetailsActionsService } from './details/history-details-actions.service';
import { TemplateRouteResolver } from './template-route.resolver';

/** What the screens of a feature need to sign, send, revoke and otherwise handle documents. */
export function provideDocumentActions(): Provider[] {
  return [
    TemplateRouteResolver,
    // One instance under both names, or its `actionCallback$` would be heard on the wrong one.
    { provide: ITemplateRouteResolver, useExisting: TemplateRouteResolver },
    DocumentActionsService,
    HistoryDetailsActionsService,
  ];
}
