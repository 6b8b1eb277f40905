/*
 * Extends the common dictionary item with a payment system and a business flag, for lists of card
 * categories.
 */
import { isSet } from 'corvane/core/utils/flag.utils';
import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';

export interface CardCategoryDto extends DictionaryItemDto {
  paymentSystem?: string;
  business?: boolean;
}

export class DictionaryCardCategoryModel extends DictionaryBaseModel {
  PaymentSystem?: string;
  IsBusiness?: boolean;

  constructor(dto?: CardCategoryDto | null) {
    super(dto);
    // The base constructor returns early without a DTO, but this one goes on, so the reads need
    // the optional chaining.
    this.PaymentSystem = dto?.paymentSystem;
    this.IsBusiness = isSet(dto?.business);
  }

  static override prepareData(list?: CardCategoryDto[] | null): DictionaryCardCategoryModel[] {
    return (list ?? []).map((dto) => new DictionaryCardCategoryModel(dto));
  }
}
