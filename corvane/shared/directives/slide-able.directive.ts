import { Directive, ElementRef, EventEmitter, Input, OnChanges, OnDestroy, Output, Renderer2 } from '@angular/core';

import { roundToStep } from 'corvane/form-controls/components/slider/round-to-step';

type Point = MouseEvent | TouchEvent;

/** The handle of a slider. It follows the finger along the track and draws the filled part behind it. */
@Directive({
  selector: '[slideAble]',
  exportAs: 'slider',
  host: { '(mousedown)': 'start($event)', '(touchstart)': 'start($event)' },
})
export class SlideAbleDirective implements OnChanges, OnDestroy {
  @Input() container!: HTMLElement;
  @Input() ribbonElem?: HTMLElement;
  @Input() min = 0;
  @Input() max = 100;
  /** Without a step the handle stops at whole numbers. */
  @Input() step?: number;
  @Input() value: number | null | undefined = 0;
  @Output() readonly valueChange = new EventEmitter<number>();

  private _stopListening: (() => void)[] = [];

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _renderer: Renderer2,
  ) {}

  ngOnChanges(): void {
    this._place(Number(this.value) || 0);
  }

  ngOnDestroy(): void {
    this._stop();
  }

  protected start(event: Point): void {
    // Prevents selecting text and scrolling, and the mouse events that follow a touch.
    event.preventDefault();
    this._stop();
    const [move, end] = event.type === 'mousedown' ? ['mousemove', 'mouseup'] : ['touchmove', 'touchend'];
    this._stopListening = [
      this._renderer.listen('document', move, (point: Point) => this._follow(point)),
      this._renderer.listen('document', end, () => this._stop()),
      this._renderer.listen('document', 'touchcancel', () => this._stop()),
    ];
  }

  private _follow(event: Point): void {
    const { left, width } = this.container.getBoundingClientRect();
    if (!width) return;

    const { clientX } = 'touches' in event ? event.touches[0] : event;
    const share = Math.min(1, Math.max(0, (clientX - left) / width));
    const value = this._round(this.min + share * (this.max - this.min));
    if (value === this.value) return;
    this.value = value;
    this._place(value);
    this.valueChange.emit(value);
  }

  /** The ends can always be reached, even when they lie between two steps. */
  private _round(value: number): number {
    if (value === this.min || value === this.max) return value;
    return Math.min(this.max, Math.max(this.min, roundToStep(value, this.step || 1)));
  }

  private _place(value: number): void {
    const share = this.max > this.min ? (value - this.min) / (this.max - this.min) : 0;
    const position = `${Math.min(1, Math.max(0, share)) * 100}%`;
    this._renderer.setStyle(this._element.nativeElement, 'left', position);
    if (this.ribbonElem) this._renderer.setStyle(this.ribbonElem, 'width', position);
  }

  private _stop(): void {
    for (const stop of this._stopListening) stop();
    this._stopListening = [];
  }
}
