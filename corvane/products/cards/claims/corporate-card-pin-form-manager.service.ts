/*
 * Loads the card and the public key for the PIN form, and has the PIN encrypted before any action
 * on the claim. The claim reads the encrypted PIN from the model, so the encryption has to finish
 * first.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable, switchMap } from 'rxjs';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { CardClaimFormManagerService } from './card-claim-form-manager.service';
import { CardChangeConfig } from './corporate-card-change-form.view-model';
import { CorporateCardPinFormViewModel, pinKeySetting } from './corporate-card-pin-form.view-model';

/** Loads the form to set or change the PIN of a card. */
@Injectable()
export class CorporateCardPinFormManagerService extends CardClaimFormManagerService<CorporateCardPinFormViewModel> {
  override fillModel<T extends CorporateCardPinFormViewModel>(model: T, { cardId }: CardChangeConfig): Observable<T> {
    // The two requests run in parallel, and if one fails, the form does not load.
    return forkJoin([this._findCard(cardId), this._documentService.getSettings(model.DocType)]).pipe(
      map(([card, settings]) => {
        model.card = card;
        model.publicKey = settings.get(pinKeySetting) ?? '';
        model.initialize();
        return model;
      }),
    );
  }

  override applyAction(model: CorporateCardPinFormViewModel, action: DocumentActions | string, isCancelEvent = false): Observable<string> {
    // If the encryption fails, the error goes to the caller and the action is not started.
    return model.encryptPin().pipe(switchMap(() => super.applyAction(model, action, isCancelEvent)));
  }
}
