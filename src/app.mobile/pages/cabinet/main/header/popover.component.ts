/*
 * Shows one plain text on a padded surface, for use inside an Ionic popover.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** A few words beside the control that was tapped. */
@Component({
  selector: 'app-popover',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `{{ popoverContent }}`,
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
      font: var(--font-body);
      color: var(--text);
      background: var(--surface);
    }
  `,
})
export class PopoverComponent {
  /**
   * Filled by name through `componentProps` in MainRootPage, so renaming it here must be matched
   * there.
   */
  @Input() popoverContent = '';
}
