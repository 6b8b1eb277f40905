import { isSet } from 'corvane/core/utils/flag.utils';
import { toText } from 'corvane/core/utils/string.utils';
import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';

export interface NdsTypeDto extends DictionaryItemDto {
  uniqueCode?: string | number;
  ndsRate?: string;
  ndsTemplate?: string;
  ndsNo?: boolean | string;
  ndsInAmount?: boolean | string;
}

/** A kind of VAT for ruble payments. */
export class DictionaryNdsTypeModel extends DictionaryBaseModel {
  /** A value of `NdsTypesUniqueCodes`. */
  UniqueCode?: string;
  /** In percent. */
  NdsRate?: string;
  /** The text for the payment's purpose, with "{NDS}" instead of the amount. */
  NdsTemplate?: string;
  /** The payment is free of VAT. */
  NdsNo?: boolean;
  NdsInAmount?: boolean;

  constructor(dto?: NdsTypeDto | null) {
    super(dto);
    this.UniqueCode = toText(dto?.uniqueCode);
    this.NdsRate = dto?.ndsRate;
    this.NdsTemplate = dto?.ndsTemplate;
    this.NdsNo = isSet(dto?.ndsNo);
    this.NdsInAmount = isSet(dto?.ndsInAmount);
  }

  static override prepareData(list?: NdsTypeDto[] | null): DictionaryNdsTypeModel[] {
    return (list ?? []).map((dto) => new DictionaryNdsTypeModel(dto));
  }
}
