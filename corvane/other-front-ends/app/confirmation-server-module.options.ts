/*
 * Keeps one endpoint in a shared instance. The static setOptions forwards to that instance, a call
 * without options changes nothing, and the getter returns whatever was stored last.
 */
import { textOr } from 'corvane/core/options/option-kinds';

export interface IConfirmationServerModuleOptions {
  endpoint?: string;
}

export class ConfirmationServerModuleOptions {
  static readonly Instance = new ConfirmationServerModuleOptions();

  private _endpoint = '';

  static setOptions(options?: IConfirmationServerModuleOptions): void {
    ConfirmationServerModuleOptions.Instance.setOptions(options);
  }

  get endpoint(): string {
    return this._endpoint;
  }

  setOptions(options?: IConfirmationServerModuleOptions): void {
    if (!options) return;
    this._endpoint = textOr(this._endpoint, options.endpoint);
  }
}
