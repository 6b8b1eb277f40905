/*
 * Draws a row of chips from the form's TypesForShow and keeps no choice of its own: a tap writes
 * ContragentType into the form, and the active chip is read back from there.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentCreateFormViewModel } from 'corvane/contragent/edit-form/contragent-create-form.view-model';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';

/** The kinds from which a new counterparty gets its own. A stored one only shows what it is. */
@Component({
  selector: 'contragent-kinds',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomChipComponent],
  template: `
    @for (type of form.TypesForShow; track type.Value) {
      <app-custom-chip
        [label]="type.Name"
        [isActive]="type.Value === form.getFormValue('ContragentType')"
        (click)="form.setFormValue('ContragentType', type.Value)"
      />
    }
  `,
  host: { class: 'chip-row chip-row_wide' },
  styles: `
    :host {
      margin-bottom: var(--space-4);
    }
  `,
})
export class ContragentKindsComponent {
  /**
   * The template reads it without a check, so the edit page creates this component only once its
   * Model exists.
   */
  @Input({ required: true }) form!: ContragentCreateFormViewModel;
}
