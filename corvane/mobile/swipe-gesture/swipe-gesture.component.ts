import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, NgZone, OnInit, Output } from '@angular/core';

/** In CSS pixels. A shorter movement isn't a swipe. */
const shortestSwipe = 50;

/** Reports a swipe over its content. */
@Component({
  selector: 'app-swipe-gesture',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      touch-action: pan-y;
    }
  `,
})
export class SwipeGestureComponent implements OnInit {
  @Output() readonly onSwipe = new EventEmitter<'left' | 'right'>();

  private _start = { x: 0, y: 0 };

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _zone: NgZone,
  ) {}

  /** Listens passively and outside Angular's zone, as every tap and every scroll touches such a row. */
  ngOnInit(): void {
    const { nativeElement: row } = this._element;
    this._zone.runOutsideAngular(() => {
      row.addEventListener('touchstart', (event) => this._begin(event), { passive: true });
      row.addEventListener('touchend', (event) => this._end(event), { passive: true });
    });
  }

  private _begin({ changedTouches: [touch] }: TouchEvent): void {
    this._start = { x: touch.clientX, y: touch.clientY };
  }

  private _end({ changedTouches: [touch] }: TouchEvent): void {
    const distance = touch.clientX - this._start.x;
    const isLevel = Math.abs(distance) > Math.abs(touch.clientY - this._start.y);
    if (isLevel && Math.abs(distance) >= shortestSwipe) this._zone.run(() => this.onSwipe.emit(distance < 0 ? 'left' : 'right'));
  }
}
