/*
 * Holds the settings of the beneficiary module: request paths, form options and whether the module
 * is enabled. The static setOptions passes them to the one shared Instance, which spreads them
 * over its parts. Each part offers its present value as the fallback for an option left out, so
 * the settings can come in several portions.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { flagOr, givenOr } from 'corvane/core/options/option-kinds';

export interface BeneficiaryEndPointsOptions {
  create?: string;
  getList?: string;
  getDocumentList?: string;
}

export class BeneficiaryEndPoints {
  private _create = 'dic/beneficiary';
  private _getList = 'dic/beneficiary';
  /**
   * Carries its own query string, so a replacement has to bring the module and type parameters
   * itself if they are needed.
   */
  private _getDocumentList = 'document/visual/list?doc_module=ibankfl&doc_type=beneficiary';

  /**
   * Read on each use and not stored, so the full addresses follow a later change of the common
   * path.
   */
  get ClientRestPath(): string {
    return EndPoints.ClientRestPath;
  }
  get Create(): string {
    return this.ClientRestPath + this._create;
  }
  get GetList(): string {
    return this.ClientRestPath + this._getList;
  }
  get GetDocumentList(): string {
    return this.ClientRestPath + this._getDocumentList;
  }

  setOptions(options?: BeneficiaryEndPointsOptions | null): void {
    if (!options) return;
    this._create = givenOr(this._create, options.create);
    this._getList = givenOr(this._getList, options.getList);
    this._getDocumentList = givenOr(this._getDocumentList, options.getDocumentList);
  }
}

export interface IBeneficiaryOptions {
  useTransferNotice?: boolean;
}

export class BeneficiaryOptions {
  /** The form reminds the user how a transfer abroad has to be filled in. */
  UseTransferNotice = true;

  setOptions(options?: IBeneficiaryOptions | null): void {
    this.UseTransferNotice = givenOr(this.UseTransferNotice, options?.useTransferNotice);
  }
}

export interface IBeneficiaryModuleOptions {
  endpoints?: BeneficiaryEndPointsOptions;
  mainOptions?: IBeneficiaryOptions;
  enabled?: boolean;
}

export class BeneficiaryModuleOptions {
  static readonly Instance = new BeneficiaryModuleOptions();

  readonly EndPoints = new BeneficiaryEndPoints();
  readonly BeneficiaryOptions = new BeneficiaryOptions();
  /**
   * Starts as undefined, which keeps a module that nobody has configured apart from one that is
   * switched off with false.
   */
  private _enabled?: boolean;

  get Enabled(): boolean | undefined {
    return this._enabled;
  }

  static setOptions(options?: IBeneficiaryModuleOptions | null): void {
    BeneficiaryModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: IBeneficiaryModuleOptions | null): void {
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.BeneficiaryOptions.setOptions(options.mainOptions);
    this._enabled = flagOr(this._enabled, options.enabled);
  }
}
