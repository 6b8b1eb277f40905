import { Directive } from '@angular/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** Lists the bank's warnings; `submit` accepts them, and `cancel` refuses. */
@Directive()
export class WarningConfirmationBaseComponent extends ModalBaseComponent {
  messages: string[] = [];

  override initialize(messages: string[]): void {
    this.messages = messages;
  }
}
