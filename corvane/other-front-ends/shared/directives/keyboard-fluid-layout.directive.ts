/*
 * Shrinks its element by the height of the phone's keyboard while that is shown, and gives it back
 * its full height afterwards.
 */
import { Directive, ElementRef } from '@angular/core';
import { Platform } from '@ionic/angular';

/** Leaves space for the phone's keyboard. */
@Directive({
  selector: '[keyboardfluidlayout]',
  host: { '(window:keyboardDidShow)': 'shrink($event)', '(window:keyboardDidHide)': 'grow()' },
})
export class KeyboardFluidLayoutDirective {
  private _height?: number;

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    platform: Platform,
  ) {
    // Measured once, when the platform is ready. Until then `shrink` does nothing, as it has no
    // height to subtract from.
    void platform.ready().then(() => (this._height = _element.nativeElement.clientHeight));
  }

  shrink(event: Event): void {
    if (this._height === undefined) return;
    const { keyboardHeight } = event as Event & { keyboardHeight: number };
    // A measured height of 800 and a keyboard of 300 give "500px".
    this._element.nativeElement.style.height = `${this._height - keyboardHeight}px`;
  }

  grow(): void {
    this._element.nativeElement.style.height = '100%';
  }
}
