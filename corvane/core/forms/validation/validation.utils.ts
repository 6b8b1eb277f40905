import { AbstractControl } from '@angular/forms';
import { Subscription } from 'rxjs';

import { parseNumber } from 'corvane/core/utils/number.utils';

/** The item that a choice control holds: its value, and what it was made from. */
export interface ChosenItem {
  Value?: unknown;
  RelatedData?: unknown;
}

/** Empty values pass nearly every rule: only `required` makes the user fill in a field. */
export function isBlank(value: unknown): value is null | undefined | '' {
  return value === null || value === undefined || value === '';
}

/** The text of a typed value or of a chosen item. */
export function textOf(value: unknown): string {
  const text = typeof value === 'object' && value !== null ? (value as ChosenItem).Value : value;
  return isBlank(text) ? '' : String(text);
}

/** A field shows an account number in groups, but holds it without spaces while the user types. */
export function withoutBlanks(value: unknown): string {
  return textOf(value).replace(/\s/g, '');
}

/** A field shows "1 500,00" after a value was set, but holds "1500" while the user types. Undefined when the text isn't a number. */
export function readAmount(value: unknown): number | undefined {
  return /^\s*-?[.,]?\d/.test(textOf(value)) ? parseNumber(typeof value === 'object' ? textOf(value) : value) : undefined;
}

/** Uses `search`, as `test` on a pattern with the global flag starts where the last match ended. */
export function matches(text: string, pattern: RegExp | string): boolean {
  return text.search(pattern) !== -1;
}

/** Validates a control again whenever the other one changes. Follows the new control when the form replaces one. */
export class ControlFollower {
  private _own?: AbstractControl;
  private _other?: AbstractControl;
  private _subscription?: Subscription;
  private _isRunning = false;

  follow(own: AbstractControl, other: AbstractControl, emitEvent = false): void {
    if (this._own === own && this._other === other) return;
    this._subscription?.unsubscribe();
    this._own = own;
    this._other = other;
    this._subscription = other.valueChanges.subscribe(() => {
      // Two controls that follow each other would call each other forever.
      if (this._isRunning) return;
      this._isRunning = true;
      own.updateValueAndValidity({ emitEvent });
      this._isRunning = false;
    });
  }
}
