/*
 * Turns a native button into a touch-sized square with one icon. As the host is the button element
 * itself, callers bind `disabled` and `click` to it directly. The active state drives both the dot
 * and `aria-pressed`; while it is off, the attribute is left out instead of being set to false.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';

/** A button with only an icon: `<button type="button" icon-button="filter" ...>`. It needs an `aria-label`. */
@Component({
  selector: 'button[icon-button]',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  template: `<app-custom-icon color="currentColor" [name]="icon" [width]="size" [height]="size" />`,
  host: { '[class.is-active]': 'isActive', '[attr.aria-pressed]': 'isActive || null' },
  styles: `
    :host {
      position: relative;
      display: grid;
      flex: none;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
      color: var(--brand);
    }

    :host(:disabled) {
      color: var(--border-strong);
    }

    :host(.is-active)::after {
      position: absolute;
      top: var(--space-3);
      right: var(--space-3);
      width: 8px;
      height: 8px;
      content: '';
      background: var(--accent);
      border-radius: var(--radius-round);
    }
  `,
})
export class IconButtonComponent {
  /**
   * The icon's name is the value of the same attribute that selects the component.
   */
  @Input({ alias: 'icon-button', required: true }) icon!: string;
  /**
   * Applies to the icon's width and height alike; the button keeps the size of `--touch-target`.
   */
  @Input() size = 24;
  /** Shows a dot, for example while a filter is on. */
  @Input() isActive = false;
}
