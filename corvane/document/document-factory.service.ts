import { DocumentTypes } from './core/document-types.enum';
import { findEnumValue } from './core/find-enum-value';
import { DocumentBaseDto, DocumentBaseModel } from './models/document-base.model';

/**
 * Makes the documents of one feature, which provides its subclass under this token with `multi: true` in the cabinet's route.
 * A model that needs no services is easier said in the type's description (`kinds/document-kind.ts`).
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
