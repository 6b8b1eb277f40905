/**
 * Keeps the title settings of a comment list in an object nested in a shared instance. The static
 * setOptions reaches that object through the instance's setOpions, which passes on only the nested
 * part of the options.
 */
export interface ILkCommentListCorporateOptions {
  withTitle?: boolean;
  textTitle?: string;
}

export class LkCommentListCorporateOptions {
  private _withTitle = false;
  private _textTitle = '';

  get WithTitle(): boolean {
    return this._withTitle;
  }

  get TextTitle(): string {
    return this._textTitle;
  }

  setOptions(options?: ILkCommentListCorporateOptions): void {
    if (!options) return;
    this._withTitle = options.withTitle || this._withTitle;
    this._textTitle = options.textTitle || this._textTitle;
  }
}

export interface ILkCommentListCorporateModuleOptions {
  lkCommentListCorporateOptions?: ILkCommentListCorporateOptions;
}

export class LkCommentListCorporateModuleOptions {
  static readonly Instance = new LkCommentListCorporateModuleOptions();

  readonly LkCommentListCorporateOptions = new LkCommentListCorporateOptions();

  static setOptions(options?: ILkCommentListCorporateModuleOptions): void {
    LkCommentListCorporateModuleOptions.Instance.setOpions(options);
  }

  setOpions(options?: ILkCommentListCorporateModuleOptions): void {
    // A call without options still goes on to the nested object, which returns at once on
    // undefined and keeps its values.
    this.LkCommentListCorporateOptions.setOptions(options?.lkCommentListCorporateOptions);
  }
}
