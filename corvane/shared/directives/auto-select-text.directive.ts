/*
 * Selects the text of a field whenever the field gets the focus.
 */
import { Directive, ElementRef } from '@angular/core';

/** Typing replaces the whole value. */
@Directive({ selector: '[autoSelectText]', host: { '(focus)': 'select()' } })
export class AutoSelectTextDirective {
  constructor(private readonly _element: ElementRef<Partial<HTMLInputElement>>) {}

  select(): void {
    const { nativeElement } = this._element;
    // A read-only field keeps its selection, and an element without a `select` method is skipped.
    if (!nativeElement.readOnly) nativeElement.select?.();
  }
}
