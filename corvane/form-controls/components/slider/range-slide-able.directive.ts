import { Directive, DoCheck, EventEmitter, Input, OnDestroy, Output, Renderer2 } from '@angular/core';

import { SlideAbleDirective } from 'corvane/shared/directives/slide-able.directive';

/** The two ends of a slider's value. */
export interface SliderPair {
  min: number;
  max: number;
}

/** One of the two handles of a range. It moves like a single handle, and draws the ribbon between the two. */
@Directive({
  selector: '[rangeSlideAble]',
  hostDirectives: [{ directive: SlideAbleDirective, inputs: ['container', 'min', 'max', 'step'] }],
})
export class RangeSlideAbleDirective implements DoCheck, OnDestroy {
  @Input() container!: HTMLElement;
  @Input() range?: SliderPair;
  @Input() ribbonElem?: HTMLElement;
  @Input() min = 0;
  @Input() max = 100;
  @Input() value = 0;
  @Output() readonly valueChange = new EventEmitter<number>();

  private readonly _sliding;

  constructor(
    private readonly _handle: SlideAbleDirective,
    private readonly _renderer: Renderer2,
  ) {
    this._sliding = _handle.valueChange.subscribe((value) => this.valueChange.emit(value));
  }

  /** The slider may have changed the dragged value, to fit a step or the other handle: the handle moves to the new value. */
  ngDoCheck(): void {
    if (this._handle.value !== this.value) {
      this._handle.value = this.value;
      this._handle.ngOnChanges();
    }
    this._drawRibbon();
  }

  ngOnDestroy(): void {
    this._sliding.unsubscribe();
  }

  private _drawRibbon(): void {
    if (!this.ribbonElem || !this.range) return;
    const toShare = (value: number) => (100 * (value - this.min)) / (this.max - this.min || 1);
    const { min, max } = this.range;
    this._renderer.setStyle(this.ribbonElem, 'left', `${toShare(min)}%`);
    this._renderer.setStyle(this.ribbonElem, 'width', `${toShare(max) - toShare(min)}%`);
  }
}
