/*
 * Holds whether updates are checked for and how long the check waits, in one instance shared by
 * its readers. Settings can come in several calls, and a call without options changes nothing.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface ICheckUpdateOptions {
  enabled?: boolean;
  throttleTimeForCheckUpdate?: number;
}

export class CheckUpdateOptions {
  static readonly Instance = new CheckUpdateOptions();

  private _enabled = true;
  private _throttleTimeForCheckUpdate = 10;

  static setOptions(options?: ICheckUpdateOptions): void {
    CheckUpdateOptions.Instance.setOptions(options);
  }

  get Enabled(): boolean {
    return this._enabled;
  }

  /** In minutes. After an event the check for an update waits this long. */
  get ThrottleTimeForCheckUpdate(): number {
    return this._throttleTimeForCheckUpdate;
  }

  setOptions(options?: ICheckUpdateOptions): void {
    if (!options) return;
    this._enabled = flagOr(this._enabled, options.enabled);
    // Zero counts as not set: { throttleTimeForCheckUpdate: 0 } leaves the default of 10 minutes.
    this._throttleTimeForCheckUpdate = options.throttleTimeForCheckUpdate || this._throttleTimeForCheckUpdate;
  }
}
