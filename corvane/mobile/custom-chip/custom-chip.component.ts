import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A choice among a row of its like; pages listen to the element's own `click`. */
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
}
