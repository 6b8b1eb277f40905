/*
 * Turns key presses on a slider's handle into a proposed new value and describes the handle to
 * assistive technology through ARIA attributes. `onKey` works out the target from `value`, `step`
 * and the limits and emits it, but leaves `value` alone. The owner has to pass the accepted number
 * back in for the next key to start from it.
 */
import { booleanAttribute, Directive, EventEmitter, Input, Output } from '@angular/core';

/** Makes a slider's handle usable by keyboard and screen readers. Another directive on the same element follows the finger. */
@Directive({
  selector: '[sliderHandle]',
  host: {
    class: 'thumb',
    role: 'slider',
    '[tabindex]': 'locked ? -1 : 0',
    '[attr.aria-label]': 'name || null',
    '[attr.aria-valuemin]': 'min',
    '[attr.aria-valuemax]': 'max',
    '[attr.aria-valuenow]': 'value',
    '[attr.aria-valuetext]': 'text',
    '[attr.aria-disabled]': 'locked || null',
    '(keydown)': 'onKey($event)',
  },
})
export class SliderHandleDirective {
  @Input('sliderHandle') name = '';
  @Input() min = 0;
  @Input() max = 100;
  @Input() step?: number;
  @Input() value = 0;
  /** The value as the slider shows it. */
  @Input() text: string | number = '';
  @Input({ transform: booleanAttribute }) locked = false;
  @Output() readonly valueChange = new EventEmitter<number>();

  protected onKey(event: KeyboardEvent): void {
    const { min, max, value } = this;
    const step = this.step || 1;
    const values: Record<string, number> = {
      ArrowLeft: value - step,
      ArrowDown: value - step,
      ArrowRight: value + step,
      ArrowUp: value + step,
      PageDown: value - 10 * step,
      PageUp: value + 10 * step,
      Home: min,
      End: max,
    };
    // A locked handle returns before `preventDefault`, so the browser keeps its own action for the
    // key.
    if (this.locked || !(event.key in values)) return;
    event.preventDefault();
    // The result is kept within the limits but isn't rounded: 1030 less a step of 100 goes out as
    // 930.
    this.valueChange.emit(Math.min(max, Math.max(min, values[event.key])));
  }
}
