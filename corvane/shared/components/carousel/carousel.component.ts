/*
 * Keeps the number of the active slide and the scroll position of the row in step. On opening, the
 * number moves the row. After that, each scroll event restarts a timer, and when the row rests,
 * the slide nearest to its left edge becomes the active one and is reported. Both directions
 * measure a slide by its distance from the first slide, so the row's padding doesn't count.
 */
import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  Input,
  NgZone,
  OnDestroy,
  Output,
} from '@angular/core';

/** In milliseconds after the last scroll event. Then the row has stopped. */
const restingTime = 100;

/** Shows the host's elements in a row that the user scrolls sideways, one element at a time. */
@Component({
  selector: 'kw-carousel',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[style.--slide-width]': 'slideWidth' },
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      padding: var(--space-1) var(--page-padding) var(--space-3);
      margin: 0 calc(-1 * var(--page-padding));
      overflow-x: auto;
      scroll-padding: 0 var(--page-padding);
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
      overscroll-behavior-x: contain;
    }

    :host ::ng-deep > * {
      flex: none;
      width: var(--slide-width);
      margin-block: 0;
      scroll-snap-align: start;
    }

    /* Nothing beside it */
    :host ::ng-deep > :only-child {
      width: 100%;
    }
  `,
})
export class CarouselComponent implements AfterViewInit, OnDestroy {
  @Input() slideWidth = 'min(300px, 82%)';
  /** The position of the slide on the left. */
  @Input() active = 0;
  @Output() readonly activeChange = new EventEmitter<number>();

  private _timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _zone: NgZone,
  ) {}

  /**
   * Reads `active` just this once. To move the row later, call `slideTo`.
   */
  ngAfterViewInit(): void {
    if (this.active) this.slideTo(this.active, 'instant');
    // Scroll events come in quick succession. Outside the zone neither they nor the timer that
    // `_wait` starts cause change detection.
    this._zone.runOutsideAngular(() => this._element.nativeElement.addEventListener('scroll', this._wait, { passive: true }));
  }

  ngOnDestroy(): void {
    // A timer still running would report a slide for a carousel that is gone.
    clearTimeout(this._timer);
  }

  /**
   * With the first slide at 16 and the wanted one at 116, the row scrolls to 100. An index without
   * a slide does nothing.
   */
  slideTo(index: number, behavior: ScrollBehavior = 'smooth'): void {
    const { nativeElement: row } = this._element;
    const [first, slide] = [row.children[0], row.children[index]] as HTMLElement[];
    if (slide) row.scrollTo({ left: slide.offsetLeft - first.offsetLeft, behavior });
  }

  /**
   * An arrow function, because the listener is passed on without its object.
   */
  private readonly _wait = (): void => {
    clearTimeout(this._timer);
    this._timer = setTimeout(() => this._findActive(), restingTime);
  };

  private _findActive(): void {
    const { nativeElement: row } = this._element;
    const slides = [...row.children] as HTMLElement[];
    const distances = slides.map(({ offsetLeft }) => Math.abs(offsetLeft - slides[0].offsetLeft - row.scrollLeft));
    // Of two slides equally near, the left one wins. In an empty row the minimum is Infinity,
    // which isn't found, and the index is -1.
    const active = distances.indexOf(Math.min(...distances));
    if (active === this.active || active < 0) return;
    this.active = active;
    // Back in the zone, so that Angular draws what the listener changes.
    this._zone.run(() => this.activeChange.emit(active));
  }
}
