import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { FilledGroupDto } from 'corvane/mail/statement/statement-template.dto';
import { ServiceOrderModel } from './service-order.model';

/** A document from the bank's platform for partners. Lists show the title of its kind. */
export class VornectDocumentCreateMobileModel extends ServiceOrderModel {
  /** The title that the author has chosen. */
  Subject?: string;
  /** The fields that the author has filled in. */
  Filled?: FilledGroupDto[];

  constructor() {
    super(DocumentTypes.vornect_document);
    this.DocModule = DocumentModules.doc_maker;
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { fieldGroups, title } = dto as { title?: string; fieldGroups?: FilledGroupDto[] };
    this.Subject = title;
    this.Filled = fieldGroups && assertArray(fieldGroups).map((group) => ({ ...group, fields: assertArray(group.fields) }));
  }
}
