import { booleanAttribute, Directive, EventEmitter, Input, Output } from '@angular/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** The form to block or unblock a card. */
export interface CardBlockForm extends Pick<
  FormBaseViewModel<unknown, 'Reason' | 'Description'>,
  'ControlsMap' | 'Form' | 'Loading' | 'markAsTouched' | 'Valid'
> {
  /** True to block the card, false to unblock it. */
  ToBlock: boolean;
}

/** Asks for the reason to block or unblock a card. `submit` emits when the user confirms. */
@Directive()
export class CardBlockComponent extends ModalBaseComponent {
  @Input() model?: CardBlockForm;
  /** A temporary block needs no reason. */
  @Input({ transform: booleanAttribute }) isPermanent = false;
  @Output() override readonly submit = new EventEmitter<void>();

  get ButtonModel(): ButtonViewModel {
    return this.model
      ? new ButtonViewModel('', this.model.ToBlock ? 'Заблокировать' : 'Разблокировать', 1)
      : new ButtonViewModel('', '', 0);
  }

  clickSubmit(): void {
    if (this.isPermanent) {
      if (!this.model) return;
      this.model.markAsTouched();
      if (this.model.ToBlock && !this.model.Valid) return;
    }
    this.submit.emit();
  }

  clickCancel(): void {
    this.cancel.next(undefined);
    this.cancel.complete();
  }
}
