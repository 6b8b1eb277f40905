/*
 * Keeps a warning text and the starting amount and term of a form. There is no shared instance: an
 * owner creates its own object, which gives the built-in text and 1 for both numbers until
 * setOptions is called.
 */
import { givenOr } from 'corvane/core/options/option-kinds';

export interface INsoCreateBasicOptions {
  deficitWarningText?: string;
  defaultAmount?: number;
  defaultTerm?: number;
}

/** The form of the agreement on a minimum balance. */
export class NsoCreateBasicOptions {
  private _deficitWarningText = 'Выбранная сумма превышает доступный остаток — пополните счет до конца календарного дня';
  private _defaultAmount = 1;
  private _defaultTerm = 1;

  get DeficitWarningText(): string {
    return this._deficitWarningText;
  }

  get DefaultAmount(): number {
    return this._defaultAmount;
  }

  get DefaultTerm(): number {
    return this._defaultTerm;
  }

  setOptions(options?: INsoCreateBasicOptions): void {
    if (!options) return;
    // Each field is worked out from its current value and its own option, independently of the
    // others.
    this._deficitWarningText = givenOr(this._deficitWarningText, options.deficitWarningText);
    this._defaultAmount = givenOr(this._defaultAmount, options.defaultAmount);
    this._defaultTerm = givenOr(this._defaultTerm, options.defaultTerm);
  }
}
