/*
 * Holds the deposit settings in one shared instance, which is filled through `setOptions` and read
 * through the getters.
 */
import { listOr } from 'corvane/core/options/option-kinds';

export interface IDepositModuleOptions {
  showIpRate?: boolean;
  disabledDepositCodes?: string[];
}

export class DepositModuleOptions {
  static readonly Instance = new DepositModuleOptions();

  private _showIpRate?: boolean;
  private _disabledDepositCodes: string[] = [];

  static setOptions(options?: IDepositModuleOptions): void {
    DepositModuleOptions.Instance.setOptions(options);
  }

  get ShowIpRate(): boolean | undefined {
    return this._showIpRate;
  }

  get DisabledDepositCodes(): string[] {
    return this._disabledDepositCodes;
  }

  setOptions(options?: IDepositModuleOptions): void {
    // A call without options leaves both settings as they are, but options that lack `showIpRate`
    // reset it to undefined.
    if (!options) return;
    this._showIpRate = options.showIpRate;
    this._disabledDepositCodes = listOr(this._disabledDepositCodes, options.disabledDepositCodes);
  }
}
