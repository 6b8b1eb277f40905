/*
 * Keeps a switch and a list of order types in a shared instance, both undefined until options
 * supply them.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IGuaranteesModuleOptions {
  enabled?: boolean;
  orderTypes?: string[];
}

export class GuaranteesModuleOptions {
  static readonly Instance = new GuaranteesModuleOptions();

  private _enabled?: boolean;
  private _orderTypes?: string[];

  static setOptions(options?: IGuaranteesModuleOptions): void {
    GuaranteesModuleOptions.Instance.setOptions(options);
  }

  get Enabled(): boolean | undefined {
    return this._enabled;
  }

  get OrderTypes(): string[] | undefined {
    return this._orderTypes;
  }

  setOptions(options?: IGuaranteesModuleOptions): void {
    if (!options) return;
    this._enabled = flagOr(this._enabled, options.enabled);
    // An empty array is truthy, so [] replaces the earlier list; only a missing list keeps it.
    this._orderTypes = options.orderTypes || this._orderTypes;
  }
}
