import { Directive, ElementRef } from '@angular/core';

/** Selects the text when the field gets the focus, so that typing replaces it. */
@Directive({ selector: '[autoSelectText]', host: { '(focus)': 'select()' } })
export class AutoSelectTextDirective {
  constructor(private readonly _element: ElementRef<Partial<HTMLInputElement>>) {}

  select(): void {
    const { nativeElement } = this._element;
    if (!nativeElement.readOnly) nativeElement.select?.();
  }
}
