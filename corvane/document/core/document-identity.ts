import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { DocumentModules } from './document-modules.enum';
import { DocumentTypes } from './document-types.enum';
import { findEnumValue } from './find-enum-value';

export type DocumentId = string | number;

export interface DocumentIdentityDto {
  docModule?: string;
  docType?: string;
  id?: DocumentId;
}

/** What identifies a document. */
export class DocumentIdentity {
  /** The document's form is still open, so mistakes can be corrected there. */
  isOpenInForm?: boolean;
  /** The address of the page on which the user asked for the signature. It doesn't open over another page. */
  page?: string;

  constructor(
    public DocModule?: DocumentModules,
    public DocType?: DocumentTypes,
    /** As the server sends it; missing in a document that hasn't been saved. */
    public Id?: DocumentId,
    public Certificates?: CertificateModel[],
    /** The company for which the document is handled. */
    public clientId?: string,
    /** The form changes this document and not a copy of it. */
    public isEditMode?: boolean,
  ) {}

  static fromDto({ docModule, docType, id }: DocumentIdentityDto): DocumentIdentity {
    return new DocumentIdentity(findEnumValue(DocumentModules, docModule), findEnumValue(DocumentTypes, docType), id);
  }
}
