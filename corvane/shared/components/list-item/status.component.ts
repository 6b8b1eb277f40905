import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { UpperFirstLetter } from 'corvane/shared/pipes/upper-first-letter';

/** The status of a document, a claim or a letter, as the bank names it. The colour depends on its key. */
@Component({
  selector: 'status',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [UpperFirstLetter],
  template: `
    @if (caption) {
      <span class="status {{ status }}">{{ caption | upperFirstLetter }}</span>
    }
  `,
  styleUrl: './status.component.scss',
})
export class StatusComponent {
  @Input() status?: string | null;
  @Input() caption?: string | null;
}
