/*
 * Keeps the settings of the marketplace: two switches, support phones, a link and the texts of
 * errors. The texts live in a shared instance of their own, which the module's options expose as
 * ErrorsText, so setting them through either class changes the same object. Calling setOptions
 * without options changes nothing in either class.
 */
import { flagOr, textOr } from 'corvane/core/options/option-kinds';

export interface IMarketplaceErrorsTextOptions {
  duplicateMail?: string;
  technical?: string;
}

export class MarketplaceErrorsTextOptions {
  static readonly Instance = new MarketplaceErrorsTextOptions();

  private _duplicateMail = '';
  private _technical = '';

  static setOptions(options?: IMarketplaceErrorsTextOptions): void {
    MarketplaceErrorsTextOptions.Instance.setOptions(options);
  }

  get DuplicateMail(): string {
    return this._duplicateMail;
  }

  get Technical(): string {
    return this._technical;
  }

  setOptions(options?: IMarketplaceErrorsTextOptions): void {
    if (!options) return;
    this._duplicateMail = textOr(this._duplicateMail, options.duplicateMail);
    this._technical = textOr(this._technical, options.technical);
  }
}

export interface IMarketplaceModuleOptions {
  errorsText?: IMarketplaceErrorsTextOptions;
  enabled?: boolean;
  dboIntegrated?: boolean;
  supportFreeRegionsPhone?: string;
  supportFreeMscPhone?: string;
  personalDataRulesLink?: string;
}

export class MarketplaceModuleOptions {
  static readonly Instance = new MarketplaceModuleOptions();

  /**
   * This is the other class's shared instance, not a new one. That class has to stay above this
   * one, because its static field must be filled before the module's own instance is created.
   */
  readonly ErrorsText = MarketplaceErrorsTextOptions.Instance;

  private _enabled = true;
  private _dboIntegrated = true;
  private _supportFreeRegionsPhone = '';
  private _supportFreeMscPhone = '';
  private _personalDataRulesLink = '';

  static setOptions(options?: IMarketplaceModuleOptions): void {
    MarketplaceModuleOptions.Instance.setOptions(options);
  }

  get Enabled(): boolean {
    return this._enabled;
  }

  get DboIntegrated(): boolean {
    return this._dboIntegrated;
  }

  get SupportFreeRegionsPhone(): string {
    return this._supportFreeRegionsPhone;
  }

  get SupportFreeMscPhone(): string {
    return this._supportFreeMscPhone;
  }

  /** The address of the rules for processing personal data. */
  get PersonalDataRulesLink(): string {
    return this._personalDataRulesLink;
  }

  setOptions(options?: IMarketplaceModuleOptions): void {
    if (!options) return;
    // When errorsText is missing, the texts stay as they were and the rest of the options is still
    // applied.
    this.ErrorsText.setOptions(options.errorsText);
    this._enabled = flagOr(this._enabled, options.enabled);
    this._dboIntegrated = flagOr(this._dboIntegrated, options.dboIntegrated);
    this._supportFreeRegionsPhone = textOr(this._supportFreeRegionsPhone, options.supportFreeRegionsPhone);
    this._supportFreeMscPhone = textOr(this._supportFreeMscPhone, options.supportFreeMscPhone);
    this._personalDataRulesLink = textOr(this._personalDataRulesLink, options.personalDataRulesLink);
  }
}
