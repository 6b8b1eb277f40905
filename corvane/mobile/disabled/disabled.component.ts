/*
 * Wraps projected content in a block that is greyed out and `inert` while `disabled` is true,
 * which is the default.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** Shows its content grey and not usable. */
@Component({
  selector: 'app-disabled',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<div [class.is-disabled]="disabled" [attr.inert]="disabled ? '' : null"><ng-content /></div>`,
  styles: `
    :host {
      display: block;
    }

    .is-disabled {
      filter: grayscale(1);
      opacity: 0.6;
    }
  `,
})
export class DisabledComponent {
  /**
   * Through `booleanAttribute` the bare attribute `disabled` counts as true and `disabled="false"`
   * as false.
   */
  @Input({ transform: booleanAttribute }) disabled = true;
}
