/*
 * Builds the addresses for token certificates below the client REST path. Ids are encoded, so a
 * slash or question mark in one can't alter the path. CryptoService posts to the renewal address
 * when the request names an old certificate.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** The certificates of crypto tokens. */
export class CryptoEndPoints {
  static CryptoGetCertificateData(certId: string): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/${encodeURIComponent(certId)}/data`;
  }

  static CryptoGetCertificateX509(certId: string): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/${encodeURIComponent(certId)}/x509`;
  }

  static get CryptoCreateCSRRequest(): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/request`;
  }

  static get CryptoReCreateCSRRequest(): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/renewal`;
  }
}
