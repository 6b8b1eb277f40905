/*
 * Keeps the store links in one shared instance, written through the static `setOptions` and read
 * through getters. Each link is combined by `textOr` with its current value.
 */
import { textOr } from 'corvane/core/options/option-kinds';

export interface IPayControlOptions {
  appleItunesLink?: string;
  googlePlayLink?: string;
}

/** Links to the confirmation application in the stores. */
export class PayControlOptions {
  private _appleItunesLink = '';
  private _googlePlayLink = '';

  get AppleItunesLink(): string {
    return this._appleItunesLink;
  }

  get GooglePlayLink(): string {
    return this._googlePlayLink;
  }

  setOptions(options?: IPayControlOptions): void {
    // Without options both links stay as they are.
    if (!options) return;
    this._appleItunesLink = textOr(this._appleItunesLink, options.appleItunesLink);
    this._googlePlayLink = textOr(this._googlePlayLink, options.googlePlayLink);
  }
}

export class PayControlModuleOptions {
  static readonly Instance = new PayControlModuleOptions();

  /**
   * The object is changed in place and never replaced, so a reference taken earlier shows later
   * settings too.
   */
  readonly PayControlOptions = new PayControlOptions();

  static setOptions(options?: { payControlOptions?: IPayControlOptions }): void {
    PayControlModuleOptions.Instance.PayControlOptions.setOptions(options?.payControlOptions);
  }
}
