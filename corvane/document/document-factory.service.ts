import { DocumentTypes } from './core/document-types.enum';
import { findEnumValue } from './core/find-enum-value';
import { DocumentBaseDto, DocumentBaseModel } from './models/document-base.model';

/**
 * Creates the documents of one feature. The feature provides its subclass under this token with `multi: true` in the cabinet's
 * route. If the model needs no services, name it in the description of the type instead (`kinds/document-kind.ts`).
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
