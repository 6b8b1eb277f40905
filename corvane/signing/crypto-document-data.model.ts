import type { DocumentId } from 'corvane/document/core/document-identity';
import { SignDocumentModel } from './sign-document.model';

/** The request for the data of one document that a crypto token has to sign. */
export class CryptoDocumentDataModel {
  readonly clientId = this._model.Document.clientId;

  constructor(
    private readonly _model: SignDocumentModel,
    private readonly _id?: DocumentId,
  ) {}

  toDto(): object {
    const { Document, Certificate } = this._model;
    const id = this._id ?? Document.Ids?.[0];
    const isGroup = (Document.Ids?.length ?? 0) > 1;
    const { DocModule, DocType } = Document.describe(isGroup ? id : undefined);
    return { doc_id: id, doc_module: DocModule, doc_type: DocType, lib_id: Certificate?.LibId };
  }
}
