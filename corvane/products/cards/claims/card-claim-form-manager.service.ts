/*
 * Adapts the general document form manager to claims about cards. The base class does the saving
 * and signing; this class watches its results to refresh the cards and to hide a cancellation from
 * callers who didn't ask for it. It also gives subclasses a way to look up a card. It isn't
 * provided in root, so a component or module has to provide it.
 */
import { Injectable, Optional } from '@angular/core';
import { filter, map, Observable, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';

/** Saves and signs claims about cards. After a claim has been sent, the cards are read again, as it may have changed them. */
@Injectable()
export class CardClaimFormManagerService<
  TForm extends DocumentCreateFormViewModel = DocumentCreateFormViewModel,
> extends DocumentFormManagerService<TForm> {
  /**
   * The signing manager is optional: where none is provided, Angular injects null and the base
   * class receives that.
   */
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    protected readonly _products: ProductService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  /** A cancelled claim is deleted. The result "cancel" is only emitted with `isCancelEvent`. */
  override applyAction(model: TForm, action: DocumentActions | string, isCancelEvent = false): Observable<string> {
    // The base class is always asked for cancel events, and the filter then drops them unless the
    // caller wanted them. The refresh comes before the filter and depends on the outcome of the
    // run, not on the emitted text.
    return super.applyAction(model, action, true).pipe(
      tap(() => model.run.outcome === 'sent' && this._products.updateProduct(ProductTypes.Card)),
      filter((result) => isCancelEvent || result !== DocumentActions.cancel),
    );
  }

  /**
   * Fails through the stream, not by returning undefined: an error thrown inside `map` reaches the
   * subscriber's error handler. A missing id is looked up as an empty one.
   */
  protected _findCard(id?: string): Observable<CardModel> {
    return this._products.getProductById(id ?? '', ProductTypes.Card).pipe(
      map((card) => {
        // The product service deals with several product types, so the check also narrows the
        // result to a card for the compiler.
        if (card instanceof CardModel) return card;
        throw ErrorModel.create('Этой карты у компании больше нет');
      }),
    );
  }
}
