/*
 * Stores two switches for the checks of counterparties in one shared instance. The static
 * setOptions leads to that instance, which passes given options to its BusinessSecurityOptions;
 * there each switch is handed to flagOr along with its present value. The switches have no default
 * of their own, so callers have to reckon with undefined besides true and false.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IBusinessSecurityOptions {
  enableCheckIndividual?: boolean;
  enableCheckContragent?: boolean;
}

export class BusinessSecurityOptions {
  private _enableCheckIndividual?: boolean;
  private _enableCheckContragent?: boolean;

  constructor(options?: IBusinessSecurityOptions | null) {
    this.setOptions(options);
  }

  /** Nothing here reads it. */
  get enableCheckIndividual(): boolean | undefined {
    return this._enableCheckIndividual;
  }

  /** Forms of payees and payments ask the bank whether a payee is reliable. */
  get enableCheckContragent(): boolean | undefined {
    return this._enableCheckContragent;
  }

  setOptions(options?: IBusinessSecurityOptions | null): void {
    this._enableCheckIndividual = flagOr(this._enableCheckIndividual, options?.enableCheckIndividual);
    this._enableCheckContragent = flagOr(this._enableCheckContragent, options?.enableCheckContragent);
  }
}

export class BusinessSecurityModuleOptions {
  static readonly instance = new BusinessSecurityModuleOptions();
  /** Nothing here reads it. */
  static readonly EnablePermission = false;

  readonly businessSecurityOptions = new BusinessSecurityOptions();

  static setOptions(options?: IBusinessSecurityOptions | null): void {
    BusinessSecurityModuleOptions.instance.setOptions(options);
  }

  setOptions(options?: IBusinessSecurityOptions | null): void {
    // Null or undefined ends here, so both switches keep their values.
    if (options) this.businessSecurityOptions.setOptions(options);
  }
}
