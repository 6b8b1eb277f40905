/*
 * Keeps the switch of a module and, in a nested object, the list of document types that can be
 * ordered. The shared instance keeps the same nested object throughout and passes basicOptions on
 * to it.
 */
import { flagOr, givenOr } from 'corvane/core/options/option-kinds';

export interface IEncashmentBasicOptions {
  availableOrders?: string[];
}

export class EncashmentBasicOptions {
  private _availableOrders: string[] = [
    'request_encashment_on',
    'request_encashment_obj',
    'request_encashment_change',
    'request_encashment_coins',
    'request_encashment_recalc',
  ];

  /** The document types that can be ordered, in this order. */
  get AvailableOrders(): string[] {
    // This hands out the stored array itself, so a caller that changes it changes the list for
    // every other reader.
    return this._availableOrders;
  }

  setOptions(options?: IEncashmentBasicOptions): void {
    if (!options) return;
    this._availableOrders = givenOr(this._availableOrders, options.availableOrders);
  }
}

export interface IEncashmentModuleOptions {
  basicOptions?: IEncashmentBasicOptions;
  enabled?: boolean;
}

export class EncashmentModuleOptions {
  static readonly Instance = new EncashmentModuleOptions();

  readonly BasicOptions = new EncashmentBasicOptions();

  private _enabled = true;

  static setOptions(options?: IEncashmentModuleOptions): void {
    EncashmentModuleOptions.Instance.setOptions(options);
  }

  get Enabled(): boolean {
    return this._enabled;
  }

  setOptions(options?: IEncashmentModuleOptions): void {
    if (!options) return;
    // When basicOptions is missing, the nested setOptions returns at once and the list stays,
    // while the switch is still updated.
    this.BasicOptions.setOptions(options.basicOptions);
    this._enabled = flagOr(this._enabled, options.enabled);
  }
}
