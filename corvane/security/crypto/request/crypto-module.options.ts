import { flagOr, textOr } from 'corvane/core/options/option-kinds';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';

export interface ICryptoModuleOptions {
  base?: {
    offPrintOrderRegenCsr?: boolean;
    hideTogglePasswordVisibleIcon?: boolean;
    rutokenDefaultPin?: string;
    defaultPin?: string;
  };
}

class CryptoModuleBaseOptions {
  private _offPrintOrderRegenCsr = false;
  private _hideTogglePasswordVisibleIcon = false;
  private _rutokenDefaultPin = '90817263';
  private _defaultPin = '5092817364';

  /** Claims for a renewal can't be printed. */
  get OffPrintOrderRegenCsr(): boolean {
    return this._offPrintOrderRegenCsr;
  }

  /** The fields for PINs have no button to show what was typed. */
  get HideTogglePasswordVisibleIcon(): boolean {
    return this._hideTogglePasswordVisibleIcon;
  }

  /** The manufacturer's default PIN of a token. */
  getDefaultPin(type: SecurityTypes): string {
    return type === SecurityTypes.AKTIV_RUTOKEN || type === SecurityTypes.SIGN ? this._rutokenDefaultPin : this._defaultPin;
  }

  setOptions(options: ICryptoModuleOptions['base']): void {
    if (!options) return;
    this._offPrintOrderRegenCsr = flagOr(this._offPrintOrderRegenCsr, options.offPrintOrderRegenCsr);
    this._hideTogglePasswordVisibleIcon = flagOr(this._hideTogglePasswordVisibleIcon, options.hideTogglePasswordVisibleIcon);
    this._rutokenDefaultPin = textOr(this._rutokenDefaultPin, options.rutokenDefaultPin);
    this._defaultPin = textOr(this._defaultPin, options.defaultPin);
  }
}

/** Options for crypto tokens and for the claims about certificates. */
export class CryptoModuleOptions {
  static readonly Instance = new CryptoModuleOptions();

  readonly Base = new CryptoModuleBaseOptions();

  static setOptions(options?: ICryptoModuleOptions): void {
    CryptoModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: ICryptoModuleOptions): void {
    this.Base.setOptions(options?.base);
  }
}
