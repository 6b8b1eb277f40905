import { Type } from '@angular/core';

import { RecipientActionTypes } from '../enums/recipient-action-types.enum';
import { RecipientModel } from '../recipient.model';

/** Runs the actions of the buttons beside saved cash recipients. The app implements the three operations. */
export abstract class RecipientActionService {
  /** `modalComponent` is the content of the modal with the recipient's form; `form` is the form that gets the recipient. */
  handleRecipientAction(action: string, model?: RecipientModel, modalComponent?: Type<unknown>, form?: unknown): void {
    switch (action) {
      case RecipientActionTypes.create:
        return this.create(modalComponent, form);
      case RecipientActionTypes.update:
        return this.update(modalComponent, model, form);
      case RecipientActionTypes.delete:
        return this.delete(model);
    }
  }

  protected abstract create(modalComponent?: Type<unknown>, form?: unknown): void;
  protected abstract update(modalComponent?: Type<unknown>, model?: RecipientModel, form?: unknown): void;
  protected abstract delete(model?: RecipientModel): void;
}
