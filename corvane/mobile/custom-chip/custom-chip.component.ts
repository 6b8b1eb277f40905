import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** One choice in a row of chips. Pages listen to the element's own `click`. */
@Component({
  selector: 'app-custom-chip',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  templateUrl: './custom-chip.component.html',
  styleUrl: './custom-chip.component.scss',
})
export class CustomChipComponent {
  @Input() label?: string = '';
  @Input({ transform: booleanAttribute }) isActive = false;
  @Input() badge?: number | null;
  @Input({ transform: booleanAttribute }) withArrow = false;
  /** A tap removes the choice. */
  @Input({ transform: booleanAttribute }) withCross = false;
}
