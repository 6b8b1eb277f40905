/*
 * Extends the common dictionary item with a card mode and a city flag, for lists of payment
 * systems.
 */
import { isSet } from 'corvane/core/utils/flag.utils';
import { toText } from 'corvane/core/utils/string.utils';
import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';

export interface PaymentSystemDto extends DictionaryItemDto {
  cardMode?: string | number;
  newCity?: boolean;
}

export class DictionaryPaymentSystemModel extends DictionaryBaseModel {
  /** The kind of card for which the payment system is offered. */
  CardMode?: string;
  NewCity?: boolean;

  constructor(dto?: PaymentSystemDto | null) {
    super(dto);
    // Numbers and texts both arrive here, so the mode is stored as text. A missing DTO is allowed,
    // as in the base constructor.
    this.CardMode = toText(dto?.cardMode);
    this.NewCity = isSet(dto?.newCity);
  }

  static override prepareData(list?: PaymentSystemDto[] | null): DictionaryPaymentSystemModel[] {
    return (list ?? []).map((dto) => new DictionaryPaymentSystemModel(dto));
  }
}
