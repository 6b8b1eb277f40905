export interface IMobileSecurityModuleOptions {
  mobile?: { pinCodeAttempsRemaining?: number };
}

class MobileSecurityOptions {
  private _pinCodeAttempsRemaining = 3;

  /** After this many wrong PINs the phone deletes the user's data. */
  get PinCodeAttempsRemaining(): number {
    return this._pinCodeAttempsRemaining;
  }

  setOptions(options?: IMobileSecurityModuleOptions['mobile']): void {
    this._pinCodeAttempsRemaining = options?.pinCodeAttempsRemaining || this._pinCodeAttempsRemaining;
  }
}

/** Options for the log-in by PIN on a phone. */
export class MobileSecurityModuleOptions {
  static readonly Instance = new MobileSecurityModuleOptions();

  readonly Mobile = new MobileSecurityOptions();

  static setOptions(options?: IMobileSecurityModuleOptions): void {
    MobileSecurityModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: IMobileSecurityModuleOptions): void {
    this.Mobile.setOptions(options?.mobile);
  }
}
