import { FormControl } from '@angular/forms';
import { Subject } from 'rxjs';

import { pinCodeValidator } from 'corvane/core/forms/validation/contact.validators';
import { PinCodeValueContainer } from 'corvane/shared/view-models/pin-code-value-container';
import { pinLength } from './pin-length';

/** After this many wrong repeats the user starts again, as the first entry was probably a mistake. */
const repeats = 2;

/** A new PIN, which the user enters twice. */
export class SetPinCodeViewModel {
  readonly Pin = new PinCodeValueContainer(pinLength);
  readonly RepeatPin = new PinCodeValueContainer(pinLength);
  /** The repeated PIN was different from the first. */
  IsError = false;
  /** The reason why the bank doesn't accept the PIN. */
  Weakness = '';
  /** The control for the keypad. */
  readonly input = new FormControl('');
  /** Emits the PIN when both entries are the same. */
  readonly ready = new Subject<string>();

  private _wrongRepeats = 0;

  constructor() {
    this.input.valueChanges.subscribe((value) => this._type(value));
  }

  get isRepeating(): boolean {
    return this.Pin.Complete;
  }

  /** Returns to the first entry. */
  reset(): void {
    this.IsError = false;
    this._startAnew();
  }

  private _type(value: string | null): void {
    this.IsError = false;
    this.Weakness = '';
    const entry = this.isRepeating ? this.RepeatPin : this.Pin;
    entry.update(value);
    if (!entry.Complete) return;
    this._empty();
    if (entry === this.Pin) this._judge();
    else this._compare();
  }

  private _judge(): void {
    const weakness = pinCodeValidator(new FormControl(this.Pin.getValue()))?.['invalidPinCode'] as { message: string } | undefined;
    if (!weakness) return;
    this.Weakness = weakness.message;
    this.Pin.reset();
  }

  private _compare(): void {
    if (this.RepeatPin.getValue() === this.Pin.getValue()) {
      this.ready.next(this.Pin.getValue());
      return;
    }
    this.IsError = true;
    this.RepeatPin.reset();
    if (++this._wrongRepeats === repeats) this._startAnew();
  }

  private _startAnew(): void {
    this._wrongRepeats = 0;
    this._empty();
    this.Pin.reset();
    this.RepeatPin.reset();
  }

  private _empty(): void {
    this.input.reset('', { emitEvent: false });
  }
}
