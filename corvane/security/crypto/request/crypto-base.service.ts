import { Observable } from 'rxjs';

import type { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { DeviceModel } from './device.model';

/** The part of the crypto services that the signing needs. */
export abstract class CryptoBaseService {
  abstract getDeviceList(type: SecurityTypes): Observable<DeviceModel[] | null>;
  /** Signs Base64 data and yields the signature in Base64. With `logout` the token is locked again afterwards. */
  abstract signData(securityModel: CryptoSecurityModel, data: string, logout?: boolean): Observable<string>;
}
