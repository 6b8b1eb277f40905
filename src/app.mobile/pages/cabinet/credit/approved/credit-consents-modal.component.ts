/*
 * Prints the consents one below another in the order of the array, each with a heading, an
 * optional subtitle and a body, all passed through `sanitizeHtml` before they are bound as HTML.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CreditConsent } from 'corvane/products/credits/credit-corporate.service';
import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';

/** The full texts of the borrower's consents. */
@Component({
  selector: 'credit-consents-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [EscapeHtmlPipe],
  template: `
    @for (consent of consents; track $index) {
      <h2 [innerHTML]="consent.title | sanitizeHtml"></h2>
      @if (consent.subtitle) {
        <p class="muted" [innerHTML]="consent.subtitle | sanitizeHtml"></p>
      }
      <div [innerHTML]="consent.text | sanitizeHtml"></div>
    }
  `,
  styles: `
    h2 {
      margin-top: var(--space-4);
    }

    .muted {
      font: var(--font-small);
      color: var(--text-muted);
    }

    div {
      margin-top: var(--space-2);
      overflow-wrap: anywhere;
    }
  `,
})
export class CreditConsentsModalComponent {
  /**
   * The parent must bind it, as the template has no text for an empty list and would show nothing.
   */
  @Input({ required: true }) consents!: CreditConsent[];
}
