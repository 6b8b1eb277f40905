/*
 * Turns dictionary entries for cash denominations into models, one for each entry and in the same
 * order. A missing list gives an empty array.
 */
import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';

export interface NominalDictionaryDto extends DictionaryItemDto {
  denominations?: string;
  preparationType?: string;
  value?: string;
}

/** A banknote or coin that can be chosen in a cash order. */
export class NominalDictionaryModel extends DictionaryBaseModel {
  denominations?: string;
  preparationType?: string;
  value?: string;
  id?: number | string;

  constructor(dto?: NominalDictionaryDto | null) {
    super(dto);
    this.denominations = dto?.denominations;
    this.preparationType = dto?.preparationType;
    this.value = dto?.value;
    // Has to come after `super(dto)`: where class fields are defined natively, redeclaring `id`
    // resets whatever the base constructor stored.
    this.id = dto?.id;
  }

  static override prepareData(list?: NominalDictionaryDto[] | null): NominalDictionaryModel[] {
    return (list ?? []).map((dto) => new NominalDictionaryModel(dto));
  }
}
