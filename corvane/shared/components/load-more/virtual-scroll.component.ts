import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  Input,
  NgZone,
  OnChanges,
  OnDestroy,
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

/** In pixels. The assumed height of a row until the first rows have been measured. */
const assumedRow = 72;
/** In milliseconds. After this time without a scroll event the user has stopped scrolling. */
const pause = 120;

/**
 * Draws only the visible part of a long list that is grouped by date. The owner draws each group of `virtualItems` as one element inside
 * this one, so that its height can be measured. Two spacers replace the other groups. The page is drawn again only when other groups become
 * visible, not at each scroll event.
 */
@Component({
  selector: 'app-virtual-scroll',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <div #viewport class="viewport ion-content-scroll-host" [style.height]="'calc(' + viewportHeight + ')'">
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
      /* Not all phones do it, so the component keeps the place itself. */
      overflow-anchor: none;
    }
  `,
})
export class VirtualScrollComponent<TGroup extends readonly [unknown, readonly unknown[]]> implements AfterViewInit, OnChanges, OnDestroy {
  @Input() viewportHeight = '100vh';
  @Input() itemsWithDates?: TGroup[] | null = [];
  @Input() virtualItems?: TGroup[] | null = [];
  @Input() scrollTop?: VirtualScrollPosition | null;
  @Output() readonly virtualItemsChange = new EventEmitter<TGroup[]>();
  /** The position of the list, when other groups have become visible and when the user has stopped scrolling. */
  @Output() readonly onScrollEmit = new EventEmitter<VirtualScrollPosition>();

  @ViewChild('viewport', { static: true }) viewport!: ElementRef<HTMLElement>;

  topHeight = '0px';
  bottomHeight = '0px';

  private _drawn: TGroup[] = [];
  private _start = 0;
  /** The average height of the first rows. It never changes, as all later groups would move. */
  private _row?: number;
  /** The measured heights by date, as a list that is read again has the same days. */
  private readonly _heights = new Map<string, { height: number; rows: number }>();
  private readonly _keys = new WeakMap<TGroup, string>();
  private _isMeasured = false;
  /** The positions of all groups and of the end, so that they needn't be computed at each scroll event. */
  private _tops?: { groups: TGroup[]; tops: number[] };
  private _pause?: ReturnType<typeof setTimeout>;
  private readonly _onScroll = () => this.onScroll();

  constructor(private readonly _zone: NgZone) {}

  ngAfterViewInit(): void {
    this._zone.runOutsideAngular(() => this.viewport.nativeElement.addEventListener('scroll', this._onScroll, { passive: true }));
  }

  ngOnChanges({ itemsWithDates, scrollTop }: SimpleChanges): void {
    if (!itemsWithDates && !scrollTop) return;
    const position = scrollTop && this.scrollTop;
    // Waits, as the owner is being drawn just now and can't take new groups yet.
    queueMicrotask(() => (position ? this._moveTo(position) : this._draw(this.viewport.nativeElement.scrollTop)));
  }

  ngOnDestroy(): void {
    this.viewport.nativeElement.removeEventListener('scroll', this._onScroll);
    clearTimeout(this._pause);
  }

  onScroll(): void {
    const place = this._findPlace();
    const start = this._start;
    if (this._draw(this.viewport.nativeElement.scrollTop)) this._keepPlace(place);
    if (start !== this._start) this._report();
    clearTimeout(this._pause);
    this._pause = setTimeout(() => this._report(), pause);
  }

  scrollToTop(): void {
    this._moveTo({ top: 0, start: 0 });
  }

  private _report(): void {
    this._zone.run(() => this.onScrollEmit.emit({ top: this.viewport.nativeElement.scrollTop, start: this._start }));
  }

  private _moveTo({ top, start }: VirtualScrollPosition): void {
    this._draw(top, start);
    this.viewport.nativeElement.scrollTop = top;
    // Scrolls once more when the spacers have their new heights, as before there is nothing to scroll to.
    if (top) setTimeout(() => (this.viewport.nativeElement.scrollTop = top));
  }

  /**
   * Draws the groups from one screen above the offset to two screens below it. With `first` it begins at that group. Returns whether
   * anything has changed.
   */
  private _draw(offset: number, first?: number): boolean {
    this._measure();
    const groups = this.itemsWithDates ?? [];
    const tops = this._getTops(groups);
    const screen = this.viewport.nativeElement.clientHeight || window.innerHeight;
    const start = Math.min(first ?? groups.findIndex((_, index) => tops[index + 1] > offset - screen), groups.length - 1);
    this._start = start < 0 ? Math.max(groups.length - 1, 0) : start;
    const below = groups.findIndex((_, index) => index > this._start && tops[index] >= offset + 2 * screen);
    const end = below < 0 ? groups.length : below;

    const drawn = groups.slice(this._start, end);
    const topHeight = `${tops[this._start]}px`;
    const bottomHeight = `${tops[groups.length] - tops[end]}px`;
    const isSame = drawn.length === this._drawn.length && drawn.every((group, index) => group === this._drawn[index]);
    if (isSame && this.virtualItems === this._drawn && topHeight === this.topHeight && bottomHeight === this.bottomHeight) return false;

    if (!isSame) {
      this._drawn = drawn;
      this._isMeasured = false;
    }
    this._zone.run(() => {
      this.topHeight = topHeight;
      this.bottomHeight = bottomHeight;
      if (this.virtualItems !== this._drawn) this.virtualItemsChange.emit(this._drawn);
    });
    return true;
  }

  /** The first visible group and its position. */
  private _findPlace(): { group: TGroup; top: number } | undefined {
    const elements = this._elements;
    const { top } = this.viewport.nativeElement.getBoundingClientRect();
    const index = elements.findIndex((element) => element.getBoundingClientRect().bottom > top);
    return index < 0 ? undefined : { group: this._drawn[index], top: elements[index].getBoundingClientRect().top };
  }

  /** Corrects the scroll position, as newly drawn groups above may be higher than assumed. */
  private _keepPlace(place?: { group: TGroup; top: number }): void {
    const element = place && this._elements[this._drawn.indexOf(place.group)];
    const shift = element ? element.getBoundingClientRect().top - place.top : 0;
    if (shift) this.viewport.nativeElement.scrollTop += shift;
  }

  /** The elements of the drawn groups; empty until the owner has drawn them. */
  private get _elements(): Element[] {
    const elements = [...this.viewport.nativeElement.children].slice(1, -1);
    return elements.length === this._drawn.length ? elements : [];
  }

  private _getTops(groups: TGroup[]): number[] {
    if (this._tops?.groups === groups) return this._tops.tops;
    this._name(groups);
    const tops = [0];
    for (const group of groups) tops.push(tops[tops.length - 1] + this._heightOf(group));
    this._tops = { groups, tops };
    return tops;
  }

  private _heightOf(group: TGroup): number {
    const rows = group[1].length + 1;
    const known = this._heights.get(this._keyOf(group));
    if (!known) return rows * (this._row ?? assumedRow);
    return known.rows === rows ? known.height : (known.height / known.rows) * rows;
  }

  private _measure(): void {
    if (this._isMeasured) return;
    const elements = this._elements;
    const tops = [...elements, this.viewport.nativeElement.lastElementChild!].map((element) => element.getBoundingClientRect().top);
    const height = tops[tops.length - 1] - tops[0];
    if (!height) return;

    this._isMeasured = true;
    this._tops = undefined;
    this._row ??= height / this._drawn.reduce((rows, [, items]) => rows + items.length + 1, 0);
    this._drawn.forEach((group, index) =>
      this._heights.set(this._keyOf(group), { height: tops[index + 1] - tops[index], rows: group[1].length + 1 }),
    );
  }

  /** Gives each group a key: its date, and a number when several groups have the same date. */
  private _name(groups: TGroup[]): void {
    if (groups.every((group) => this._keys.has(group))) return;
    const counts = new Map<string, number>();
    for (const group of groups) {
      const date = JSON.stringify(group[0]);
      const count = counts.get(date) ?? 0;
      counts.set(date, count + 1);
      this._keys.set(group, `${date} ${count}`);
    }
  }

  private _keyOf(group: TGroup): string {
    return this._keys.get(group) ?? '';
  }
}
