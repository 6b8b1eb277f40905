/*
 * Keeps two switches in a shared instance, updated together by setOptions and read through
 * getters.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IDeveloperDocumentsModuleOptions {
  enabled?: boolean;
  settlementsDisable?: boolean;
}

export class DeveloperDocumentsModuleOptions {
  static readonly Instance = new DeveloperDocumentsModuleOptions();

  /**
   * Neither switch has a default, so both getters give undefined until options have been set, and
   * a caller can tell that from false.
   */
  private _enabled?: boolean;
  private _settlementsDisable?: boolean;

  static setOptions(options?: IDeveloperDocumentsModuleOptions): void {
    DeveloperDocumentsModuleOptions.Instance.setOptions(options);
  }

  get Enabled(): boolean | undefined {
    return this._enabled;
  }

  get SettlementsDisable(): boolean | undefined {
    return this._settlementsDisable;
  }

  setOptions(options?: IDeveloperDocumentsModuleOptions): void {
    if (!options) return;
    this._enabled = flagOr(this._enabled, options.enabled);
    this._settlementsDisable = flagOr(this._settlementsDisable, options.settlementsDisable);
  }
}
