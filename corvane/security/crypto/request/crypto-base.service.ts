import { Observable } from 'rxjs';

import type { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

/** A connected crypto token. */
export interface CryptoDevice {
  Name: string;
  Serial: string;
}

/** What signing asks of the user's crypto tokens. */
export abstract class CryptoBaseService {
  abstract getDeviceList(type: SecurityTypes): Observable<CryptoDevice[] | null>;

  /** The signature over Base64 data, in Base64. With `logout` the token is left afterwards. */
  abstract signData(securityModel: CryptoSecurityModel, data: string, logout?: boolean): Observable<string>;
}
