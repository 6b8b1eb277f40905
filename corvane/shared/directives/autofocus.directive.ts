import { AfterViewInit, Directive, ElementRef, Input, OnDestroy } from '@angular/core';

/** In milliseconds. A page that is still moving in would lose the focus again. */
const delay = 500;

/** Focuses its element when the view is first shown. */
@Directive({ selector: '[appAutofocus]' })
export class AutofocusDirective implements AfterViewInit, OnDestroy {
  @Input('appAutofocus') isFocus?: boolean | '' | null;

  private _timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngAfterViewInit(): void {
    if (this.isFocus) this._timer = setTimeout(() => this._element.nativeElement.focus(), delay);
  }

  ngOnDestroy(): void {
    clearTimeout(this._timer);
  }
}
