/*
 * Shows the field for the name on a card and, below it, an alert with the present length once the
 * name exceeds the limit. The alert is worked out from the model's current value at each check of
 * the view, so it goes away as soon as the name is short enough.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { longestEmbossing } from 'corvane/products/cards/claims/card-claim-fields';

/** The holder's name as it will be printed on the card. The proposed name may be too long, so the user can shorten it. */
@Component({
  selector: 'card-name-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'capitals' },
  imports: [RequiredComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    <app-required
      ><span class="label">{{ model.Label | translate }}</span></app-required
    >
    <text-control useScrollToControl [model]="$any(model)" [form]="form" />
    @if (length > longest) {
      <p role="alert">{{ 'Максимальная длина 22, текущее значение ' | translate }}{{ length }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .label {
      font: var(--font-small);
      color: var(--text-muted);
    }

    p {
      font: var(--font-small);
      color: var(--danger);
    }
  `,
})
export class CardNameControlComponent {
  @Input({ required: true }) model!: FormControlViewModel;
  @Input() form?: FormGroup;

  /**
   * The alert's text spells out 22 itself, so a change of this limit needs a change of that text
   * and its translation too.
   */
  protected readonly longest = longestEmbossing;

  /**
   * An empty or null value counts as 0 and raises no alert. Spaces count as well: 'IVAN PETROV' is
   * 11, and with a limit of 22 the alert appears from 23 on.
   */
  protected get length(): number {
    return String(this.model.CurrentValue ?? '').length;
  }
}
