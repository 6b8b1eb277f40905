import { VornectDocumentCreateMobileModel } from 'corvane/claims/service-orders/vornect-document-create-mobile.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { FilledGroupDto, StatementDto } from './statement-template.dto';

/** A statement that has been filled in from a template of the bank. */
export class StatementTemplateModel extends VornectDocumentCreateMobileModel {
  override TemplateId?: DocumentId;
  Subject?: string;
  FieldGroups: FilledGroupDto[] = [];

  override toDto(): StatementDto {
    return { ...super.toDto(true), templateId: this.TemplateId!, title: this.Subject, fieldGroups: this.FieldGroups };
  }
}
