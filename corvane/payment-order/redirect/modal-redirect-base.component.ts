import { Directive } from '@angular/core';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** Offers to move the payment to the form that its account needs. Subclasses draw the offer. */
@Directive()
export abstract class ModalRedirectBaseComponent extends ModalBaseComponent {
  message = '';
  DirectType = ContragentTypes.UL;

  override initialize(message: string, dirType?: ContragentTypes): void {
    if (!message) return;
    this.message = message;
    this.DirectType = dirType ?? this.DirectType;
  }

  /** "nalog" or "tamozh" for the forms of the budget, undefined for the one for companies. */
  toRedirect(value?: string): void {
    this.submit.next(value);
    this.cancel.next(undefined);
  }
}
