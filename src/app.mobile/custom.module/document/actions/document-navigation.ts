/*
 * Gathers the router calls for a document, with routes built by the helpers of
 * get-route-to-document. Details open straight from the reference, while an update first reads the
 * document from the history service. A copy goes to the 'repeat' form if this app has a page for
 * it; otherwise the document service makes the copy and its details are shown. The last two
 * services are optional, and the methods do without them.
 */
import { Router } from '@angular/router';
import { from, map, Observable, of, switchMap, tap } from 'rxjs';

import { answerToTap } from 'corvane/core/application/back/answer-to-tap';
import { OpenPage } from 'corvane/core/application/back/open-page';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentIdentity, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentReference } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { DocumentsContainerService, statementLine } from '../details/documents-container.service';
import { documentsPage, getRouteToDetails, getRouteToDocument } from '../get-route-to-document';
import { tellFailure } from './document-dialog';

/** Opens the pages of a document: its details, its form, and the form for a copy. */
export class DocumentNavigation {
  constructor(
    private readonly _router: Router,
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
    private readonly _pages?: ExistingPagesService,
    private readonly _container?: DocumentsContainerService,
  ) {}

  /**
   * Without a route nothing happens, so callers can pass on the result of a route lookup
   * unchecked.
   */
  open(route?: string[], queryParams?: Record<string, unknown>): void {
    if (route) void this._router.navigate(route, { queryParams });
  }

  toDetails(document: DocumentReference): void {
    const { DocModule, DocType, Id } = document;
    // Both parts are needed for this route; if either is empty, the reference is handled as a
    // statement's line below.
    if (DocModule && DocType) return void this._router.navigate(getRouteToDetails({ DocModule, DocType, Id }));
    // The page of a statement's line reads the data from this container.
    this._container?.setModel(statementLine, document);
    // Only the Id travels in the route, so the model has to be set before this call.
    void this._router.navigate([documentsPage, 'statement-info', Id]);
  }

  toUpdate(document: DocumentReference): void {
    answerToTap(this._history.getDocument(document, true))
      .pipe(tellFailure())
      .subscribe({
        next: (found) => this.open(getRouteToDocument(found, false, 'update', found?.Id)),
        // The failure has already been shown by tellFailure; without this handler RxJS would
        // report it again as unhandled.
        error: () => undefined,
      });
  }

  copy(document: DocumentReference): Observable<void> {
    const form = getRouteToDocument(document.Model ?? document, false, 'repeat', document.Id);
    // The segments are joined for the lookup, so ['a', 'b'] is looked up as 'a/b'. With no route
    // or no pages service the answer is false, which leads to _makeCopy.
    const hasForm = form && this._pages ? from(this._pages.has(form.join('/'))) : of(false);
    return runNow(answerToTap(hasForm).pipe(switchMap((isThere) => (isThere ? of(this.open(form)) : this._makeCopy(document)))));
  }

  /**
   * A failure is shown and then passed on, so the returned stream still ends with an error.
   */
  private _makeCopy({ Id = '' }: DocumentReference): Observable<void> {
    // Created before the request, so that isHere refers to the page where the copy was asked for.
    const page = new OpenPage();
    return this._documents.copyDocument(Id).pipe(
      tap((copy) => {
        const identity = DocumentIdentity.fromDto(copy as DocumentIdentityDto);
        // Stands before the page check, so the list learns of the copy wherever the user is now.
        this._history.updateDocument({ id: identity.Id, docType: identity.DocType });
        // A user who has gone to another page meanwhile finds the copy in the list.
        if (!page.isHere) return;
        this.toDetails(identity);
        NotificationsService.showMessage('Создана копия документа');
      }),
      map(() => undefined),
      tellFailure(),
    );
  }
}
