import type { DocumentId } from 'corvane/document/core/document-identity';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import type { SecurityModel } from 'corvane/security/core/security.model';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { AfterSignActions } from './after-sign-actions';
import { SigningDocData } from './signing-doc-data';
import { SigningModuleOptions } from './signing-module.options';

/** A signature by an entered code, or the request for that code. */
export interface SignDocumentDto {
  docs: { id: DocumentId; docModule?: string; docType?: string }[];
  certId?: string;
  /** The user's input; without it the bank sends a code and describes what has to be entered. */
  code?: string;
  /** The transactions that the user has confirmed in the application. */
  transactionIds?: string[];
  /** The signature to remove. */
  signId?: string;
  afterSign?: AfterSignActions;
}

/** One signing: the documents, the certificate and the user's answer. */
export class SignDocumentModel {
  SecurityModel?: SecurityModel;
  Certificate?: CertificateModel;
  /** The server sends the documents as soon as they are signed. */
  NeedToSend?: boolean;
  /** The caller sends the documents and updates the lists itself. */
  sendAfterSign?: boolean;

  constructor(public Document = new SigningDocData()) {}

  get IsOnDevice(): boolean {
    return this.SecurityModel instanceof CryptoSecurityModel;
  }

  get UseCustomRest(): boolean {
    return SigningModuleOptions.Instance.Custom.isFor(this.Document.DocType ?? '', this.SecurityModel?.Type ?? '');
  }

  toDto(): SignDocumentDto {
    const { Document, Certificate, SecurityModel: security } = this;
    const transactions = security instanceof PayControlSecurityModel ? security.Transactions : [];
    return {
      docs: (Document.Ids ?? []).map((id) => {
        const { DocModule, DocType } = Document.describe(id);
        return { id, docModule: DocModule, docType: DocType };
      }),
      certId: Certificate?.Id,
      ...(security?.Input ? { code: security.Input } : {}),
      ...(transactions.length ? { transactionIds: transactions.map(({ Id }) => Id) } : {}),
      ...(Certificate?.SignId ? { signId: Certificate.SignId } : {}),
      ...(this.NeedToSend ? { afterSign: AfterSignActions.SEND } : {}),
    };
  }
}
