/*
 * Shows the PIN keypad in three input combinations side by side: with touch ID, with reset while
 * disabled, and with the face variant. The inputs are constants in the template, so the class
 * holds no state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { PinCodeKeyboardPersonalMobileComponent } from 'corvane/shared/components/pin-keypad/pin-code-keyboard-personal-mobile.component';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'pin-keypad-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, PinCodeKeyboardPersonalMobileComponent],
  template: `
    <dev-state name="isTouchId"><kw-pin-code-keyboard [isTouchId]="true" /></dev-state>
    <dev-state name="isReset, disabled"><kw-pin-code-keyboard [isReset]="true" [disabled]="true" /></dev-state>
    <dev-state name="typeSecure face"><kw-pin-code-keyboard typeSecure="face" [isTouchId]="true" /></dev-state>
  `,
})
export class PinKeypadShowcaseComponent {}
