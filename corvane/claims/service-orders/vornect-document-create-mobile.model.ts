import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ServiceOrderModel } from './service-order.model';

/** A document that the bank's platform for partners has made; lists name it by its kind. */
export class VornectDocumentCreateMobileModel extends ServiceOrderModel {
  /** What the author has called it. */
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
