import { Injectable } from '@angular/core';
import { defer, finalize, Observable, Subject, take } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import { DataService } from 'corvane/core/storage/data.service';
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

  constructor(
    private readonly _router: ITemplateRouteResolver,
    private readonly _data: DataService,
  ) {}

  /** Something is being done with the document, perhaps since an earlier visit to its page: until it ends nothing else can be. */
  isRunning(document?: DocumentReference | null): boolean {
    return document?.Id !== undefined && this._running.has(document.Id);
  }

  /** What pages show is read again afterwards. `leave` leads away from the page of a document that is deleted. */
  toAction(document: DocumentReference, action: string, leave?: () => void): void {
    if (this.isRunning(document)) return;
    const page = new OpenPage();
    const isDeletion = action === DocumentActions.delete;
    const end = (isDone: boolean) => {
      this.ActionCallback.next(isDone);
      if (isDone && isDeletion && page.isHere) leave?.();
      // Also after a failure: the bank may have carried it out and only its answer was lost.
      this._data.dataChangeTag(DataService.DOCUMENT_TAG);
    };
    const work = applyDocumentAction(this._router, document, action).pipe(take(1));
    // Who declines a deletion is heard of no more.
    (isDeletion ? work : this.run(document, work)).subscribe({ next: end, error: () => end(false) });
  }

  /** Keeps the document's buttons locked while that goes on. */
  run<T>({ Id = '' }: DocumentReference, work: Observable<T>): Observable<T> {
    return defer(() => {
      this._running.add(Id);
      return asWholeDialogue(work).pipe(finalize(() => this._running.delete(Id)));
    });
  }
}
