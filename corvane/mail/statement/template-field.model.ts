/*
 * Describes one field of a template and gives its optional parts definite values, so the form can
 * read them without checks. The name, type and value stay as the bank sent them.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { TemplateFieldDto, TemplateFieldTypes } from './statement-template.dto';

/** A field of a statement. */
export class TemplateFieldModel {
  /** The form's control has the same name. */
  readonly Name: string;
  readonly Caption?: string;
  readonly Type: TemplateFieldTypes;
  readonly Value: unknown;
  /** After a change of this field the bank may need other fields. */
  readonly Interactive: boolean;
  readonly Properties: NonNullable<TemplateFieldDto['properties']>;
  readonly FileAvailableExpansion?: string[];
  /**
   * Mandatory and Visible can be written because a recalculation changes them on the existing
   * field; the other properties are fixed once the field is created.
   */
  Mandatory: boolean;
  Visible: boolean;

  constructor({ caption, interactive, mandatory, name, properties = {}, type, value, visible }: TemplateFieldDto) {
    this.Name = name;
    this.Caption = caption;
    this.Type = type;
    this.Value = value;
    this.Interactive = isSet(interactive);
    this.Mandatory = isSet(mandatory);
    this.Visible = isSet(visible);
    // Missing properties have become an empty object, so the form can take them apart directly.
    this.Properties = properties;
    // Without a list of extensions this stays undefined rather than becoming an empty list.
    if (properties.fileAvailableExpansion) this.FileAvailableExpansion = properties.fileAvailableExpansion.split(',');
  }

  static prepareData(fields?: TemplateFieldDto | TemplateFieldDto[]): TemplateFieldModel[] {
    return assertArray<TemplateFieldDto>(fields).map((dto) => new TemplateFieldModel(dto));
  }
}
