/**
 * Keeps a page address and a techWorks value in one shared instance, which is filled through
 * setOptions and read through getters.
 */
export interface IAusnOptions {
  url?: string;
  techWorks?: unknown;
}

export class AusnOptions {
  static readonly Instance = new AusnOptions();

  private _url = '';
  private _techWorks: unknown = null;

  static setOptions(options?: IAusnOptions): void {
    AusnOptions.Instance.setOptions(options);
  }

  /** The address of the bank's page on the automated simplified tax regime. */
  get Url(): string {
    return this._url;
  }

  get TechWorks(): unknown {
    return this._techWorks;
  }

  setOptions(options?: IAusnOptions): void {
    if (!options) return;
    // A missing or empty address keeps the earlier one, so a call can replace it but not clear it.
    this._url = options.url || this._url;
    this._techWorks = options.techWorks || this._techWorks;
  }
}
