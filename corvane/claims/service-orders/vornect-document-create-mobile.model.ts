import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ServiceOrderModel } from './service-order.model';

/** A document from the bank's platform for partners. Lists show the title of its kind. */
export class VornectDocumentCreateMobileModel extends ServiceOrderModel {
  /** The title that the author has chosen. */
  Subject?: string;

  constructor() {
    super(DocumentTypes.vornect_document);
    this.DocModule = DocumentModules.doc_maker;
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    this.Subject = (dto as { title?: string }).title;
  }
}
