import { AfterViewInit, Directive, ElementRef } from '@angular/core';

/** Makes an element as wide as its longest line, so that a text of several lines has no empty space beside it. */
@Directive({ selector: '[toastMessageWidth]' })
export class ToastMessageWidthDirective implements AfterViewInit {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngAfterViewInit(): void {
    this.adjustWidth();
  }

  adjustWidth(): void {
    const { nativeElement: element } = this._element;
    const range = element.ownerDocument.createRange();
    range.selectNodeContents(element);
    const { width } = range.getBoundingClientRect();
    if (width) element.style.width = `${width}px`;
  }
}
