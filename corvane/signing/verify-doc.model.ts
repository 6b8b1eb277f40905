/*
 * Turns a signature made by a crypto token into the request body with which the server checks it.
 * One conversion serves signing, the other the removal of a signature. Both read the sign model
 * only when they are called, so its document, certificate and security data must be filled in by
 * then.
 */
import { fromBase64 } from 'corvane/core/utils/base64.utils';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { AfterSignActions } from './after-sign-actions';
import { SignDocumentModel } from './sign-document.model';

export interface VerifyDocDto {
  certSerial?: string;
  /** Bytes, like `signedData`. */
  data: number[];
  docModule?: string;
  docType?: string;
  id?: DocumentId;
  libId?: string;
  signedData: number[];
  afterSign?: AfterSignActions;
}

/** A signature made by a crypto token, which the server has to check. */
export class VerifyDocModel {
  constructor(
    readonly signDocModel: SignDocumentModel,
    /** The signed data, in Base64. */
    private readonly _data: string,
    /** In Base64. */
    private readonly _signature: string,
    private readonly _id?: DocumentId,
  ) {}

  toDto(): VerifyDocDto {
    const { Document, NeedToSend } = this.signDocModel;
    const security = this.signDocModel.SecurityModel as CryptoSecurityModel;
    // An id given to the constructor wins over the first document of the model, and the type and
    // module are then described for that same id.
    const id = this._id ?? Document.Ids?.[0];
    const { DocModule, DocType } = Document.describe(id);
    return {
      certSerial: security.CertificateSerial,
      data: toBytes(this._data),
      docModule: DocModule,
      docType: DocType,
      id,
      libId: security.CryptoLibId,
      signedData: toBytes(this._signature),
      ...(NeedToSend ? { afterSign: AfterSignActions.SEND } : {}),
    };
  }

  toDtoForDelete(): VerifyDocDto {
    const { Document, Certificate } = this.signDocModel;
    const { DocModule, DocType } = Document.describe();
    // Here the certificate comes from the model's `Certificate`, not from the security model as in
    // `toDto`.
    return {
      libId: Certificate?.LibId,
      id: Document.Ids?.[0],
      docType: DocType,
      docModule: DocModule,
      certSerial: Certificate?.Serial,
      data: toBytes(this._data),
      signedData: toBytes(this._signature),
    };
  }

  getSignId(): string | undefined {
    return this.signDocModel.Certificate?.SignId;
  }
}

/**
 * Gives a plain array, since JSON would write a typed array as an object with numbered keys.
 * "AQI=" becomes [1, 2].
 */
function toBytes(base64: string): number[] {
  return Array.from(fromBase64(base64));
}
