import { Observable } from 'rxjs';

import type { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { DeviceModel } from './device.model';

/** What signing asks of the user's crypto tokens. */
export abstract class CryptoBaseService {
  abstract getDeviceList(type: SecurityTypes): Observable<DeviceModel[] | null>;
  /** The signature over Base64 data, in Base64. With `logout` the token is left afterwards. */
  abstract signData(securityModel: CryptoSecurityModel, data: string, logout?: boolean): Observable<string>;
}
