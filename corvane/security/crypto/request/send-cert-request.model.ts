import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SubjectTypes } from 'corvane/security/crypto/forms/subject-types';
import type { DeviceModel } from './device.model';
import type { CertificateClaim } from './has-status';
import type { X509SubjectModel } from './x509-subject.model';

export interface SendCertRequestDto {
  cryptoId?: string;
  deviceId?: string;
  filedata?: string;
  /** Only for a renewal. */
  oldCryptoUuid?: string;
  /** Only for a new certificate. */
  subjectType?: keyof typeof SubjectTypes;
}

/** A request for a new certificate, or for the renewal of one. */
export class SendCertRequestModel {
  /** The token's crypto library. */
  CryptoId?: string;
  Type?: SecurityTypes;
  Device?: DeviceModel;
  SubjectType?: SubjectTypes;
  CSRData?: X509SubjectModel;
  /** The request that the token has created and signed. */
  CSRDataBase64HEX?: string;
  /** The serial of the certificate that is renewed. */
  OldCryptoUuid?: string;
  OldCertHexSerial?: string;
  NewCertClaims?: CertificateClaim[];

  toDto(): SendCertRequestDto {
    const { OldCryptoUuid: oldCryptoUuid, SubjectType: subjectType } = this;
    return {
      cryptoId: this.CryptoId,
      deviceId: this.Device?.Serial,
      filedata: this.CSRDataBase64HEX,
      ...(oldCryptoUuid
        ? { oldCryptoUuid }
        : { subjectType: subjectType === undefined ? undefined : (SubjectTypes[subjectType] as keyof typeof SubjectTypes) }),
    };
  }
}
