/*
 * Builds full request paths from the app's base path and relative parts, some of which can be
 * replaced through `setOptions`. The parts are stored without the base and joined at each read, so
 * a later change of the base path takes effect at once.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export interface ISecurityEndPoints {
  getCryptoServicesList?: string;
  getVelmoraCryptoServicesList?: string;
  paycontrolDeclineTransaction?: string;
}

/** Paths for certificates and the confirmation application. */
export class SecurityEndPoints {
  /**
   * The parts have no leading slash, as the base brings its own: '/other/' gives
   * '/other/crypto/certificate'.
   */
  private _getCryptoServicesList = 'crypto/certificate';
  private _getVelmoraCryptoServicesList = 'velmora/crypto/certificate';
  private _paycontrolDeclineTransaction = 'crypto/certificate/paycontrol/decline_transaction';

  get GetCryptoServicesList(): string {
    return EndPoints.ClientRestPath + this._getCryptoServicesList;
  }

  get GetVelmoraCryptoServicesList(): string {
    return EndPoints.ClientRestPath + this._getVelmoraCryptoServicesList;
  }

  /**
   * This path is fixed; `setOptions` has no value for it.
   */
  get GetCryptoLibsLinks(): string {
    return `${EndPoints.ClientRestPath}crypto/link`;
  }

  get PaycontrolDeclineTransaction(): string {
    return EndPoints.ClientRestPath + this._paycontrolDeclineTransaction;
  }

  setOptions(options?: ISecurityEndPoints): void {
    if (!options) return;
    // An empty text counts as not given, so a path can be replaced but not cleared.
    this._getCryptoServicesList = options.getCryptoServicesList || this._getCryptoServicesList;
    this._getVelmoraCryptoServicesList = options.getVelmoraCryptoServicesList || this._getVelmoraCryptoServicesList;
    this._paycontrolDeclineTransaction = options.paycontrolDeclineTransaction || this._paycontrolDeclineTransaction;
  }
}
