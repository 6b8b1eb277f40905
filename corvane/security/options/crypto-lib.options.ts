import { flagOr, givenOr } from 'corvane/core/options/option-kinds';

export interface ICryptoLibOptions {
  jacartaId?: string | null;
  rutokenId?: string | null;
  offSettings?: boolean;
  offPincode?: boolean;
  regenCertDays?: number;
  checkClaimsForCreateCrypto?: boolean;
  checkClaimsForRegenCrypto?: boolean;
}

/** The server's ids of the crypto libraries, and the rules for requesting certificates. */
export class CryptoLibOptions {
  private _jacartaId: string | null = '';
  private _rutokenId: string | null = '';
  private _offSettings?: boolean;
  private _offPincode?: boolean;
  private _regenCertDays = 30;
  private _checkClaimsForCreateCrypto?: boolean;
  private _checkClaimsForRegenCrypto?: boolean;

  get JacartaId(): string | null {
    return this._jacartaId;
  }

  get RutokenId(): string | null {
    return this._rutokenId;
  }

  /** Nothing here reads it. */
  get OffSettings(): boolean | undefined {
    return this._offSettings;
  }

  /** Nothing here reads it. */
  get OffPincode(): boolean | undefined {
    return this._offPincode;
  }

  /** How many days before its end a certificate can be renewed. */
  get RegenCertDays(): number {
    return this._regenCertDays;
  }

  /** Only users without a certificate and without an open request can request one. */
  get CheckClaimsForCreateCrypto(): boolean | undefined {
    return this._checkClaimsForCreateCrypto;
  }

  /** A renewal is only offered if a certificate can be renewed. */
  get CheckClaimsForRegenCrypto(): boolean | undefined {
    return this._checkClaimsForRegenCrypto;
  }

  setOptions(options?: ICryptoLibOptions): void {
    if (!options) return;
    this._jacartaId = givenOr(this._jacartaId, options.jacartaId);
    this._rutokenId = givenOr(this._rutokenId, options.rutokenId);
    this._offSettings = flagOr(this._offSettings, options.offSettings);
    this._offPincode = flagOr(this._offPincode, options.offPincode);
    this._regenCertDays = options.regenCertDays || this._regenCertDays;
    this._checkClaimsForCreateCrypto = givenOr(this._checkClaimsForCreateCrypto, options.checkClaimsForCreateCrypto);
    this._checkClaimsForRegenCrypto = givenOr(this._checkClaimsForRegenCrypto, options.checkClaimsForRegenCrypto);
  }
}
