import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular';

import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CardClaimEndingService } from './card-claim-ending.service';
import { DocumentFormPage } from '../document/form/document-form-page';

/** A claim about the card that the address names. After sending it, the user returns to the card's page and reads the result there. */
@Directive()
export abstract class CardFormPage<TForm extends DocumentCreateFormViewModel> extends DocumentFormPage<TForm> {
  protected override readonly isShortEnd = true;

  private readonly _claimEnding = inject(CardClaimEndingService);

  constructor(
    claims: CardClaimFormManagerService<TForm>,
    private readonly _navigation: NavController,
  ) {
    super(claims);
  }

  protected override getConfig(): DocumentFormConfig {
    return { cardId: this._route.snapshot.params['cardId'] };
  }

  /** The card's page shows its new state at the top. */
  protected override followUp(): void {
    this._claimEnding.told$.next();
  }

  override toBack(): void {
    const { accId, cardId } = this._route.snapshot.params;
    void this._navigation.navigateBack(['/cabinet/account', accId, 'card', cardId]);
  }
}
