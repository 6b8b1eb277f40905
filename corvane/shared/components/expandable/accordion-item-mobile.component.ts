/*
 * Holds the heading, an optional number and the open state of a section for its template, which
 * animates the height.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';

/** One of several sections. Its host can open and close it, too. */
@Component({
  selector: 'accordion-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './accordion-item-mobile.component.html',
  styleUrl: './foldable.scss',
})
export class AccordionItemMobileComponent {
  @Input() Title = '';
  @Input() counter?: number | null;
  /**
   * There is no output for it: whoever holds the component can read or set it, but isn't told of a
   * change.
   */
  @Input() Show = false;
}
