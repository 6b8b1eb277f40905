/*
 * Holds the security settings in one shared object that other code reads through getters. The
 * static `setOptions` passes a partial set on to `Instance`, which hands each section to its own
 * options object and merges the remaining flags itself. Sections that are left out keep their
 * values, so several calls add up.
 */
import { flagOr } from 'corvane/core/options/option-kinds';
import { CryptoLibOptions, ICryptoLibOptions } from './crypto-lib.options';
import { CryptoProviderOptions, ICryptoProviderOptions } from './crypto-provider.options';
import { IPayControlSecurityOptions, PayControlSecurityOptions } from './pay-control-security.options';
import { ISecurityEndPoints, SecurityEndPoints } from './security.end-points';
import { ISmsSecurityOptions, SmsSecurityOptions } from './sms-security.options';

export interface ISecurityModuleOptions {
  sms?: ISmsSecurityOptions;
  endpoints?: ISecurityEndPoints;
  cryptoLib?: ICryptoLibOptions;
  paycontrol?: IPayControlSecurityOptions;
  cryptoProvider?: ICryptoProviderOptions;
  autosubmitOneLibrary?: boolean;
  useChangePasswordV2?: boolean;
  useSmsFormV2?: boolean;
  checkLoginOnAuth?: boolean;
}

/** Options for the log-in, confirmations and signatures. */
export class SecurityModuleOptions {
  /**
   * The static `setOptions` changes only this object. An object built with `new` starts from the
   * defaults and stays separate.
   */
  static readonly Instance = new SecurityModuleOptions();

  /**
   * The sections are created once and then changed in place, so code that holds one of them also
   * sees options that are set later.
   */
  readonly PayControl = new PayControlSecurityOptions();
  readonly Sms = new SmsSecurityOptions();
  readonly EndPoints = new SecurityEndPoints();
  readonly CryptoLib = new CryptoLibOptions();
  readonly CryptoProvider = new CryptoProviderOptions();

  /**
   * These two have no default: they stay undefined until a flag is set, which readers that test
   * for truth treat as off.
   */
  private _autosubmitOneLibrary?: boolean;
  private _useChangePasswordV2?: boolean;
  private _useSmsFormV2 = false;
  private _checkLoginOnAuth = false;

  static setOptions(options?: ISecurityModuleOptions): void {
    SecurityModuleOptions.Instance.setOptions(options);
  }

  /** Nothing here reads it. */
  get AutosubmitOneLibrary(): boolean | undefined {
    return this._autosubmitOneLibrary;
  }

  /** When the password is changed, its hashes with the former salts are sent, too. */
  get UseChangePasswordV2(): boolean | undefined {
    return this._useChangePasswordV2;
  }

  /** Nothing here reads it. */
  get UseSmsFormV2(): boolean {
    return this._useSmsFormV2;
  }

  get CheckLoginOnAuth(): boolean {
    return this._checkLoginOnAuth;
  }

  setOptions(options?: ISecurityModuleOptions): void {
    if (!options) return;
    // Each section accepts undefined and then changes nothing, so no check is needed here.
    this.Sms.setOptions(options.sms);
    this.EndPoints.setOptions(options.endpoints);
    this.CryptoLib.setOptions(options.cryptoLib);
    this.PayControl.setOptions(options.paycontrol);
    this.CryptoProvider.setOptions(options.cryptoProvider);
    // The current value goes in first as the fallback, so a flag missing from this call keeps what
    // an earlier call has set.
    this._autosubmitOneLibrary = flagOr(this._autosubmitOneLibrary, options.autosubmitOneLibrary);
    this._useChangePasswordV2 = flagOr(this._useChangePasswordV2, options.useChangePasswordV2);
    this._useSmsFormV2 = flagOr(this._useSmsFormV2, options.useSmsFormV2);
    this._checkLoginOnAuth = flagOr(this._checkLoginOnAuth, options.checkLoginOnAuth);
  }
}
