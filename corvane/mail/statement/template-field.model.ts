import { assertArray } from 'corvane/core/utils/array.utils';
import { TemplateFieldDto, TemplateFieldTypes } from './statement-template.dto';

/** A field that the bank wants in a statement. */
export class TemplateFieldModel {
  /** Also that of its control. */
  readonly Name: string;
  readonly Caption?: string;
  readonly Type: TemplateFieldTypes;
  readonly Value: unknown;
  /** A change of it may change what else the bank wants to know. */
  readonly Interactive: boolean;
  readonly Properties: NonNullable<TemplateFieldDto['properties']>;
  readonly FileAvailableExpansion?: string[];
  Mandatory: boolean;
  Visible: boolean;

  constructor({ caption, interactive, mandatory, name, properties = {}, type, value, visible }: TemplateFieldDto) {
    this.Name = name;
    this.Caption = caption;
    this.Type = type;
    this.Value = value;
    this.Interactive = Boolean(interactive);
    this.Mandatory = Boolean(mandatory);
    this.Visible = Boolean(visible);
    this.Properties = properties;
    if (properties.fileAvailableExpansion) this.FileAvailableExpansion = properties.fileAvailableExpansion.split(',');
  }

  static prepareData(fields?: TemplateFieldDto | TemplateFieldDto[]): TemplateFieldModel[] {
    return assertArray<TemplateFieldDto>(fields).map((dto) => new TemplateFieldModel(dto));
  }
}
