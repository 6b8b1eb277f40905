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

/** Asks for documents of one kind with all that may be done with them. */
export class DocumentDetailsRequestModel {
  readonly DocModule?: string;
  readonly DocType?: string;
  readonly Ids: DocumentId[];
  /** Whose they are, when it isn't the active company. */
  readonly ClientId?: string;

  constructor({ docModule, docType, ids, clientId }: DocumentDetailsRequestArgs) {
    this.DocModule = docModule;
    this.DocType = docType;
    this.Ids = [ids ?? []].flat();
    this.ClientId = clientId;
  }

  getParams(): Record<string, string> {
    return { doc_ids: this.Ids.join(';'), doc_module: this.DocModule ?? '', doc_type: this.DocType ?? '' };
  }

  getToken(): string {
    return JSON.stringify(this.getParams());
  }

  unwrapResponse<TDto extends object = object>(data: unknown): TDto[] {
    return unwrapResponse<TDto>(data);
  }
}
