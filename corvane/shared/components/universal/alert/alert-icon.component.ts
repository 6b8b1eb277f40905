/*
 * Draws an alert's icon as an SVG: a circle that is the same for all types and a path looked up by
 * `type`. The lines take the current text colour, so the icon follows the look of its alert.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/**
 * Path data for a view box of 24 by 24. The styles switch off the fill, so only lines show. A line
 * as short as `v.1` becomes a dot through its round caps.
 */
const drawings: Record<string, string> = {
  error: 'M8 8l8 8M16 8l-8 8',
  success: 'M7 12.5l3.5 3.5L17 9',
  attention: 'M12 6.5v6.5M12 17v.1',
  loading: 'M12 7v5l3 2',
};

/** The icon for the type of an alert, in the colour of the alert's text. */
@Component({
  selector: 'alert-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<svg viewBox="0 0 24 24" aria-hidden="true">
    <circle cx="12" cy="12" r="10" />
    <path [attr.d]="drawing" />
  </svg>`,
  styles: `
    :host {
      flex: none;
      width: 24px;
      height: 24px;
    }

    svg {
      display: block;
      fill: none;
      stroke: currentcolor;
      stroke-width: 2;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
})
export class AlertIconComponent {
  @Input() type = 'default';

  get drawing(): string {
    // A type without a drawing, such as `default` or `info`, gets a bar with a dot above it, like
    // the letter i.
    return drawings[this.type] ?? 'M12 11v6M12 7v.1';
  }
}
