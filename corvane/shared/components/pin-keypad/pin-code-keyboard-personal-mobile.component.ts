import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { AbstractControl, ControlValueAccessor, NG_VALUE_ACCESSOR, ValidationErrors } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

type PinKey = number | 'touch' | 'backspace';

/** The keypad for a PIN: a form field whose value is the digits typed so far. Its host shows them and knows when they are enough. */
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
  /** The device's biometric kind: a class of the biometric key. */
  @Input() typeSecure = '';
  @Output() readonly resetEvent = new EventEmitter<void>();
  @Output() readonly touchEvent = new EventEmitter<void>();

  value: string | null = '';
  isControlDisabled = false;

  /** What the keys of a row add their column to. */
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

  /** Keys are never left as a field is. */
  registerOnTouched(): void {}

  /** The keys follow the input `disabled` alone. */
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
   * A key acts when the finger comes down. The click that would follow is called off, so clicks come from a mouse, a keyboard
   * or a screen reader only.
   */
  protected press(event: Event, key: PinKey | 'reset'): void {
    if (event.cancelable) event.preventDefault();
    // A touch reaches a disabled button too.
    if (this.disabled) return;
    if (key === 'reset') this.resetEvent.emit();
    else this.inputPin(key);
  }
}
