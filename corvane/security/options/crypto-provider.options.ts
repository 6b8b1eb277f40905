import { flagOr, listOr } from 'corvane/core/options/option-kinds';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

export interface ICryptoProviderOptions {
  subjectTypes?: (string | number)[];
  setReadonlyCertData?: boolean;
  disableCryptoLibIfExistsNotCompleted?: boolean;
  notAvailableLibs?: `${SecurityTypes}`[];
}

/** Options for the forms that request certificates. */
export class CryptoProviderOptions {
  private _subjectTypes: (string | number)[] = [];
  private _setReadonlyCertData = false;
  private _disableCryptoLibIfExistsNotCompleted = false;
  private _notAvailableLibs: `${SecurityTypes}`[] = [];

  /** The types of subjects that are offered; if empty, all. */
  get SubjectTypes(): (string | number)[] {
    return this._subjectTypes;
  }

  /** The data that the bank has about the subject can't be edited. */
  get SetReadonlyCertData(): boolean {
    return this._setReadonlyCertData;
  }

  /** Libraries with an open request can't be chosen. */
  get DisableCryptoLibIfExistsNotCompleted(): boolean {
    return this._disableCryptoLibIfExistsNotCompleted;
  }

  get NotAvailableLibs(): `${SecurityTypes}`[] {
    return this._notAvailableLibs;
  }

  setOptions(options?: ICryptoProviderOptions): void {
    if (!options) return;
    this._subjectTypes = listOr(this._subjectTypes, options.subjectTypes);
    this._setReadonlyCertData = flagOr(this._setReadonlyCertData, options.setReadonlyCertData);
    this._disableCryptoLibIfExistsNotCompleted = flagOr(
      this._disableCryptoLibIfExistsNotCompleted,
      options.disableCryptoLibIfExistsNotCompleted,
    );
    this._notAvailableLibs = listOr(this._notAvailableLibs, options.notAvailableLibs);
  }
}
