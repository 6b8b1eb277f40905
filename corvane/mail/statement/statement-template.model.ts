/*
 * Holds a statement in both directions: fromDto() reads the bank's template into groups of fields,
 * and toDto() reduces them to names and values. The form shares toFilledGroups() for its
 * recalculation requests, so both requests write values alike.
 */
import { VornectDocumentCreateMobileModel } from 'corvane/claims/service-orders/vornect-document-create-mobile.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { FieldGroup } from 'corvane/document/form/document-create-form.view-model';
import { GroupFieldsModel } from './group-fields.model';
import type { FilledGroupDto, StatementDto, StatementTemplateDto } from './statement-template.dto';

/** A statement: the bank's empty template, or a filled one. */
export class StatementTemplateModel extends VornectDocumentCreateMobileModel {
  override TemplateId?: DocumentId;
  FieldGroups: GroupFieldsModel[] = [];

  constructor(dto?: StatementTemplateDto) {
    // fromDto() is called after super() returns, because the initializer of FieldGroups runs at
    // that point and would empty groups filled any earlier.
    super();
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: StatementTemplateDto): void {
    super.fromDto(dto);
    this.FieldGroups = GroupFieldsModel.prepareData(dto.fieldGroups);
  }

  override toDto(): StatementDto {
    // The base fields are spread first so that the statement's own three win.
    return { ...super.toDto(true), templateId: this.TemplateId!, title: this.Subject, fieldGroups: toFilledGroups(this.FieldGroups) };
  }
}

/** The values of a statement for the bank. Files are represented by their names. */
export function toFilledGroups(groups: FieldGroup[]): FilledGroupDto[] {
  // An array value is taken as files: a.pdf and b.pdf become 'a.pdf, b.pdf', and an empty list
  // becomes ''.
  return groups.map(({ Fields, Index, Name }) => ({
    name: Name,
    index: Index,
    fields: Fields.map((field) => ({
      name: field.Name,
      value: Array.isArray(field.Value) ? field.Value.map((file: File) => file.name).join(', ') : field.Value,
    })),
  }));
}
