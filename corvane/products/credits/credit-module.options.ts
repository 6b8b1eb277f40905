import { givenOr } from 'corvane/core/options/option-kinds';

export interface ICreditModuleOptions {
  /** The address of the bank's rules of lending. */
  rulesUrl?: string;
}

export class CreditModuleOptions {
  static readonly Instance = new CreditModuleOptions();

  private _rulesUrl = '';

  static setOptions(options?: ICreditModuleOptions): void {
    CreditModuleOptions.Instance.setOptions(options);
  }

  /** Nothing is linked while it is empty. */
  get RulesUrl(): string {
    return this._rulesUrl;
  }

  setOptions(options?: ICreditModuleOptions): void {
    if (options) this._rulesUrl = givenOr(this._rulesUrl, options.rulesUrl);
  }
}
