/*
 * Deletes one or several documents once the user has confirmed it, and reports the outcome. The
 * public methods prepare the wording and the request, and the private one runs the sequence they
 * share: question, request, success message, follow-up. A single document has a follow-up that
 * leads back to the list, while deleting several leaves the user where they are.
 */
import { catchError, map, NEVER, Observable, switchMap, tap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { Question } from 'corvane/core/modals/question';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentId } from 'corvane/document/core/document-identity';
import { HistoryService } from 'corvane/history/history.service';
import { DocumentDialog, quote, tellFailure } from './document-dialog';
import { documentsPage } from '../get-route-to-document';
import { DocumentNavigation } from './document-navigation';

/** With more documents than this the question doesn't list their names. */
const mostNames = 7;

/** Deletes documents after a question. */
export class DocumentDeletion {
  constructor(
    private readonly _history: HistoryService,
    private readonly _dialog: DocumentDialog,
    private readonly _navigation: DocumentNavigation,
  ) {}

  /** After the deletion also leaves the document's page, if the user is still there. */
  deleteOne(id: DocumentId, name = ''): Observable<void> {
    // The question puts this directly behind the word for document, so a space between them has to
    // come from `quote`.
    const quoted = quote(name);
    const question = {
      title: 'Удаление документа',
      text: `Вы действительно хотите удалить документ${quoted}?`,
    };
    const done = `${this._dialog.text('Документ')}${quoted} ${this._dialog.text('удален.')}`;
    // Created before the question is asked, so that `isHere`, read after the deletion, refers to
    // the page where the user started. Someone who has moved on meanwhile isn't pulled away.
    const page = new OpenPage();
    return this._delete(
      question,
      () => this._history.deleteDocument(id),
      done,
      () => page.isHere && this._navigation.open([documentsPage]),
    );
  }

  deleteAll(ids: DocumentId[], names: string[] = []): Observable<void> {
    // A single id gets the singular wording and the follow-up as well. If no name was given,
    // names[0] is undefined and the default '' takes over.
    if (ids.length === 1) return this.deleteOne(ids[0], names[0]);
    // Seven names are still listed; with eight, undefined selects the general wording in both
    // texts. An empty list of names gives '' instead, which is why the checks below compare with
    // undefined and don't test for falsy values.
    const quoted = names.length > mostNames ? undefined : names.map(quote).join(',');
    const text =
      quoted === undefined ? 'Вы действительно хотите удалить выбранные документы?' : `Вы действительно хотите удалить документы${quoted}?`;
    const done =
      quoted === undefined ? 'Выбранные документы удалены' : `${this._dialog.text('Документы')}${quoted} ${this._dialog.text('удалены.')}`;
    return this._delete({ title: 'Удаление документов', text }, () => this._history.deleteDocuments(ids), done);
  }

  /** The result never completes if the user declines or the deletion fails, as they may try again. */
  private _delete(question: Question, deletion: () => Observable<void>, done: string, next?: () => unknown): Observable<void> {
    // The request comes as a function, so it isn't created before the user agrees. tellFailure()
    // has to stand before catchError(), which swallows the error and would leave it nothing to
    // report.
    return runNow(
      this._dialog.modals.ask({ ...question, yes: 'Да, удалить' }).pipe(
        switchMap((agrees) => (agrees ? deletion() : NEVER)),
        tap(() => {
          // Reached when the deletion emits a value. Neither a refusal nor a failure gets here, so
          // the follow-up can't leave the page of a document that still exists.
          NotificationsService.showSuccess(done);
          next?.();
        }),
        map(() => undefined),
        tellFailure(),
        catchError(() => NEVER),
      ),
    );
  }
}
