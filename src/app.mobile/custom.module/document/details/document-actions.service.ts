import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { DocumentReference, ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';

/** Does what a document's buttons say. The user is told how it ended; pages hear it, too. */
@Injectable()
export class DocumentActionsService {
  /** True after an action has succeeded, false after one that failed or was given up. */
  readonly ActionCallback = new Subject<boolean>();

  constructor(private readonly _router: ITemplateRouteResolver) {}

  toAction(document: DocumentReference, action: string): void {
    applyDocumentAction(this._router, document, action).subscribe({
      next: (isDone) => this.ActionCallback.next(isDone),
      error: () => this.ActionCallback.next(false),
    });
  }
}
