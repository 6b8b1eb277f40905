/*
 * Turns the field groups of a template or of a recalculation into models, which build their own
 * fields in turn. Name and Index are kept because the values are sent back under them.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { FieldGroupDto } from './statement-template.dto';
import { TemplateFieldModel } from './template-field.model';

/** A group of fields in a statement. */
export class GroupFieldsModel {
  readonly Name: string;
  readonly Index: number;
  readonly Fields: TemplateFieldModel[];

  constructor({ fields, index, name }: FieldGroupDto) {
    this.Name = name;
    this.Index = index;
    this.Fields = TemplateFieldModel.prepareData(fields);
  }

  static prepareData(groups?: FieldGroupDto | FieldGroupDto[]): GroupFieldsModel[] {
    return assertArray<FieldGroupDto>(groups).map((dto) => new GroupFieldsModel(dto));
  }
}
