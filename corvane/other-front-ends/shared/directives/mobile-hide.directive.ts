import { Directive, ElementRef, Input } from '@angular/core';

/** Hides its element when the window is narrower than the given width. It works only after the window has been resized. */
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
