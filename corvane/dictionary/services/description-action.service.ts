import { Type } from '@angular/core';

import { DescriptionActionTypes } from '../enums/description-action-types.enum';
import { PaymentPurposeModel } from '../payment-purpose/payment-purpose.model';

/** Runs the actions of the buttons beside saved payment purposes. The app implements the three operations. */
export abstract class DescriptionActionService {
  /** `modalComponent` is the content of the modal in which the user writes the text. */
  handleContragentAction(action: string, description?: PaymentPurposeModel, modalComponent?: Type<unknown>): void {
    switch (action) {
      case DescriptionActionTypes.create:
        return this.create(false, modalComponent, description);
      case DescriptionActionTypes.create_curr:
        return this.create(true, modalComponent);
      case DescriptionActionTypes.update:
        return this.update(description, modalComponent);
      case DescriptionActionTypes.delete:
        return this.delete(description);
    }
  }

  protected abstract create(isCurrency: boolean, modalComponent?: Type<unknown>, description?: PaymentPurposeModel): void;
  protected abstract update(description?: PaymentPurposeModel, modalComponent?: Type<unknown>): void;
  protected abstract delete(description?: PaymentPurposeModel): void;
}
