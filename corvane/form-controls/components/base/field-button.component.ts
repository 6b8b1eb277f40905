import { ChangeDetectionStrategy, Component, Input, numberAttribute } from '@angular/core';

import type { FieldIcon } from 'corvane/mobile/custom-icon/field-drawings';
import { FieldIconComponent } from 'corvane/mobile/custom-icon/field-icon.component';

/**
 * A button inside a field, such as for clearing the text, showing the password or opening the calendar. The field keeps the focus, so the
 * keyboard stays open.
 */
@Component({
  selector: 'button[fieldButton]',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FieldIconComponent],
  template: `<field-icon color="currentcolor" [name]="icon" [width]="size" [height]="size" />`,
  styles: `
    :host {
      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      width: var(--touch-target);
      height: var(--touch-target);
      color: var(--text-muted);
      border-radius: var(--radius-s);
    }

    :host(:disabled) {
      opacity: 0.4;
    }
  `,
  host: { '(mousedown)': '$event.preventDefault()' },
})
export class FieldButtonComponent {
  @Input({ alias: 'fieldButton', required: true }) icon!: FieldIcon;
  /** For icons that are drawn larger elsewhere. */
  @Input({ transform: numberAttribute }) size = 0;
}
