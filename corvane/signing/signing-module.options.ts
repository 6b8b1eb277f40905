import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

export interface IVelmoraCustomOptions {
  docTypes?: `${DocumentTypes}`[];
  signTypes?: `${SecurityTypes}`[];
  excludedDocTypes?: `${DocumentTypes}`[];
  useCustomRest?: boolean;
}

/** Which signatures are sent to the bank's own end point. An empty list of types stands for all. */
export class VelmoraCustomOptions {
  docTypes: string[] = [];
  signTypes: string[] = [];
  excludedDocTypes: string[] = [];
  useCustomRest?: boolean;

  constructor(options?: IVelmoraCustomOptions) {
    if (options?.docTypes) this.docTypes = [...options.docTypes];
    if (options?.signTypes) this.signTypes = [...options.signTypes];
    if (options?.excludedDocTypes) this.excludedDocTypes = [...options.excludedDocTypes];
    if (options?.useCustomRest) this.useCustomRest = true;
  }

  isFor(docType: string, signType: string): boolean {
    if (!this.useCustomRest || this.excludedDocTypes.includes(docType)) return false;
    return isNamed(this.docTypes, docType) && isNamed(this.signTypes, signType);
  }
}

export interface ISigningModuleOptions {
  custom?: IVelmoraCustomOptions;
  checkPaycontrolTransactionDelay?: number;
  checkPaycontrolTransactionCount?: number;
}

/** How documents are signed. */
export class SigningModuleOptions {
  static readonly Instance = new SigningModuleOptions();

  private _custom = new VelmoraCustomOptions();
  private _checkPaycontrolTransactionDelay = 3000;
  private _checkPaycontrolTransactionCount = 60;

  static setOptions(options?: ISigningModuleOptions): void {
    SigningModuleOptions.Instance.setOptions(options);
  }

  get Custom(): VelmoraCustomOptions {
    return this._custom;
  }

  /** The pause in milliseconds between two requests for the state of a transaction in the confirmation application. */
  get CheckPaycontrolTransactionDelay(): number {
    return this._checkPaycontrolTransactionDelay;
  }

  /** After this many requests without a decision the signing gives up. */
  get CheckPaycontrolTransactionCount(): number {
    return this._checkPaycontrolTransactionCount;
  }

  setOptions(options?: ISigningModuleOptions): void {
    if (!options) return;
    if (options.custom) this._custom = new VelmoraCustomOptions(options.custom);
    this._checkPaycontrolTransactionDelay = options.checkPaycontrolTransactionDelay ?? this._checkPaycontrolTransactionDelay;
    this._checkPaycontrolTransactionCount = options.checkPaycontrolTransactionCount ?? this._checkPaycontrolTransactionCount;
  }
}

function isNamed(types: string[], type: string): boolean {
  return !types.length || types.includes(type);
}
