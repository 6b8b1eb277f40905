import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';

/** How far a finger moves sideways for a swipe, in CSS pixels. */
const shortestSwipe = 50;

/** Reports a swipe over its content. */
@Component({
  selector: 'app-swipe-gesture',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '(touchstart)': 'start($event)', '(touchend)': 'end($event)' },
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      touch-action: pan-y;
    }
  `,
})
export class SwipeGestureComponent {
  @Output() readonly onSwipe = new EventEmitter<'left' | 'right'>();

  private _start = { x: 0, y: 0 };

  protected start({ changedTouches: [touch] }: TouchEvent): void {
    this._start = { x: touch.clientX, y: touch.clientY };
  }

  protected end({ changedTouches: [touch] }: TouchEvent): void {
    const distance = touch.clientX - this._start.x;
    const isLevel = Math.abs(distance) > Math.abs(touch.clientY - this._start.y);
    if (isLevel && Math.abs(distance) >= shortestSwipe) this.onSwipe.emit(distance < 0 ? 'left' : 'right');
  }
}
