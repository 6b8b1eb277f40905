/*
 * Prints the texts it is given under a heading, one paragraph each.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** The reasons for the company's rating, and advice on how to improve it. */
@Component({
  selector: 'app-lumerant-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'Рейтинг организации' | translate }}</h2>
    @for (text of recommendations; track $index) {
      <p>{{ text }}</p>
    }
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-3);
      font: var(--font-title);
    }

    p + p {
      margin-top: var(--space-3);
    }
  `,
})
export class LumerantModalComponent extends ModalBaseComponent {
  /**
   * The opener fills this after the modal is created and before it is opened. The template tracks
   * the texts by index, so two equal texts do no harm; an empty list leaves the heading alone.
   */
  recommendations: string[] = [];
}
