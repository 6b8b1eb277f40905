/*
 * Keeps the path of the request for the list of regions in an object nested in a shared instance,
 * and joins it with the client's path when it is read.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export interface IQualifiedElectronicSignatureEndPoints {
  getRegionsList?: string;
}

export class QualifiedElectronicSignatureEndPoints {
  /**
   * Holds only the part after ClientRestPath, so an option that replaces it has to leave that
   * prefix out as well.
   */
  private _getRegionsList = 'velmora/obtaining_qes/iecp/regions';

  get ClientRestPath(): string {
    return EndPoints.ClientRestPath;
  }

  get GetRegionsList(): string {
    return this.ClientRestPath + this._getRegionsList;
  }

  setOptions(options?: IQualifiedElectronicSignatureEndPoints): void {
    // Missing options, or a missing or empty path, keep the earlier value.
    this._getRegionsList = options?.getRegionsList || this._getRegionsList;
  }
}

export interface IQualifiedElectronicSignatureOptions {
  endpoints?: IQualifiedElectronicSignatureEndPoints;
}

export class QualifiedElectronicSignatureOptions {
  static readonly Instance = new QualifiedElectronicSignatureOptions();

  readonly EndPoints = new QualifiedElectronicSignatureEndPoints();

  static setOptions(options?: IQualifiedElectronicSignatureOptions): void {
    QualifiedElectronicSignatureOptions.Instance.setOptions(options);
  }

  setOptions(options?: IQualifiedElectronicSignatureOptions): void {
    this.EndPoints.setOptions(options?.endpoints);
  }
}
