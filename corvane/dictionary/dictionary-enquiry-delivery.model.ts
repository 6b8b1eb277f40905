/*
 * Gives the delivery dictionaries for enquiries their own item types, with no fields beyond the
 * common ones.
 */
import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';

/** A way in which the bank hands over an enquiry's answer. */
export class DictionaryEnquiryDeliveryTypeModel extends DictionaryBaseModel {
  /**
   * The inherited method would create plain DictionaryBaseModel objects, so the subclass has to
   * name itself here.
   */
  static override prepareData(list?: DictionaryItemDto[] | null): DictionaryEnquiryDeliveryTypeModel[] {
    return (list ?? []).map((dto) => new DictionaryEnquiryDeliveryTypeModel(dto));
  }
}

export class DictionaryEnquiryDeliveryTimeModel extends DictionaryBaseModel {
  static override prepareData(list?: DictionaryItemDto[] | null): DictionaryEnquiryDeliveryTypeModel[] {
    return DictionaryEnquiryDeliveryTypeModel.prepareData(list);
  }
}
