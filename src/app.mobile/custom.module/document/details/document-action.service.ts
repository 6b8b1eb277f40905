import { Injectable } from '@angular/core';
import { defer, finalize, Observable, Subject, take } from 'rxjs';

import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentReference, ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';

/** Does what a document's buttons say. The user is told how it ended; pages hear it, too. */
@Injectable()
export class DocumentActionService {
  /** True after an action has succeeded, false after one that failed or was given up. */
  readonly ActionCallback = new Subject<boolean>();

  private readonly _running = new Set<DocumentId>();

  constructor(private readonly _router: ITemplateRouteResolver) {}

  /** Something is being done with the document, perhaps since an earlier visit to its page: until it ends nothing else can be. */
  isRunning(document?: DocumentReference | null): boolean {
    return document?.Id !== undefined && this._running.has(document.Id);
  }

  toAction(document: DocumentReference, action: string): void {
    if (this.isRunning(document)) return;
    const work = applyDocumentAction(this._router, document, action).pipe(take(1));
    // Who declines a deletion is heard of no more.
    (action === DocumentActions.delete ? work : this.run(document, work)).subscribe({
      next: (isDone) => this.ActionCallback.next(isDone),
      error: () => this.ActionCallback.next(false),
    });
  }

  /** Keeps the document's buttons locked while that goes on. */
  run<T>({ Id = '' }: DocumentReference, work: Observable<T>): Observable<T> {
    return defer(() => {
      this._running.add(Id);
      return asWholeDialogue(work).pipe(finalize(() => this._running.delete(Id)));
    });
  }
}
