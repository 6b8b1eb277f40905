import type { DocumentId } from 'corvane/document/core/document-identity';

/** The kinds of fields in the bank's templates. The form draws only some of them; the others are sent back unchanged. */
export enum TemplateFieldTypes {
  string = 'STRING',
  logical = 'LOGICAL',
  attach = 'ATTACH',
  textBlock = 'ADDITIONAL_TEXT',
  vornectDic = 'VORNECT_DIC',
  selectButton = 'CUSTOM_DIC_COMBOBOX',
  long = 'LONG',
}

export interface TemplateFieldDto {
  name: string;
  caption?: string;
  type: TemplateFieldTypes;
  mandatory?: boolean;
  visible?: boolean;
  /** After a change of this field the bank may need other fields. */
  interactive?: boolean;
  value?: unknown;
  properties?: {
    /** Joined by commas. */
    fileAvailableExpansion?: string;
    /** In kilobytes. */
    fileMaxSize?: number;
    mask?: string;
    maxLength?: number;
    regexp?: string;
  };
}

export interface FieldGroupDto {
  name: string;
  index: number;
  fields?: TemplateFieldDto[];
}

export interface StatementTemplateDto {
  templateId: DocumentId;
  title?: string;
  fieldGroups?: FieldGroupDto[];
}

/** A group of a template as the app sends it: only the values. */
export interface FilledGroupDto {
  name: string;
  index: number;
  fields: { name: string; value: unknown }[];
}

export interface StatementDto {
  templateId: DocumentId;
  title?: string;
  fieldGroups: FilledGroupDto[];
}

export interface RecalculationDto extends StatementDto {
  docModule: string;
  docType: string;
  actions: [];
  amount: null;
}

export const statementEndPoints = {
  template: 'doc_maker/doc_by_template/',
  recalculate: 'doc_maker/doc/recalc',
  attach: 'doc_maker/attach/',
};
