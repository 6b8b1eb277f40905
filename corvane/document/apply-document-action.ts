import { defaultIfEmpty, map, Observable, of, tap } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import type { DocumentReference, ITemplateRouteResolver } from './i-template-route.resolver';

type Act = (router: ITemplateRouteResolver, document: DocumentReference & { Description?: string }) => Observable<unknown> | void;

const acts: Partial<Record<string, Act>> = {
  copy: (router, document) => router.copyDocument(document),
  delete: (router, { Id = '', Description }) => router.deleteDocument(Id, Description),
  delete_sign: (router, document) => router.deleteSignDocument(document),
  print: (router, { Id = '' }) => router.printDocument(Id),
  request_cancel: (router, document) => router.cancelDocument(document),
  send: (router, document) => router.sendDocuments(document),
  sign_and_send: (router, document) =>
    router
      .signAndSendDocument(document)
      .pipe(tap((isSent) => isSent && NotificationsService.showSuccess('Документ подписан и отправлен в обработку.'))),
  sign_on_client: (router, document) => router.signDocument(document),
  update: (router, document) => router.toUpdateDocument(document),
};

/** The actions, by the server's names, that a button of a document may stand for. */
export const documentActs = Object.keys(acts);

/**
 * Does with a document what its button says. Yields whether the document may have changed; a question that the user declines
 * may leave that open for ever.
 */
export function applyDocumentAction(router: ITemplateRouteResolver, document: DocumentReference, action: string): Observable<boolean> {
  const result = acts[action]?.(router, document);
  if (!result) return of(false);
  return result.pipe(
    map((value) => value !== null),
    defaultIfEmpty(false),
  );
}
