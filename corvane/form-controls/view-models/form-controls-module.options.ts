import { HintPosition } from './hint-position';

/** The settings that all fields share. */
export class FormControlsModuleOptions {
  static readonly Instance = new FormControlsModuleOptions();

  private _hintPosition = HintPosition.TOP;
  private _endpoint = '';
  private _newAccountPage = '';

  get HintPosition(): HintPosition {
    return this._hintPosition;
  }

  /** The base path of the suggestion service, with a slash at the end. Empty for the service under the bank's client path. */
  get Endpoint(): string {
    return this._endpoint;
  }

  /** The address where the company can open an account, offered where a field has none to choose. */
  get NewAccountPage(): string {
    return this._newAccountPage;
  }

  static setOptions(options?: FormControlsModuleOptionValues | null): void {
    this.Instance.setOptions(options);
  }

  setOptions(options?: FormControlsModuleOptionValues | null): void {
    if (!options) return;
    if (options.hintPosition) this._hintPosition = options.hintPosition;
    if (typeof options.endpoint === 'string') this._endpoint = options.endpoint;
    if (options.newAccountPage) this._newAccountPage = options.newAccountPage;
  }
}

export interface FormControlsModuleOptionValues {
  hintPosition?: HintPosition;
  endpoint?: string;
  newAccountPage?: string;
}
