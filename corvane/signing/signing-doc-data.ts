import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';

/** One of several documents of different types, with module and type as the server names them. */
export interface GroupDocument {
  Id: DocumentId;
  DocModule?: string;
  DocType?: string;
}

/** The documents that are signed together. */
export class SigningDocData {
  /** The company of the documents, if it is known. */
  clientId?: string | number;
  groupDocs?: GroupDocument[];

  constructor(
    /** Missing when only the type matters. */
    public Ids?: DocumentId[] | null,
    public DocModule?: keyof typeof DocumentModules,
    public DocType?: keyof typeof DocumentTypes,
  ) {}

  /** Some of the documents, which must have the same module and type. */
  pick(ids: DocumentId[]): SigningDocData {
    const { DocModule, DocType } = this.describe(ids[0]);
    const part = new SigningDocData(ids, findEnumValue(DocumentModules, DocModule), findEnumValue(DocumentTypes, DocType));
    part.clientId = this.clientId;
    return part;
  }

  /** Module and type of one of the documents, as the server names them. */
  describe(id?: DocumentId): { DocModule?: string; DocType?: string } {
    const own = this.DocModule && this.groupDocs?.find((document) => String(document.Id) === String(id));
    if (own) return { DocModule: own.DocModule, DocType: own.DocType };
    return { DocModule: this.DocModule && DocumentModules[this.DocModule], DocType: this.DocType && DocumentTypes[this.DocType] };
  }
}
