import { Directive, ElementRef, Input, OnDestroy, OnInit } from '@angular/core';

import { smoothScrollTo } from 'corvane/core/utils/dom.utils';

/** Scrolls its element into view once, as soon as it has a size. */
@Directive({ selector: '[web-scroll]' })
export class WebScrollWebDirective implements OnInit, OnDestroy {
  @Input('web-scroll') isScroll: boolean | '' | null | undefined = true;

  private _timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnInit(): void {
    if (this.isScroll) this._timer = setTimeout(() => smoothScrollTo(this._element.nativeElement));
  }

  ngOnDestroy(): void {
    clearTimeout(this._timer);
  }
}
