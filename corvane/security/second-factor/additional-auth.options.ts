/** The words of the texts that tell of a wrong code. */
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

  /** Follows "Неверный" where the attempts are not counted. */
  get CodeErrorMessage(): string {
    return this._codeErrorMessage;
  }

  /** Follows "Неверный" where they are. */
  get AuthErrorWord(): string {
    return this._authErrorWord;
  }

  setOptions(options?: IAdditionalAuthOptions): void {
    this._codeErrorMessage = options?.codeErrorMessage || this._codeErrorMessage;
    this._authErrorWord = options?.authErrorWord || this._authErrorWord;
  }
}
