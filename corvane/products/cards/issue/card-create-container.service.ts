import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';
import { DocumentCorporateCardInitModel } from './corporate-card-create-init-form.view-model';

const cardInitModel = 'cardInitModel';

/** Passes the user's choice from the page with the kinds of cards to the claim. */
@Injectable()
export class CardCreateContainerService extends ModelsContainerService {
  init(model: DocumentCorporateCardInitModel): void {
    this.setModel(cardInitModel, model);
  }

  getCardFormValue(): Observable<DocumentCorporateCardInitModel> {
    return this.getModel(cardInitModel);
  }

  /** Returns the choice and forgets it. */
  take(): DocumentCorporateCardInitModel | undefined {
    const model = this.getModelSync<DocumentCorporateCardInitModel>(cardInitModel);
    this.refresh();
    return model;
  }
}
