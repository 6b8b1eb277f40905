import { AfterContentInit, ContentChildren, Directive, ElementRef, Input, OnChanges, QueryList } from '@angular/core';

import { getOffsetRect } from 'corvane/core/utils/dom.utils';
import { ExpandableItemDirective } from './expandable-item.directive';

/** Hides the marked items that lie below its own visible height, until its value becomes true. */
@Directive({ selector: '[expandable]' })
export class ExpandableDirective implements AfterContentInit, OnChanges {
  @Input() expandable: boolean | '' | null | undefined;

  @ContentChildren(ExpandableItemDirective, { descendants: true }) items?: QueryList<ExpandableItemDirective>;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnChanges(): void {
    this._update();
  }

  ngAfterContentInit(): void {
    this._update();
    this.items?.changes.subscribe(() => this._update());
  }

  private _update(): void {
    if (!this.items) return;
    // Hidden items have no position, so all items are shown while they are measured.
    for (const item of this.items) item.setVisibility(true);
    const { nativeElement } = this._element;
    const end = getOffsetRect(nativeElement).top + nativeElement.clientHeight;
    const hidden = this.expandable ? [] : this.items.filter((item) => item.getPositionX() > end);
    for (const item of hidden) item.setVisibility(false);
  }
}
