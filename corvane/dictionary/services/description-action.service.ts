import { Type } from '@angular/core';

import { DescriptionActionTypes } from '../enums/description-action-types.enum';
import { PaymentPurposeModel } from '../payment-purpose/payment-purpose.model';

/** Carries out what the buttons beside saved payment purposes ask for. The application supplies the three operations. */
export abstract class DescriptionActionService {
  /** `modalComponent` is the modal's content in which the text is written. */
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
