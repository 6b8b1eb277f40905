import { Directive, ElementRef, OnDestroy, OnInit } from '@angular/core';

/** Moves a sheet out of its page, whose bars would stand above it. */
@Directive({ selector: '[bodyEnd]' })
export class BodyEndDirective implements OnInit, OnDestroy {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnInit(): void {
    const { nativeElement } = this._element;
    nativeElement.ownerDocument.body.append(nativeElement);
  }

  ngOnDestroy(): void {
    this._element.nativeElement.remove();
  }
}
