/*
 * Prepares a form that changes a card: it finds the card, fetches the card's limits if the claim
 * is about limits, and then initializes the model. The steps run in this order because the limits
 * are requested for the card that was found, and the form's fields are built from both. Without a
 * card id the form still opens, with an undefined card and no limits.
 */
import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { CardLimitsService } from '../limits/card-limits.service';
import { CardClaimFormManagerService } from './card-claim-form-manager.service';
import { CardChangeConfig, CorporateCardChangeFormViewModel } from './corporate-card-change-form.view-model';

/** Loads the forms that change a card. They need only the card's id. */
@Injectable()
export class CorporateCardChangeFormManagerService extends CardClaimFormManagerService<CorporateCardChangeFormViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    products: ProductService,
    private readonly _limits: CardLimitsService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService, products);
  }

  override fillModel<T extends CorporateCardChangeFormViewModel>(model: T, config: CardChangeConfig): Observable<T> {
    const card: Observable<CardModel | undefined> = config.cardId ? this._findCard(config.cardId) : of(undefined);
    return card.pipe(
      switchMap((found) => {
        // Other types of claims skip the request for limits and get an empty list.
        const withLimits = found && model.DocType === DocumentTypes.card_expense_limit;
        // forkJoin emits when both sources have completed, so getLimits has to complete or the
        // form never appears.
        return forkJoin([of(found), withLimits ? this._limits.getLimits(found) : of([])]);
      }),
      map(([found, limits]) => {
        // Both values must be set before initialize, as getControls reads them.
        model.card = found;
        model.cardLimits = limits;
        model.initialize(config);
        return model;
      }),
    );
  }
}
