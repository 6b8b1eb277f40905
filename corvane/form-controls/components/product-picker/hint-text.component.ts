/*
 * Renders a translated hint while the parent keeps `shown` true; it has no state of its own.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getFadeInAnimation } from 'corvane/shared/animations/animations';

/** A field's hint as a text that fades in and out. */
@Component({
  selector: 'hint-text',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  animations: [getFadeInAnimation()],
  template: `
    @if (shown) {
      <p role="status" @fadeInOut>{{ hint | translate }}</p>
    }
  `,
  styles: `
    @use '../base/field';

    p {
      @include field.note;
    }
  `,
})
export class HintTextComponent {
  @Input() hint = '';
  /**
   * False takes the paragraph out of the page, so a reappearing hint is a new status element.
   */
  @Input() shown = false;
}
