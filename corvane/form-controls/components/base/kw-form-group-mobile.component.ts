/*
 * Lays out projected controls with an optional footer and turns its boolean inputs into classes of
 * the host, which the style sheet can use. Whether the footer is drawn is decided by
 * `isPartEnabled` of the base class; marked content doesn't move to the controls when it isn't.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ConfigurableTemplateComponent } from 'corvane/shared/directives/configurable-template.component';

/** Groups controls on a page and sets the distance between the groups. Content marked `formGroupFooter` goes into the part "Footer". */
@Component({
  selector: 'kw-form-group',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <div class="controls"><ng-content /></div>
    @if (isPartEnabled('Footer')) {
      <div class="footer"><ng-content select="[formGroupFooter]" /></div>
    }
  `,
  styleUrl: './kw-form-group-mobile.component.scss',
  host: {
    '[class.first]': 'isFirst',
    '[class.last]': 'isLast',
    '[class.full]': 'isFull',
    '[class.with-messages]': 'withControlMessages',
    '[class.no-pad-top]': 'noPadTop',
  },
})
export class KwFormGroupMobileComponent extends ConfigurableTemplateComponent {
  /**
   * With `booleanAttribute` the bare attribute, as in `<kw-form-group isFirst>`, counts as true
   * and the text "false" as false.
   */
  @Input({ transform: booleanAttribute }) isFirst = false;
  @Input({ transform: booleanAttribute }) isLast = false;
  @Input({ transform: booleanAttribute }) isFull = false;
  @Input({ transform: booleanAttribute }) withControlMessages = false;
  @Input({ transform: booleanAttribute }) noPadTop = false;
}
