/*
 * Sorts documents into groups of the same module and type, so that each group can be sent as one
 * request. The static create does the grouping for one identity or a list; each resulting model
 * then supplies its request body and a token made from that body.
 */
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

export interface DocumentSendDto {
  doc_ids: string;
  doc_module?: string;
  doc_type?: string;
}

/** Signed documents of one kind that are sent to the bank together. */
export class DocumentSendModel {
  constructor(
    readonly Ids: DocumentId[],
    readonly DocModule?: DocumentModules,
    readonly DocType?: DocumentTypes,
  ) {}

  static create(identities: DocumentIdentity | DocumentIdentity[]): DocumentSendModel[] {
    const groups = new Map<string, DocumentIdentity[]>();
    for (const identity of [identities].flat()) {
      const key = `${identity.DocModule}_${identity.DocType}`;
      groups.set(key, [...(groups.get(key) ?? []), identity]);
    }
    // A Map keeps the order of insertion, so groups follow their first document: 1 and 3 of one
    // type with 2 of another between them give "1;3" and "2".
    return [...groups.values()].map((group) => {
      // Identities without an id are left out, but an id of 0 stays.
      const ids = group.flatMap(({ Id }) => (Id === undefined ? [] : [Id]));
      return new DocumentSendModel(ids, group[0].DocModule, group[0].DocType);
    });
  }

  toDto(): DocumentSendDto {
    return { doc_ids: this.Ids.join(';'), doc_module: this.DocModule, doc_type: this.DocType };
  }

  getToken(): string {
    return JSON.stringify(this.toDto());
  }
}
