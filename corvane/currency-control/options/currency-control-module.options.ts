/*
 * Holds the settings of the currency control module in one shared instance, which callers change
 * through the static setter and read through getters and nested option objects. A call passes the
 * paths to the end points and the payment codes to the main options, then updates the two flags.
 * The nested objects stay the same and are changed in place, so a reference taken earlier sees
 * later settings.
 */
import { flagOr, givenOr } from 'corvane/core/options/option-kinds';
import { CurrencyControlEndPoints, CurrencyControlEndPointsOptions } from './currency-control.end-points';

export interface ICurrencyControlOptions {
  prePaymantCodes?: string[];
}

/** The settings of the bank's currency control. */
export class CurrencyControlOptions {
  /** Codes of advance payments, for which the company has to name the date when goods or money are expected. */
  PrePaymantCodes = ['11100', '21100', '23100', '23110'];

  setOptions(options?: ICurrencyControlOptions | null): void {
    this.PrePaymantCodes = givenOr(this.PrePaymantCodes, options?.prePaymantCodes);
  }
}

export interface ICurrencyControlModuleOptions {
  endpoints?: CurrencyControlEndPointsOptions;
  mainOptions?: ICurrencyControlOptions;
  enabled?: boolean;
  enableCurrencyControlImport?: boolean;
}

export class CurrencyControlModuleOptions {
  static readonly Instance = new CurrencyControlModuleOptions();

  readonly EndPoints = new CurrencyControlEndPoints();
  readonly CurrencyControlOptions = new CurrencyControlOptions();
  /**
   * Stays undefined until an option sets it, so readers have to reckon with three states.
   */
  private _enabled?: boolean;
  private _enableCurrencyControlImport?: boolean;

  static setOptions(options?: ICurrencyControlModuleOptions | null): void {
    CurrencyControlModuleOptions.Instance.setOptions(options);
  }

  get Enabled(): boolean | undefined {
    return this._enabled;
  }

  get EnableCurrencyControlImport(): boolean | undefined {
    return this._enableCurrencyControlImport;
  }

  setOptions(options?: ICurrencyControlModuleOptions | null): void {
    // A call without options leaves the paths, codes and flags as they are.
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.CurrencyControlOptions.setOptions(options.mainOptions);
    this._enabled = flagOr(this._enabled, options.enabled);
    this._enableCurrencyControlImport = givenOr(this._enableCurrencyControlImport, options.enableCurrencyControlImport);
  }
}
