import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** Shows a share of a whole as a bar. The page also has to show the share as a text. */
@Component({
  selector: 'progress-bar',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<div [style.width]="share"></div>`,
  host: { 'aria-hidden': 'true' },
  styles: `
    :host {
      display: block;
      height: 6px;
      margin: var(--space-2) 0;
      overflow: hidden;
      background: var(--surface-pressed);
      border-radius: var(--radius-round);
    }

    div {
      height: 100%;
      background: var(--accent);
      border-radius: var(--radius-round);
    }
  `,
})
export class ProgressBarComponent {
  /** The bar's width, such as "40%". */
  @Input({ required: true }) share = '';
}
