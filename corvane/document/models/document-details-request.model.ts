/*
 * Describes a query for documents of one module and type, and turns it into text parameters, a
 * token and an unwrapped answer. The constructor brings the ids into one form, and both the
 * parameters and the token are built from that list.
 */
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

interface DocumentDetailsRequestArgs {
  docModule?: DocumentModules | string;
  docType?: DocumentTypes | string;
  ids?: DocumentId | DocumentId[];
  clientId?: string;
}

/** A request for documents of one kind, with their possible actions. */
export class DocumentDetailsRequestModel {
  readonly DocModule?: string;
  readonly DocType?: string;
  readonly Ids: DocumentId[];
  /** Needed if the documents belong to another company than the active one. */
  readonly ClientId?: string;

  constructor({ docModule, docType, ids, clientId }: DocumentDetailsRequestArgs) {
    this.DocModule = docModule;
    this.DocType = docType;
    // One id, a list or nothing all become a flat list: 7 gives [7], undefined gives []. An id of
    // 0 is kept, as ?? replaces only null and undefined.
    this.Ids = [ids ?? []].flat();
    this.ClientId = clientId;
  }

  getParams(): Record<string, string> {
    return { doc_ids: this.Ids.join(';'), doc_module: this.DocModule ?? '', doc_type: this.DocType ?? '' };
  }

  /**
   * The order of the ids counts: [1, 2] and [2, 1] give different tokens.
   */
  getToken(): string {
    return JSON.stringify(this.getParams());
  }

  unwrapResponse<TDto extends object = object>(data: unknown): TDto[] {
    return unwrapResponse<TDto>(data);
  }
}
