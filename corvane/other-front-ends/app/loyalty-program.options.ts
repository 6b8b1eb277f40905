/*
 * Keeps one switch in a shared instance. It starts as false, so the program stays off until
 * setOptions is given a value that turns it on.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface ILoyaltyProgramOptions {
  enable?: boolean;
}

export class LoyaltyProgramOptions {
  static readonly Instance = new LoyaltyProgramOptions();

  private _enable = false;

  static setOptions(options?: ILoyaltyProgramOptions): void {
    LoyaltyProgramOptions.Instance.setOptions(options);
  }

  get Enable(): boolean {
    return this._enable;
  }

  setOptions(options?: ILoyaltyProgramOptions): void {
    if (!options) return;
    this._enable = flagOr(this._enable, options.enable);
  }
}
