/*
 * Keeps one switch, on until options say otherwise, in a shared instance. The static setOptions
 * forwards to that instance, and a call without options leaves the switch as it is.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface ICardsModuleOptions {
  limitsEnabled?: boolean;
}

export class CardsModuleOptions {
  static readonly Instance = new CardsModuleOptions();

  private _limitsEnabled = true;

  static setOptions(options?: ICardsModuleOptions): void {
    CardsModuleOptions.Instance.setOptions(options);
  }

  get LimitsEnabled(): boolean {
    return this._limitsEnabled;
  }

  setOptions(options?: ICardsModuleOptions): void {
    if (!options) return;
    this._limitsEnabled = flagOr(this._limitsEnabled, options.limitsEnabled);
  }
}
