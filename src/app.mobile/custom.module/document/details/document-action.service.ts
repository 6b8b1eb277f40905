import { Injectable } from '@angular/core';
import { defer, finalize, Observable, Subject, take } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import { DataService } from 'corvane/core/storage/data.service';
import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentReference, ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';

/** Carries out the actions of a document's buttons, shows the result and informs the pages. */
@Injectable()
export class DocumentActionService {
  /** Emits true after a successful action, and false after a failed or cancelled one. */
  readonly ActionCallback = new Subject<boolean>();

  private readonly _running = new Set<DocumentId>();

  constructor(
    private readonly _router: ITemplateRouteResolver,
    private readonly _data: DataService,
  ) {}

  /**
   * True while an action with the document is running, which may have been started on an earlier visit. Until it ends, no other action is
   * possible.
   */
  isRunning(document?: DocumentReference | null): boolean {
    return document?.Id !== undefined && this._running.has(document.Id);
  }

  /** Afterwards the pages read their data again. `leave` is called when the document has been deleted and its page is still open. */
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
    // After a declined deletion no result is emitted.
    (isDeletion ? work : this.run(document, work)).subscribe({ next: end, error: () => end(false) });
  }

  /** Locks the document's buttons while the work is running. */
  run<T>({ Id = '' }: DocumentReference, work: Observable<T>): Observable<T> {
    return defer(() => {
      this._running.add(Id);
      return asWholeDialogue(work).pipe(finalize(() => this._running.delete(Id)));
    });
  }
}
