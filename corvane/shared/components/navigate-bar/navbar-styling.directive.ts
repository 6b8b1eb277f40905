import { Directive, ElementRef, Input, NgZone, OnDestroy, OnInit } from '@angular/core';

import { getScrollTop } from './scroll-top';

type Toolbar = HTMLElement | ElementRef<HTMLElement> | { el: HTMLElement };

/** For a page's frame, with a reference to its toolbar. Adds a shadow to the toolbar when content has scrolled under it. */
@Directive({ selector: '[navbar-styling]' })
export class NavbarStylingDirective implements OnInit, OnDestroy {
  @Input('navbar-styling') toolbar?: Toolbar | null | '';

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _zone: NgZone,
  ) {}

  ngOnInit(): void {
    this._zone.runOutsideAngular(() =>
      this._element.nativeElement.addEventListener('scroll', this._style, { capture: true, passive: true }),
    );
  }

  ngOnDestroy(): void {
    this._element.nativeElement.removeEventListener('scroll', this._style, { capture: true });
  }

  private readonly _style = (event: Event) => {
    const element = getElement(this.toolbar);
    if (element) element.style.boxShadow = getScrollTop(event) > 0 ? 'var(--shadow-2)' : '';
  };
}

/** A template reference is either an element or the kit's component for it. */
function getElement(toolbar?: Toolbar | null | ''): HTMLElement | undefined {
  if (!toolbar || toolbar instanceof HTMLElement) return toolbar || undefined;
  return 'nativeElement' in toolbar ? toolbar.nativeElement : toolbar.el;
}
