import { SecurityModel } from './security.model';

/** A signature that a crypto token makes on the user's device. */
export class CryptoSecurityModel extends SecurityModel {
  CertificateSerial?: string;
  CryptoLibId?: string;
  /** The serial of the chosen token. */
  DeviceId?: string;
  CertId?: string;
  /** The token's signature in Base64. */
  SignedData?: string;
}
