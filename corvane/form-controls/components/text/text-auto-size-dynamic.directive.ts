/*
 * Watches an input's text during change detection and, in the next animation frame, shrinks the
 * font if the text is wider than the field.
 */
import { booleanAttribute, Directive, DoCheck, ElementRef, Input, NgZone, Renderer2 } from '@angular/core';

const smallest = 0.6;

/** Makes a field's text smaller until it fits the field's width, after each change of the text. */
@Directive({ selector: 'input[kwTextAutoSizeDynamic]' })
export class TextAutoSizeDirectiveDynamic implements DoCheck {
  @Input({ alias: 'kwTextAutoSizeDynamic', transform: booleanAttribute }) enabled = true;
  private _measured?: string;

  constructor(
    private readonly _element: ElementRef<HTMLInputElement>,
    private readonly _renderer: Renderer2,
    private readonly _zone: NgZone,
  ) {}

  ngDoCheck(): void {
    const { value } = this._element.nativeElement;
    // Change detection runs often, and measuring forces a layout, so an unchanged text is skipped.
    if (!this.enabled || value === this._measured) return;
    this._measured = value;
    this._zone.runOutsideAngular(() => requestAnimationFrame(() => this.fit()));
  }

  private fit(): void {
    const field = this._element.nativeElement;
    // Back to the stylesheet's size first, or a text that became shorter would stay small.
    this._renderer.removeStyle(field, 'font-size');
    const size = parseFloat(getComputedStyle(field).fontSize);
    const scale = field.clientWidth / field.scrollWidth;
    // At 16px, a width of 200 and a text of 250 give 0.8 and 12px; a text of 500 gives 0.4, which
    // is raised to 0.6, so 9px.
    if (scale < 1) this._renderer.setStyle(field, 'font-size', `${Math.floor(size * Math.max(scale, smallest))}px`);
  }
}
