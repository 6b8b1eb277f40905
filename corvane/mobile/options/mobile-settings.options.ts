/*
 * Holds the mobile settings in one shared instance, which the static `setOptions` updates. Calls
 * add up, as a version or an address that is left out keeps its earlier value.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IMobileSettingsOptions {
  customLogo?: boolean;
  mobileVersion?: string;
  mobileVersionUrl?: string;
}

export class MobileSettingsOptions {
  static readonly Instance = new MobileSettingsOptions();

  private _customLogo = true;
  private _mobileVersion?: string;
  private _mobileVersionUrl?: string;

  static setOptions(options?: IMobileSettingsOptions): void {
    MobileSettingsOptions.Instance.setOptions(options);
  }

  /** Whether the login page shows the logo of `CustomLogoOptions`. */
  get CustomLogo(): boolean {
    return this._customLogo;
  }

  /** Nothing here reads it. */
  get MobileVersion(): string | undefined {
    return this._mobileVersion;
  }

  /** Nothing here reads it. */
  get MobileVersionUrl(): string | undefined {
    return this._mobileVersionUrl;
  }

  setOptions(options?: IMobileSettingsOptions): void {
    if (!options) return;
    // The `||` used below wouldn't do here: it would take `false` for a missing value.
    this._customLogo = flagOr(this._customLogo, options.customLogo);
    // An empty string counts as missing too, so a version can be replaced but not cleared.
    this._mobileVersion = options.mobileVersion || this._mobileVersion;
    this._mobileVersionUrl = options.mobileVersionUrl || this._mobileVersionUrl;
  }
}
