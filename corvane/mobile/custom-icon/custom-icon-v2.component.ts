import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from './custom-icon.component';

/** An icon for rows and buttons, in the same size as the others and optionally with a soft disc behind it. */
@Component({
  selector: 'app-custom-icon-v2',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  host: { '[class.with-background]': 'withBG' },
  template: `<app-custom-icon color="var(--brand)" [name]="name" [width]="width" [height]="height" />`,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      align-items: center;
      justify-content: center;
      vertical-align: middle;
    }

    :host(.with-background) {
      padding: var(--space-2);
      background: var(--brand-soft);
      border-radius: var(--radius-round);
    }
  `,
})
export class CustomIconV2Component {
  @Input() name: string | null = null;
  @Input() width: number | string = 24;
  @Input() height: number | string = 24;
  @Input() withBG = false;
}
