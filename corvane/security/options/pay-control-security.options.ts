import { flagOr, numberOr, textOr } from 'corvane/core/options/option-kinds';

export interface IPayControlSecurityOptions {
  useV5?: boolean;
  codeLength?: number;
  codeAutoSubmit?: boolean;
  codeFieldType?: 'text' | 'number' | 'password' | 'tel';
  codeFieldMask?: string;
}

/** The PayControl confirmation application. */
export class PayControlSecurityOptions {
  private _useV5 = false;
  private _codeLength?: number;
  private _codeAutoSubmit = false;
  private _codeFieldType: NonNullable<IPayControlSecurityOptions['codeFieldType']> = 'text';
  private _codeFieldMask = '';

  /** The bank uses the fifth version of the application, which has a security type of its own. */
  get UseV5(): boolean {
    return this._useV5;
  }

  /** The length of the password that the application shows. */
  get CodeLength(): number | undefined {
    return this._codeLength;
  }

  /** A complete password is sent without a tap. */
  get CodeAutoSubmit(): boolean {
    return this._codeAutoSubmit;
  }

  get CodeFieldType(): NonNullable<IPayControlSecurityOptions['codeFieldType']> {
    return this._codeFieldType;
  }

  get CodeFieldMask(): string {
    return this._codeFieldMask;
  }

  setOptions(options?: IPayControlSecurityOptions): void {
    if (!options) return;
    this._useV5 = flagOr(this._useV5, options.useV5);
    this._codeLength = numberOr(this._codeLength, options.codeLength);
    this._codeAutoSubmit = flagOr(this._codeAutoSubmit, options.codeAutoSubmit);
    this._codeFieldType = options.codeFieldType ?? this._codeFieldType;
    this._codeFieldMask = textOr(this._codeFieldMask, options.codeFieldMask);
  }
}
