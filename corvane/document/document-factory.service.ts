import { DocumentTypes } from './core/document-types.enum';
import { findEnumValue } from './core/find-enum-value';
import { DocumentBaseDto, DocumentBaseModel } from './models/document-base.model';

/**
 * Makes the documents of one feature. The feature provides its subclass under this token with `multi: true`, in the
 * cabinet's module: providers of a lazily loaded module would hide those of all others.
 */
export abstract class DocumentFactoryService {
  abstract readonly Types: DocumentTypes[];

  abstract createModel(type: DocumentTypes): DocumentBaseModel;

  createDocumentFromDto(data: DocumentBaseDto): DocumentBaseModel {
    const model = this.createModel(findEnumValue(DocumentTypes, data.docType) as DocumentTypes);
    model.fromDto(data);
    return model;
  }
}
