/*
 * Draws an organisation as a button with an icon and its name; it needs no output of its own,
 * because a click on the inner button bubbles up to the host element.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';

/** An organisation in the list. The page handles the click on the row. */
@Component({
  selector: 'app-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  template: `
    <button type="button" class="row" [class.row_selected]="selected" [attr.aria-current]="selected || null">
      <app-custom-icon name="client" width="24" height="24" [color]="selected ? '#3db296' : '#808080'" />
      <span class="name">{{ accountName }}</span>
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: var(--touch-target);
      padding: var(--space-2) 0;
      border-radius: var(--radius-s);
      transition: transform 0.3s var(--ease);

      &:active {
        transform: scale(0.97);
      }
    }

    .row_selected {
      margin-bottom: var(--space-2);
      font: var(--font-body-strong);
      color: var(--accent-dark);
    }

    .name {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class AccountComponent {
  @Input() accountName = '';
  /**
   * The transform lets the bare attribute count as true, while the text 'false' counts as false.
   * When this is false, the view binds aria-current to null, which removes the attribute instead
   * of writing "false" into it.
   */
  @Input({ transform: booleanAttribute }) selected = false;
}
