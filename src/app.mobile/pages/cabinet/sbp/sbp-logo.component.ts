import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';

/** The logo in the bars of the pages of faster payments. */
@Component({
  selector: 'sbp-logo',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  template: `<app-custom-icon name="sbp" width="32" height="32" />`,
  styles: `
    :host {
      padding-inline-end: var(--space-3);
    }
  `,
})
export class SbpLogoComponent {}
