/*
 * Keeps a switch and an endpoint in a shared instance, both changed through setOptions and read
 * through getters.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IIqChannelModuleOptions {
  isDisabled?: boolean;
  endpoint?: string;
}

export class IqChannelModuleOptions {
  static readonly Instance = new IqChannelModuleOptions();

  /**
   * Starts as disabled, so the channel has to be turned on through the options.
   */
  private _isDisabled = true;
  private _endpoint?: string;

  static setOptions(options?: IIqChannelModuleOptions): void {
    IqChannelModuleOptions.Instance.setOptions(options);
  }

  get IsDisabled(): boolean {
    return this._isDisabled;
  }

  get Endpoint(): string | undefined {
    return this._endpoint;
  }

  setOptions(options?: IIqChannelModuleOptions): void {
    if (!options) return;
    this._isDisabled = flagOr(this._isDisabled, options.isDisabled);
    // A missing or empty endpoint keeps the one set earlier.
    this._endpoint = options.endpoint || this._endpoint;
  }
}
