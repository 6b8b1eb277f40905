/*
 * Turns the focus and blur events of an element into one boolean output, and gives whoever holds
 * the directive the element itself, for calls such as `blur()`.
 */
import { Directive, ElementRef, EventEmitter, Output } from '@angular/core';

/** Tells when its element gains and loses the focus. */
@Directive({ selector: '[focusable]', host: { '(focus)': 'focused.emit(true)', '(blur)': 'focused.emit(false)' } })
export class FocusableDirective {
  @Output() readonly focused = new EventEmitter<boolean>();

  constructor(private readonly _element: ElementRef<HTMLInputElement | HTMLTextAreaElement>) {}

  get nativeElement(): HTMLInputElement | HTMLTextAreaElement {
    return this._element.nativeElement;
  }
}
