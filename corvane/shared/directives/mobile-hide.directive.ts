import { Directive, ElementRef, Input } from '@angular/core';

/** Hides its element in a window narrower than the given width. It acts on a resize, never before the first. */
@Directive({ selector: '[mobileHide]', host: { '(window:resize)': 'update()' } })
export class MobileHideDirective {
  @Input() mobileHide?: number | string | null;

  private readonly _defaultMaxWidth = 768;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  protected update(): void {
    const maxWidth = Number(this.mobileHide) || this._defaultMaxWidth;
    this._element.nativeElement.style.display = window.innerWidth < maxWidth ? 'none' : 'block';
  }
}
