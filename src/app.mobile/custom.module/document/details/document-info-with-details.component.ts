import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { catchError, EMPTY, from, map, Observable, of, ReplaySubject, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { getErrorText } from 'corvane/core/modals/error-text';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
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
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { HistoryDetailsActionsService } from './history-details-actions.service';
import { getTransactionProduct } from './transaction-product';

/** A claim, or another document that tells of itself in a table of its own. */
@Component({
  selector: 'document-info-with-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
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
export class DocumentInfoWithDetailsComponent {
  /** Why there is nothing to show. */
  errorText = '';

  private readonly _readings = new ReplaySubject<void>(1);
  readonly model$: Observable<TransactionListItemViewModel> = this._readings.pipe(switchMap(() => this._read()));

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _history: HistoryService,
    private readonly _products: ProductService,
    private readonly _routing: RoutingState,
    private readonly _actions: HistoryDetailsActionsService,
  ) {}

  ionViewWillEnter(): void {
    this.reload();
  }

  reload(): void {
    this.errorText = '';
    this._readings.next();
  }

  handleAfterAction(action: string): void {
    // The way back must not lead to a document that is gone.
    if (action === DocumentActions.delete) this._routing.clearNowUrl();
    else this.reload();
  }

  private _read(): Observable<TransactionListItemViewModel> {
    const { docModule, docType, docId } = this._route.snapshot.params;
    return this._history.getDocument(DocumentIdentity.fromDto({ docModule, docType, id: docId }), false).pipe(
      switchMap((document) => {
        if (!document) throw ErrorModel.create('Документ не найден');
        // A claim seldom moves money: without the products it lacks only the name of an account.
        const products = this._products.getProductListSeparately().pipe(
          map((list) => getTransactionProduct(document, list)),
          catchError(() => of(undefined)),
        );
        return products.pipe(map((product) => new TransactionListItemViewModel(new TransactionItemModel(document, null, product, null))));
      }),
      switchMap((item) => from(this._actions.filterActions(item)).pipe(map(() => item))),
      catchError((failure) => {
        this.errorText = getErrorText(ErrorModel.safeCast(failure)) || 'Документ не загрузился';
        return EMPTY;
      }),
    );
  }
}
