/*
 * Reads the document named in the route and prepares it for the template. The find method gets the
 * document from the history service, adds the product it belongs to, wraps both in a view model
 * and has its actions filtered. The other overrides work on that item: show hands it to model$,
 * and isUnderWay judges its status. After an action the page either reads the document again or,
 * if it was deleted, drops its own address.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { catchError, from, map, Observable, of, ReplaySubject, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { isAtWork } from 'corvane/document/core/document-statuses';
import { HistoryNavbarDetailsComponent } from 'corvane/history/components/history-navbar-details.component';
import { HistoryService } from 'corvane/history/history.service';
import { HistoryItemDocumentFactoryComponent } from 'corvane/history/items/history-item-document-factory.component';
import { HistoryItemOrderCorporateComponent } from 'corvane/history/items/history-item-order-corporate.component';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { HistoryDetailsActionsService } from './history-details-actions.service';
import { getTransactionProduct } from './transaction-product';
import { AwaitedRevocationComponent } from './awaited-revocation.component';

/** A claim or another document whose details are shown in a table of its own. */
@Component({
  selector: 'document-info-with-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AwaitedRevocationComponent,
    AsyncPipe,
    ContainerWithShadowComponent,
    HistoryItemDocumentFactoryComponent,
    HistoryItemOrderCorporateComponent,
    HistoryNavbarDetailsComponent,
    KwNavigateBarModule,
    LoadStateComponent,
  ],
  templateUrl: './document-info-with-details.component.html',
  styleUrl: './document-info.component.scss',
  styles: `
    app-container-with-shadow {
      margin-bottom: var(--space-3);
    }
  `,
})
export class DocumentInfoWithDetailsComponent extends RecordPage<TransactionListItemViewModel> {
  /**
   * Keeps the latest item for subscribers that come late, such as a part of the template rendered
   * after the reading. Before the first item it emits nothing, so no empty model has to be
   * handled.
   */
  readonly model$ = new ReplaySubject<TransactionListItemViewModel>(1);

  constructor(
    private readonly _history: HistoryService,
    private readonly _products: ProductService,
    private readonly _routing: RoutingState,
    private readonly _actions: HistoryDetailsActionsService,
  ) {
    super();
  }

  /**
   * A deleted document is not read again, as there is nothing left to show; after other actions
   * its status and buttons may have changed.
   */
  handleAfterAction(action: string): void {
    // Removes the deleted document's page from the way back.
    if (action === DocumentActions.delete) this._routing.clearNowUrl();
    else this.reading.read();
  }

  protected find(): Observable<TransactionListItemViewModel> {
    // The parameters are taken from the snapshot at each call, so a repeated reading uses the
    // route's current ones.
    const { docModule, docType, docId } = this._route.snapshot.params;
    return this._history.getDocument(DocumentIdentity.fromDto({ docModule, docType, id: docId }), false).pipe(
      switchMap((document) => {
        // Thrown inside switchMap, this becomes an error of the stream, so a missing document
        // takes the same path as a failed request.
        if (!document) throw ErrorModel.create('Документ не найден');
        // Without the products only the account's name is missing, and few claims have one.
        const products = this._products.getProductListSeparately().pipe(
          map((list) => getTransactionProduct(document, list)),
          catchError(() => of(undefined)),
        );
        // The product may be undefined here, either because none matched or because the list
        // failed. The catchError sits on the inner stream, so such a failure doesn't end the
        // reading of the document. The item is then held back until filterActions has answered;
        // that answer is dropped and the item itself is passed on.
        return products.pipe(map((product) => new TransactionListItemViewModel(new TransactionItemModel(document, null, product, null))));
      }),
      switchMap((item) => from(this._actions.filterActions(item)).pipe(map(() => item))),
    );
  }

  /**
   * Receives the item after its actions have been filtered, so the template doesn't get it
   * earlier.
   */
  protected override show(item: TransactionListItemViewModel): void {
    this.model$.next(item);
  }

  /**
   * Looks at the status alone, as it was at the latest reading.
   */
  protected override isUnderWay({ Status }: TransactionListItemViewModel): boolean {
    return isAtWork(Status);
  }
}
