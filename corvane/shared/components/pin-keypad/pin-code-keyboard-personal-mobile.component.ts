import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { AbstractControl, ControlValueAccessor, NG_VALUE_ACCESSOR, ValidationErrors } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

type PinKey = number | 'touch' | 'backspace';

/** The keypad for a PIN. It is a form field with the digits typed so far; the host shows them and knows how many are needed. */
@Component({
  selector: 'kw-pin-code-keyboard',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: PinCodeKeyboardPersonalMobileComponent, multi: true }],
  templateUrl: './pin-code-keyboard-personal-mobile.component.html',
  styleUrl: './pin-code-keyboard-personal-mobile.component.scss',
})
export class PinCodeKeyboardPersonalMobileComponent implements ControlValueAccessor {
  @Input() isReset = false;
  @Input() isTouchId = false;
  @Input() disabled = false;
  /** The kind of the device's biometric sensor; it is also a class of the biometric key. */
  @Input() typeSecure = '';
  @Output() readonly resetEvent = new EventEmitter<void>();
  @Output() readonly touchEvent = new EventEmitter<void>();

  value: string | null = '';
  isControlDisabled = false;

  /** The first digit of each row. The key's column is added to it. */
  protected readonly rows = [1, 4, 7];
  protected readonly columns = [0, 1, 2];

  private _onChange: (value: string | null) => void = () => {};

  protected get withFace(): boolean {
    return /face/i.test(this.typeSecure);
  }

  writeValue(value: string | null): void {
    this.value = value;
  }

  registerOnChange(fn: (value: string | null) => void): void {
    this._onChange = fn;
  }

  /** Does nothing, as a keypad can't lose the focus like a field. */
  registerOnTouched(): void {}

  /** Doesn't lock the keys; only the input `disabled` does. */
  setDisabledState(isDisabled: boolean): void {
    this.isControlDisabled = isDisabled;
  }

  intValidator({ value }: AbstractControl): ValidationErrors | null {
    return Number.isNaN(parseInt(value, 10)) ? { numberOnly: {} } : null;
  }

  inputPin(key: PinKey): void {
    const text = String(key);
    if (text === 'touch') {
      this.touchEvent.emit();
    } else if (text === 'backspace') {
      if (!this.value) return;
      this.value = this.value.slice(0, -1);
    } else {
      this.value = (this.value ?? '') + text;
    }
    this._onChange(this.value);
  }

  /**
   * A key reacts as soon as the finger touches it and prevents the click that would follow. So clicks come only from a mouse, a keyboard or
   * a screen reader.
   */
  protected press(event: Event, key: PinKey | 'reset'): void {
    if (event.cancelable) event.preventDefault();
    // Touch events also reach a disabled button.
    if (this.disabled) return;
    if (key === 'reset') this.resetEvent.emit();
    else this.inputPin(key);
  }
}
