import { DictionaryBaseModel, DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';

/** A way in which the client can get the answer to an enquiry. */
export class DictionaryEnquiryDeliveryTypeModel extends DictionaryBaseModel {
  static override prepareData(list?: DictionaryItemDto[] | null): DictionaryEnquiryDeliveryTypeModel[] {
    return (list ?? []).map((dto) => new DictionaryEnquiryDeliveryTypeModel(dto));
  }
}

export class DictionaryEnquiryDeliveryTimeModel extends DictionaryBaseModel {
  static override prepareData(list?: DictionaryItemDto[] | null): DictionaryEnquiryDeliveryTypeModel[] {
    return DictionaryEnquiryDeliveryTypeModel.prepareData(list);
  }
}
