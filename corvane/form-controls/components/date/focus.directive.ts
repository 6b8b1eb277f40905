import { AfterViewInit, Directive, ElementRef, Input } from '@angular/core';

/** Takes the focus as soon as it is shown; "0" leaves the focus where it is. */
@Directive({ selector: '[pickerFocus]' })
export class FocusDirective implements AfterViewInit {
  @Input('pickerFocus') value = '';

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngAfterViewInit(): void {
    if (this.value !== '0') this._element.nativeElement.focus({ preventScroll: true });
  }
}
