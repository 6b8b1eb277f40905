import { AfterViewInit, Directive, ElementRef } from '@angular/core';

/** Fits an element to its text: a text of several lines leaves no empty edge. */
@Directive({ selector: '[toastMessageWidth]' })
export class ToastMessageWidthDirective implements AfterViewInit {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngAfterViewInit(): void {
    this.adjustWidth();
  }

  adjustWidth(): void {
    const { nativeElement: element } = this._element;
    if (!element.firstChild) return;
    const range = element.ownerDocument.createRange();
    range.setStartBefore(element.firstChild);
    range.setEndAfter(element.firstChild);
    element.style.width = `${range.getBoundingClientRect().width}px`;
  }
}
