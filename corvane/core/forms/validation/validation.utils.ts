import { AbstractControl } from '@angular/forms';
import { Subscription } from 'rxjs';

import { parseNumber } from 'corvane/core/utils/number.utils';

/** The item that a choice control holds: its value, and what it was made from. */
export interface ChosenItem {
  Value?: unknown;
  RelatedData?: unknown;
}

/** Blank values pass nearly every rule: whether a field must be filled is the matter of `required`. */
export function isBlank(value: unknown): value is null | undefined | '' {
  return value === null || value === undefined || value === '';
}

/** The text of a typed value or of a chosen item. */
export function textOf(value: unknown): string {
  const text = typeof value === 'object' && value !== null ? (value as ChosenItem).Value : value;
  return isBlank(text) ? '' : String(text);
}

/** Fields show account numbers in groups and hold them bare while someone types. */
export function withoutBlanks(value: unknown): string {
  return textOf(value).replace(/\s/g, '');
}

/** A field shows "1 500,00" after a value was set and holds "1500" while someone types. Nothing for what is no number. */
export function readAmount(value: unknown): number | undefined {
  return /^\s*-?[.,]?\d/.test(textOf(value)) ? parseNumber(typeof value === 'object' ? textOf(value) : value) : undefined;
}

/** Patterns may come with the global flag, which makes `test` remember where it stopped. */
export function matches(text: string, pattern: RegExp | string): boolean {
  return text.search(pattern) !== -1;
}

/** Revalidates a control whenever the other one changes. Listens for the life of the control; a form may replace either. */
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
      // Two controls that follow each other would never come to an end.
      if (this._isRunning) return;
      this._isRunning = true;
      own.updateValueAndValidity({ emitEvent });
      this._isRunning = false;
    });
  }
}
