import { Directive, ElementRef } from '@angular/core';

import { getOffsetRect } from 'corvane/core/utils/dom.utils';

@Directive({ selector: '[expandable-item]' })
export class ExpandableItemDirective {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  /** The distance of the element's lower edge from the top of the page. */
  getPositionX(): number {
    const { nativeElement } = this._element;
    return getOffsetRect(nativeElement).top + nativeElement.scrollHeight;
  }

  setVisibility(visible: boolean): void {
    this._element.nativeElement.classList.toggle('expandable-item__hidden', !visible);
  }
}
