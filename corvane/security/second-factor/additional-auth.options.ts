/** Parts of the texts about a wrong code. */
export interface IAdditionalAuthOptions {
  codeErrorMessage?: string;
  authErrorWord?: string;
}

export class AdditionalAuthOptions {
  static readonly Instance = new AdditionalAuthOptions();

  private _codeErrorMessage = 'код';
  private _authErrorWord = 'код';

  static setOptions(options?: IAdditionalAuthOptions): void {
    AdditionalAuthOptions.Instance.setOptions(options);
  }

  /** The word after "Неверный" if the number of attempts isn't known. */
  get CodeErrorMessage(): string {
    return this._codeErrorMessage;
  }

  /** The word after "Неверный" if the number of attempts is known. */
  get AuthErrorWord(): string {
    return this._authErrorWord;
  }

  setOptions(options?: IAdditionalAuthOptions): void {
    this._codeErrorMessage = options?.codeErrorMessage || this._codeErrorMessage;
    this._authErrorWord = options?.authErrorWord || this._authErrorWord;
  }
}
