import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  Input,
  OnChanges,
  Output,
  SimpleChanges,
  ViewChild,
} from '@angular/core';

export interface VirtualScrollPosition {
  /** The offset in pixels. */
  top: number;
  /** The first group drawn. */
  start: number;
}

/** Stands for the height of a row until the first ones have been measured. */
const assumedRow = 72;

/**
 * Draws of a long list, grouped by date, what lies in and near the view: the owner draws every group of `virtualItems` inside this
 * element, each in one element of its own, so that its height can be measured. Two spacers stand for the rest.
 */
@Component({
  selector: 'app-virtual-scroll',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <div #viewport class="viewport" [style.height]="'calc(' + viewportHeight + ')'" (scroll)="onScroll()">
      <div [style.height]="topHeight"></div>
      <ng-content />
      <div [style.height]="bottomHeight"></div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .viewport {
      overflow: hidden auto;
      overscroll-behavior: contain;
    }
  `,
})
export class VirtualScrollComponent<TGroup extends readonly [unknown, readonly unknown[]]> implements OnChanges {
  @Input() viewportHeight = '100vh';
  @Input() itemsWithDates?: TGroup[] | null = [];
  @Input() virtualItems?: TGroup[] | null = [];
  @Input() scrollTop?: VirtualScrollPosition | null;
  @Output() readonly virtualItemsChange = new EventEmitter<TGroup[]>();
  @Output() readonly onScrollEmit = new EventEmitter<VirtualScrollPosition>();

  @ViewChild('viewport', { static: true }) viewport!: ElementRef<HTMLElement>;

  topHeight = '0px';
  bottomHeight = '0px';

  private _drawn: TGroup[] = [];
  private _start = 0;
  private _row = assumedRow;
  private readonly _heights = new WeakMap<TGroup, number>();

  ngOnChanges({ itemsWithDates, scrollTop }: SimpleChanges): void {
    if (!itemsWithDates && !scrollTop) return;
    const position = scrollTop && this.scrollTop;
    // The owner is being drawn just now and can't take new groups before that is done.
    queueMicrotask(() => (position ? this._moveTo(position) : this._draw(this.viewport.nativeElement.scrollTop)));
  }

  onScroll(): void {
    const { scrollTop } = this.viewport.nativeElement;
    this._draw(scrollTop);
    this.onScrollEmit.emit({ top: scrollTop, start: this._start });
  }

  scrollToTop(): void {
    this._moveTo({ top: 0, start: 0 });
  }

  private _moveTo({ top, start }: VirtualScrollPosition): void {
    this._draw(top, start);
    this.viewport.nativeElement.scrollTop = top;
    // Further down there is nothing to scroll to before the spacers have grown.
    if (top) setTimeout(() => (this.viewport.nativeElement.scrollTop = top));
  }

  /** Draws one screen above the offset and two below its top; `first` names the first group in place of the upper limit. */
  private _draw(offset: number, first?: number): void {
    this._measure();
    const groups = this.itemsWithDates ?? [];
    const tops = [0];
    for (const group of groups) tops.push(tops[tops.length - 1] + this._heightOf(group));

    const screen = this.viewport.nativeElement.clientHeight || window.innerHeight;
    const start = Math.min(first ?? groups.findIndex((_, index) => tops[index + 1] > offset - screen), groups.length - 1);
    this._start = start < 0 ? Math.max(groups.length - 1, 0) : start;
    const below = groups.findIndex((_, index) => index > this._start && tops[index] >= offset + 2 * screen);
    const end = below < 0 ? groups.length : below;

    this.topHeight = `${tops[this._start]}px`;
    this.bottomHeight = `${tops[groups.length] - tops[end]}px`;
    this._show(groups.slice(this._start, end));
  }

  private _show(groups: TGroup[]): void {
    const isShown = groups.length === this._drawn.length && groups.every((group, index) => group === this._drawn[index]);
    this._drawn = groups;
    if (!isShown || this.virtualItems !== groups) this.virtualItemsChange.emit(groups);
  }

  private _heightOf(group: TGroup): number {
    return this._heights.get(group) ?? rowsOf(group) * this._row;
  }

  private _measure(): void {
    const [, ...elements] = this.viewport.nativeElement.children;
    const tops = elements.map((element) => element.getBoundingClientRect().top);
    const height = tops[tops.length - 1] - tops[0];
    if (!height) return;

    this._row = height / this._drawn.reduce((rows, group) => rows + rowsOf(group), 0);
    if (elements.length - 1 !== this._drawn.length) return;
    this._drawn.forEach((group, index) => this._heights.set(group, tops[index + 1] - tops[index]));
  }
}

/** The date's heading counts as a row. */
function rowsOf([, items]: readonly [unknown, readonly unknown[]]): number {
  return items.length + 1;
}
