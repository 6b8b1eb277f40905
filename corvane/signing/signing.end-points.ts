import { EndPoints } from 'corvane/app/app.end-points';
import { DocumentSignVersion } from './document-sign-version';

/** Signatures on documents. */
export class SigningEndPoints {
  /** The signatures that a document has. */
  static get GetSignature(): string {
    return `${EndPoints.ClientRestPath}document/signature`;
  }

  /** The certificates that may sign documents of a type. */
  static get GetCryptoLibIdsForDocumentIdentity(): string {
    return `${EndPoints.ClientRestPath}document/sign/certificates`;
  }

  static get GetPaycontrolTransactionStatus(): string {
    return `${EndPoints.ClientRestPath}document/sign/paycontrol/status`;
  }

  /** The data of a document that a crypto token signs. */
  static get CryptoGetDocumentData(): string {
    return `${EndPoints.ClientRestPath}document/sign/data`;
  }

  /** Removes the user's own signature. Each way of confirming has its own path; "verify" is that of crypto tokens. */
  static getDeleteSignRest(securityType = 'verify'): string {
    return `${EndPoints.ClientRestPath}document/sign/delete/${securityType.toLowerCase()}`;
  }

  /** Signs with an entered code. Each way of confirming has its own path. */
  static getSignRestForType(securityType: string, needToSend?: boolean, useCustomRest?: boolean): string {
    return [SigningEndPoints.getSignRest(needToSend, useCustomRest), securityType.toLowerCase()].filter(Boolean).join('/');
  }

  /** Accepts a signature made by a crypto token. */
  static getSignRutokenRest(needToSend?: boolean, useCustomRest?: boolean): string {
    return `${SigningEndPoints.getSignRest(needToSend, useCustomRest)}/verify`;
  }

  private static getSignRest(needToSend?: boolean, useCustomRest?: boolean): string {
    const version = needToSend ? DocumentSignVersion.v3 : DocumentSignVersion.v2;
    return EndPoints.ClientRestPath + (useCustomRest ? DocumentSignVersion.custom : version);
  }
}
