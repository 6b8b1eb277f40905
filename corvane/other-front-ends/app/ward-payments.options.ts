/*
 * Keeps two switches in a shared instance, updated by setOptions and read through getters.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IWardPaymentsOptions {
  hideWardPayments?: boolean;
  useMergedStatuses?: boolean;
}

export class WardPaymentsOptions {
  static readonly Instance = new WardPaymentsOptions();

  /**
   * Unlike the merged statuses this has no default, so its getter gives undefined until options
   * provide a value, and a reader can tell that from false.
   */
  private _hideWardPayments?: boolean;
  private _useMergedStatuses = true;

  static setOptions(options?: IWardPaymentsOptions): void {
    WardPaymentsOptions.Instance.setOptions(options);
  }

  get HideWardPayments(): boolean | undefined {
    return this._hideWardPayments;
  }

  /** Whether the statuses of the document and of its signature are shown as one. */
  get UseMergedStatuses(): boolean {
    return this._useMergedStatuses;
  }

  setOptions(options?: IWardPaymentsOptions): void {
    if (!options) return;
    this._hideWardPayments = flagOr(this._hideWardPayments, options.hideWardPayments);
    this._useMergedStatuses = flagOr(this._useMergedStatuses, options.useMergedStatuses);
  }
}
