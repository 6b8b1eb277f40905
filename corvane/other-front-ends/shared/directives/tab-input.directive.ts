/*
 * Turns Enter into leaving the field: the element loses the focus, the key's default action is
 * cancelled and the on-screen keyboard closes.
 */
import { Directive, ElementRef } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Keyboard } from '@capacitor/keyboard';

const enter = 13;

/** The keyboard's Go key leaves the field without sending the form. */
@Directive({ selector: '[tabOnGo]', host: { '(keydown)': 'leave($event)' } })
export class TabInputDirective {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  leave(event: KeyboardEvent): void {
    if ((event.keyCode || event.charCode) !== enter) return;
    this._element.nativeElement.blur();
    event.preventDefault();
    // Without the plugin, taking the focus away has to be enough.
    if (Capacitor.isPluginAvailable('Keyboard')) void Keyboard.hide();
  }
}
