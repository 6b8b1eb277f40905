import { Directive } from '@angular/core';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** Offers the form that the payee's account belongs to; a subclass draws the offer. */
@Directive()
export abstract class ModalRedirectBaseComponent extends ModalBaseComponent {
  message = '';
  DirectType = ContragentTypes.UL;

  override initialize(message: string, dirType?: ContragentTypes): void {
    if (!message) return;
    this.message = message;
    this.DirectType = dirType ?? this.DirectType;
  }

  /** "nalog" or "tamozh" for the budget's forms, nothing for the companies'. */
  toRedirect(value?: string): void {
    this.submit.next(value);
    this.cancel.next(undefined);
  }
}
