/*
 * Keeps the currency exchange settings in one shared instance. The static `setOptions` hands the
 * given options to it, and the instance passes the endpoints and basic options on to their own
 * holders and keeps the enabled flag itself.
 */
import { flagOr, listOr } from 'corvane/core/options/option-kinds';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { CurrencyExchangeEndPoints, CurrencyExchangeEndPointsOptions } from './currency-exchange.end-points';

export interface ICurrencyExchangeOptions {
  offActionsOrder?: DocumentActions[];
}

export class CurrencyExchangeOptions {
  /** Codes of the actions that exchange orders don't offer, even if the server allows them. */
  OffActionsOrder: DocumentActions[] = [];

  setOptions(options?: ICurrencyExchangeOptions | null): void {
    this.OffActionsOrder = listOr(this.OffActionsOrder, options?.offActionsOrder);
  }
}

export interface ICurrencyExchangeModuleOptions {
  endpoints?: CurrencyExchangeEndPointsOptions;
  basic?: ICurrencyExchangeOptions;
  enabled?: boolean;
}

export class CurrencyExchangeModuleOptions {
  /**
   * The holders inside are created once and filled in place, so references taken before
   * `setOptions` see the later values.
   */
  static readonly Instance = new CurrencyExchangeModuleOptions();

  readonly EndPoints = new CurrencyExchangeEndPoints();
  readonly CurrencyExchangeOptions = new CurrencyExchangeOptions();
  /**
   * Starts as `undefined`, which readers can tell apart from an explicit `false`.
   */
  private _enabled?: boolean;

  get Enabled(): boolean | undefined {
    return this._enabled;
  }

  static setOptions(options?: ICurrencyExchangeModuleOptions | null): void {
    CurrencyExchangeModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: ICurrencyExchangeModuleOptions | null): void {
    // Missing options leave the present settings untouched.
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.CurrencyExchangeOptions.setOptions(options.basic);
    this._enabled = flagOr(this._enabled, options.enabled);
  }
}
