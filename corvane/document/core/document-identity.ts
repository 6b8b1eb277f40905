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

/** The key of a document. */
export class DocumentIdentity {
  /** The form that has made it is still there: what is wrong can be changed in it. */
  isOpenInForm?: boolean;
  /** Where its user has asked for it: no signature's sheet opens over another page. */
  page?: string;

  constructor(
    public DocModule?: DocumentModules,
    public DocType?: DocumentTypes,
    /** As the server gives it; none for a document that has not been saved. */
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
