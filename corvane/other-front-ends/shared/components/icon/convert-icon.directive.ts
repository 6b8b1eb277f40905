import { Directive, ElementRef } from '@angular/core';

/** Two arrows for converting one thing into another. */
const picture = btoa(
  '<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 24 24" fill="none" stroke="#472682" stroke-width="1.75" ' +
    'stroke-linecap="round" stroke-linejoin="round"><path d="M20 10H4l5.5-6M4 14h16l-5.5 6"/></svg>',
);

/** Alt and "[" show the picture behind the element, no matter which element has the focus. */
@Directive({ selector: '[converticon]', host: { '(document:keydown)': 'onKey($event)' } })
export class ConvertIconDirective {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  protected onKey({ altKey, key }: KeyboardEvent): void {
    if (altKey && key === '[') this._element.nativeElement.style.background = `url('data:image/svg+xml;base64,${picture}')`;
  }
}
