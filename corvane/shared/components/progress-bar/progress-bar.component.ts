import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** How much of a whole is done or used. What it shows also stands beside it in words. */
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
  /** As a width: "40%". */
  @Input({ required: true }) share = '';
}
