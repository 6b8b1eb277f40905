export interface LogoOptions {
  /** The picture's address. */
  image: string;
  /** Width and height, as two CSS lengths. */
  size: string;
  additionalStyles?: Record<string, string>;
}

export interface ICustomLogoOptions {
  normal?: LogoOptions;
  invert?: LogoOptions;
}

export class CustomLogoOptions {
  static readonly Instance = new CustomLogoOptions();

  private _normalLogo?: LogoOptions;
  private _invertLogo?: LogoOptions;

  static setOptions(options?: ICustomLogoOptions | boolean): void {
    CustomLogoOptions.Instance.setOptions(options);
  }

  get NormalLogo(): LogoOptions | undefined {
    return this._normalLogo;
  }

  /** Nothing here reads it. */
  get InvertLogo(): LogoOptions | undefined {
    return this._invertLogo;
  }

  /** `false` removes the logos, `true` doesn't change them. */
  setOptions(options: ICustomLogoOptions | boolean = {}): void {
    if (options === true) return;
    if (options === false) {
      this._normalLogo = this._invertLogo = undefined;
      return;
    }
    this._normalLogo = options.normal || this._normalLogo;
    this._invertLogo = options.invert || this._invertLogo;
  }
}
