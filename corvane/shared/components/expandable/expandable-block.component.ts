import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';

/** A titled section that the user opens and closes. */
@Component({
  selector: 'app-expandable-block',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  host: { '[attr.title]': 'null' },
  templateUrl: './expandable-block.component.html',
  styleUrl: './foldable.scss',
})
export class ExpandableBlockComponent {
  @Input() title = '';
  @Input() quantity?: number | null;
  /** Whether the section is open at first. */
  @Input() expand = false;
  @Input() iconColor = '#808080';
}
