import { flagOr } from 'corvane/core/options/option-kinds';

export interface IAcceptanceOptions {
  useMergedStatuses?: boolean;
}

export class AcceptanceOptions {
  static readonly Instance = new AcceptanceOptions();

  private _useMergedStatuses = true;

  static setOptions(options?: IAcceptanceOptions): void {
    AcceptanceOptions.Instance.setOptions(options);
  }

  /** Whether the statuses of the document and of its signature are shown as one. */
  get UseMergedStatuses(): boolean {
    return this._useMergedStatuses;
  }

  setOptions(options?: IAcceptanceOptions): void {
    if (!options) return;
    this._useMergedStatuses = flagOr(this._useMergedStatuses, options.useMergedStatuses);
  }
}
