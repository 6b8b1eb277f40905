export interface IMobileSecurityModuleOptions {
  mobile?: { pinCodeAttempsRemaining?: number };
}

class MobileSecurityOptions {
  private _pinCodeAttempsRemaining = 3;

  /** The wrong PIN entries after which the phone forgets its user. */
  get PinCodeAttempsRemaining(): number {
    return this._pinCodeAttempsRemaining;
  }

  setOptions(options?: IMobileSecurityModuleOptions['mobile']): void {
    this._pinCodeAttempsRemaining = options?.pinCodeAttempsRemaining || this._pinCodeAttempsRemaining;
  }
}

/** How the phone recognises its user. */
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
