import { AfterViewInit, Directive, ElementRef, Input } from '@angular/core';

/** Takes the focus when its element appears, except with the value "0". */
@Directive({ selector: '[pickerFocus]' })
export class FocusDirective implements AfterViewInit {
  @Input('pickerFocus') value = '';

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngAfterViewInit(): void {
    if (this.value !== '0') this._element.nativeElement.focus({ preventScroll: true });
  }
}
