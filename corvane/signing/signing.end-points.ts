import { EndPoints } from 'corvane/app/app.end-points';
import { DocumentSignVersion } from './document-sign-version';

/** Signatures on documents. */
export class SigningEndPoints {
  /** The signatures that a document has. */
  static get GetSignature(): string {
    return `${EndPoints.ClientRestPath}document/signature`;
  }

  /** Which certificates may sign documents of a type. */
  static get GetCryptoLibIdsForDocumentIdentity(): string {
    return `${EndPoints.ClientRestPath}document/sign/certificates`;
  }

  static get GetPaycontrolTransactionStatus(): string {
    return `${EndPoints.ClientRestPath}document/sign/paycontrol/status`;
  }

  /** What a crypto token signs of a document. */
  static get CryptoGetDocumentData(): string {
    return `${EndPoints.ClientRestPath}document/sign/data`;
  }

  /** Takes the user's own signature back: by an entered code, a path for each means, or by a crypto token. */
  static getDeleteSignRest(securityType = 'verify'): string {
    return `${EndPoints.ClientRestPath}document/sign/delete/${securityType.toLowerCase()}`;
  }

  /** Signs by an entered code: a path for each means. */
  static getSignRestForType(securityType: string, needToSend?: boolean, useCustomRest?: boolean): string {
    return [SigningEndPoints.getSignRest(needToSend, useCustomRest), securityType.toLowerCase()].filter(Boolean).join('/');
  }

  /** Takes the signature that a crypto token has made. */
  static getSignRutokenRest(needToSend?: boolean, useCustomRest?: boolean): string {
    return `${SigningEndPoints.getSignRest(needToSend, useCustomRest)}/verify`;
  }

  private static getSignRest(needToSend?: boolean, useCustomRest?: boolean): string {
    const version = needToSend ? DocumentSignVersion.v3 : DocumentSignVersion.v2;
    return EndPoints.ClientRestPath + (useCustomRest ? DocumentSignVersion.custom : version);
  }
}
