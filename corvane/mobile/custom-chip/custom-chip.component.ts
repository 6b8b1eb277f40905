import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Input,
  OnChanges,
  OnDestroy,
  SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** One choice in a row of chips. Pages listen to the element's own `click`. */
@Component({
  selector: 'app-custom-chip',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  templateUrl: './custom-chip.component.html',
  styleUrl: './custom-chip.component.scss',
})
export class CustomChipComponent implements OnChanges, OnDestroy {
  @Input() label?: string = '';
  @Input({ transform: booleanAttribute }) isActive = false;
  @Input() badge?: number | null;
  @Input({ transform: booleanAttribute }) withArrow = false;
  /** A tap removes the choice. */
  @Input({ transform: booleanAttribute }) withCross = false;

  private _size?: ResizeObserver;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnChanges({ isActive }: SimpleChanges): void {
    if (!isActive) return;
    this._size?.disconnect();
    // A filter beside the choices, such as the period, is always active.
    if (this.isActive && !this.withArrow && !this.withCross) this._stayInSight();
  }

  ngOnDestroy(): void {
    this._size?.disconnect();
  }

  /** The page may be hidden when the chip is chosen, and the chip may grow by its number afterwards. */
  private _stayInSight(): void {
    // Unit tests have no layout.
    if (!('ResizeObserver' in globalThis)) return;
    this._size = new ResizeObserver(() => scrollRowTo(this._element.nativeElement));
    this._size.observe(this._element.nativeElement);
  }
}

/** Moves only the row, never the page. */
function scrollRowTo(chip: HTMLElement): void {
  const row = chip.closest('.chip-row');
  if (!row || !chip.offsetWidth) return;
  const margin = parseFloat(getComputedStyle(row).paddingInlineStart);
  const [inner, outer] = [chip.getBoundingClientRect(), row.getBoundingClientRect()];
  const before = inner.left - outer.left - margin;
  const after = inner.right - outer.right + margin;
  if (before < 0) row.scrollLeft += before;
  else if (after > 0) row.scrollLeft += Math.min(after, before);
}
