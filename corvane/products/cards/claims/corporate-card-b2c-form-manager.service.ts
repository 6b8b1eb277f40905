import { Injectable } from '@angular/core';
import { map, Observable, of } from 'rxjs';

import { CardModel } from 'corvane/products/core/models/card.model';
import { CardClaimFormManagerService } from './card-claim-form-manager.service';
import { CorporateCardB2CFormViewModel } from './corporate-card-b2c-form.view-model';
import { CardChangeConfig } from './corporate-card-change-form.view-model';

/** Loads the form to connect B2C transfers to a card. Without a card the form only offers the kinds of payouts. */
@Injectable()
export class CorporateCardB2CFormManagerService extends CardClaimFormManagerService<CorporateCardB2CFormViewModel> {
  override fillModel<T extends CorporateCardB2CFormViewModel>(model: T, { cardId }: CardChangeConfig): Observable<T> {
    const card: Observable<CardModel | undefined> = cardId ? this._findCard(cardId) : of(undefined);
    return card.pipe(
      map((found) => {
        model.card = found;
        model.initialize();
        return model;
      }),
    );
  }
}
