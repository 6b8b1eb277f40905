/**
 * Holds the application-wide choice whether a general message replaces the server's error texts,
 * and the codes that keep their own. `ErrorModel.SetCustomText` reads the shared instance at each
 * call, so a change doesn't alter texts that are already set.
 */
export interface IErrorModuleOptions {
  useCustomErrorMessage?: boolean;
  unusedCustomErrorMessageForCodes?: number[];
}

export class ErrorModuleOptions {
  static readonly Instance = new ErrorModuleOptions();

  private _useCustomErrorMessage?: boolean;
  private _unusedCustomErrorMessageForCodes?: number[];

  static setOptions(options?: IErrorModuleOptions): void {
    ErrorModuleOptions.Instance.setOptions(options);
  }

  get UseCustomErrorMessage(): boolean | undefined {
    return this._useCustomErrorMessage;
  }

  get UnusedCustomErrorMessageForCodes(): number[] | undefined {
    return this._unusedCustomErrorMessageForCodes;
  }

  setOptions(options?: IErrorModuleOptions): void {
    if (!options) return;
    // Only given values are taken over: `{}` changes nothing, while an empty list of codes
    // replaces the former one.
    if (typeof options.useCustomErrorMessage === 'boolean') this._useCustomErrorMessage = options.useCustomErrorMessage;
    if (options.unusedCustomErrorMessageForCodes !== undefined)
      this._unusedCustomErrorMessageForCodes = options.unusedCustomErrorMessageForCodes;
  }
}
