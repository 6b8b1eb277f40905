import { flagOr, numberOr } from 'corvane/core/options/option-kinds';

export interface ISmsSecurityOptions {
  codeLength?: number;
  codeAutoSubmit?: boolean;
  codeFieldType?: 'text' | 'number' | 'password' | 'tel';
  timeout?: number;
}

/** Options for the form of a code from an SMS or a push. */
export class SmsSecurityOptions {
  private _codeLength?: number;
  private _codeAutoSubmit = false;
  private _codeFieldType: NonNullable<ISmsSecurityOptions['codeFieldType']> = 'number';
  private _timeout = 120;

  get CodeLength(): number | undefined {
    return this._codeLength;
  }

  /** A code of `CodeLength` characters is sent without a tap. */
  get CodeAutoSubmit(): boolean {
    return this._codeAutoSubmit;
  }

  get CodeFieldType(): NonNullable<ISmsSecurityOptions['codeFieldType']> {
    return this._codeFieldType;
  }

  /** How many seconds a code is valid if the bank doesn't send the time. */
  get Timeout(): number {
    return this._timeout;
  }

  setOptions(options?: ISmsSecurityOptions): void {
    if (!options) return;
    this._codeLength = numberOr(this._codeLength, options.codeLength);
    this._codeAutoSubmit = flagOr(this._codeAutoSubmit, options.codeAutoSubmit);
    this._codeFieldType = options.codeFieldType ?? this._codeFieldType;
    this._timeout = numberOr(this._timeout, options.timeout);
  }
}
