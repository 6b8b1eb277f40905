/*
 * Drives the keypad through a host with a form control and checks what the host gets. Form values
 * and the two key events go into one log, so the tests also check their order. Each tap copies a
 * phone's sequence of touch and click.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';

import { PinCodeKeyboardPersonalMobileComponent } from './pin-code-keyboard-personal-mobile.component';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PinCodeKeyboardPersonalMobileComponent, ReactiveFormsModule],
  template: `
    <kw-pin-code-keyboard
      typeSecure="face"
      [formControl]="pin"
      [isTouchId]="true"
      [isReset]="true"
      [disabled]="disabled"
      (touchEvent)="log.push('touch')"
      (resetEvent)="log.push('reset')"
    />
  `,
})
class PinHost {
  pin = new FormControl<string | null>(null);
  disabled = false;
  log: (string | null)[] = [];
}

describe('the PIN keypad', () => {
  function create() {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(PinHost);
    const host = fixture.componentInstance;
    host.pin.valueChanges.subscribe((value) => host.log.push(value));
    fixture.detectChanges();
    /** The events of a tap on a phone. The click comes only if its default wasn't prevented. */
    const tap = (name: string) => {
      const keys: HTMLButtonElement[] = [...fixture.nativeElement.querySelectorAll('button')];
      const key = keys.find((button) => button.textContent?.trim() === name || button.getAttribute('aria-label') === name);
      // `dispatchEvent` returns false when the default was prevented, and then no click follows. A
      // key that would react to both events would show up twice in the log.
      if (key?.dispatchEvent(new Event('touchstart', { cancelable: true }))) key.click();
      fixture.detectChanges();
    };
    return { fixture, host, tap };
  }

  it('reports each digit once and deletes from the end', () => {
    const { host, tap } = create();
    for (const key of ['5', '0', 'Стереть цифру', 'Стереть цифру']) tap(key);
    // Deleting the last digit leaves an empty string, not null.
    expect(host.log).toEqual(['5', '50', '5', '']);

    // A reset writes null into the keypad. The next digit has to start from an empty text, giving
    // "7" and not "null7".
    host.pin.reset();
    tap('7');
    expect(host.log.slice(-2)).toEqual([null, '7']);
  });

  it('reports the value again after the biometric key, and nothing after the reset key', () => {
    const { host, tap } = create();
    tap('1');
    tap('Войти по биометрии');
    tap('Сброс');
    // The biometric key emits its event and then reports the unchanged "1"; the reset key returns
    // before any value is reported.
    expect(host.log).toEqual(['1', 'touch', '1', 'reset']);
  });

  it('is locked only by its own input, also for touches that reach a disabled key', () => {
    const { fixture, host, tap } = create();
    // `emitEvent: false` keeps the control's own change of state out of the log.
    host.pin.disable({ emitEvent: false });
    tap('1');
    expect(host.log).toEqual(['1']);

    host.disabled = true;
    // A plain field was changed, so the view has to be marked for the next check.
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    for (const key of ['2', 'Войти по биометрии', 'Сброс']) tap(key);
    expect(host.log).toEqual(['1']);
  });
});
