import { Injector, runInInjectionContext } from '@angular/core';
import { catchError, defer, isObservable, Observable, of, take } from 'rxjs';

import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { getDocumentKind } from './document-kind';
import type { Obstacle } from './signing-terms';

/** Why the bank would refuse the document as it stands now. If that can't be told, the bank decides. */
export function findObstacle(document: DocumentBaseModel, injector: Injector): Observable<Obstacle> {
  return defer(() => {
    const terms = getDocumentKind(document.DocType)?.signing;
    const obstacle = terms && terms !== 'never' ? runInInjectionContext(injector, () => terms.obstacle(document)) : undefined;
    return isObservable(obstacle) ? obstacle : of(obstacle);
  }).pipe(
    take(1),
    catchError(() => of(undefined)),
  );
}
