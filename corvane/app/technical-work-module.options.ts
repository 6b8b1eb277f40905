/**
 * Holds the period, the texts and the lead time of the notice of technical works in one shared
 * instance. Settings are merged: a call replaces only the fields for which it brings a value that
 * isn't empty, so the period and the texts may come in separate calls.
 */
export interface ITechnicalWorkModuleOptions {
  enable?: boolean;
  showBeforeDays?: number;
  from?: string;
  to?: string;
  text?: string;
  title?: string;
  phoneDescription?: string;
  pageText?: string;
}

/** The notice of technical works. */
export class TechnicalWorkModuleOptions {
  static readonly Instance = new TechnicalWorkModuleOptions();

  private _enable?: boolean;
  /**
   * Undefined, not 0, until a number is set, so readers have to allow for its absence.
   */
  private _showBeforeDays?: number;
  private _from = '';
  private _to = '';
  private _text = '';
  private _title = '';
  private _phoneDescription = '';
  private _pageText = '';

  static setOptions(options?: ITechnicalWorkModuleOptions): void {
    TechnicalWorkModuleOptions.Instance.setOptions(options);
  }

  get Enable(): boolean | undefined {
    return this._enable;
  }

  get ShowBeforeDays(): number | undefined {
    return this._showBeforeDays;
  }

  /**
   * The start of the period exactly as it was set. It is neither parsed nor checked here, and it
   * is an empty text until then.
   */
  get TimeFrom(): string {
    return this._from;
  }

  get TimeTo(): string {
    return this._to;
  }

  get Text(): string {
    return this._text;
  }

  get Title(): string {
    return this._title;
  }

  /** Nothing here reads it. */
  get PhoneDescription(): string {
    return this._phoneDescription;
  }

  /** Nothing here reads it. */
  get PageText(): string {
    return this._pageText;
  }

  setOptions(options?: ITechnicalWorkModuleOptions): void {
    if (!options) return;
    this._enable = options.enable || this._enable;
    this._showBeforeDays = options.showBeforeDays || this._showBeforeDays;
    // An empty text doesn't erase an earlier one: after { from: 'A' }, the options { from: '', to:
    // 'B' } give the period from 'A' to 'B'.
    this._from = options.from || this._from;
    this._to = options.to || this._to;
    this._text = options.text || this._text;
    this._title = options.title || this._title;
    this._phoneDescription = options.phoneDescription || this._phoneDescription;
    this._pageText = options.pageText || this._pageText;
  }
}
