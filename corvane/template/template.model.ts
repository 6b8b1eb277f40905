import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface TemplateDto {
  id?: DocumentId;
  docModule?: string;
  docType?: string;
  isPlanned?: boolean | string;
  description?: { name?: string };
}

/** A payment that the company keeps to pay it again. */
export class TemplateModel {
  Id?: DocumentId;
  TemplateDescription: { Name: string } = { Name: '' };
  /** It is paid by a schedule. */
  IsPlanned = false;
  /** The payment itself, once it has been loaded. */
  DocumentDetail?: DocumentBaseModel | null;

  constructor(
    public DocModule?: DocumentModules,
    public DocType?: DocumentTypes,
  ) {}

  static create(dto: TemplateDto): TemplateModel {
    const template = new TemplateModel(findEnumValue(DocumentModules, dto.docModule), findEnumValue(DocumentTypes, dto.docType));
    template.fromDto(dto);
    return template;
  }

  fromDto({ id, isPlanned, description }: TemplateDto): void {
    this.Id = id;
    this.IsPlanned = String(isPlanned) === 'true';
    this.TemplateDescription = { Name: description?.name ?? '' };
  }
}
