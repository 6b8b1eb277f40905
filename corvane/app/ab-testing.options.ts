/*
 * Keeps the settings of version testing in one shared instance, with defaults that hold until
 * other values are set. The static `setOptions` passes its argument to that instance, and the
 * getters read the current state, so a value read earlier doesn't follow a later change.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IAbTestingOptions {
  enable?: boolean;
  versionCookieName?: string;
  baseVersion?: number;
}

export class AbTestingOptions {
  static readonly Instance = new AbTestingOptions();

  private _enable = true;
  private _versionCookieName = 'newVersion';
  private _baseVersion?: number;

  static setOptions(options?: IAbTestingOptions): void {
    AbTestingOptions.Instance.setOptions(options);
  }

  get Enable(): boolean {
    return this._enable;
  }

  /** The name of the cookie with the version that the user tests. */
  get VersionCookieName(): string {
    return this._versionCookieName;
  }

  /** The number of the main version. */
  get BaseVersion(): number | undefined {
    return this._baseVersion;
  }

  setOptions(options?: IAbTestingOptions): void {
    if (!options) return;
    this._enable = flagOr(this._enable, options.enable);
    this._versionCookieName = options.versionCookieName || this._versionCookieName;
    // Only a number other than 0 replaces the version: after 3, both an absent key and 0 leave 3.
    this._baseVersion = options.baseVersion || this._baseVersion;
  }
}
