/*
 * Shows a programme's caption and description in a row with an arrow, and its main terms below. It
 * has no click handler of its own: the list page listens on the whole element, so a tap on the
 * terms opens the programme as well.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ProgramTermsComponent } from './program-terms.component';

/** A credit programme in the list. */
@Component({
  selector: 'app-credit-program-group-list-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ProgramTermsComponent],
  template: `
    <app-container-with-arrow>
      <b>{{ credit.Caption }}</b>
      <span>{{ credit.Description }}</span>
    </app-container-with-arrow>
    <program-terms [credit]="credit" />
  `,
  styles: `
    b {
      display: block;
      overflow-wrap: anywhere;
    }

    span {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CreditProgramGroupListItemComponent {
  /**
   * Handed on to the terms without isExact, so a maximum of 5000000 appears in the short form, as
   * "5 млн."
   */
  @Input({ required: true }) credit!: CreditProgramCorporateModel;
}
