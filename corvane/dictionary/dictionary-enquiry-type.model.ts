import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';

export interface EnquiryTypeDto extends DictionaryItemDto {
  /** Codes of the ways of delivery, joined by commas. */
  delivery?: string;
  unloadCft?: string;
  /** A PNG picture in Base64. */
  imageData?: string;
}

/** A kind of certificate that a company can order from the bank. */
export class DictionaryEnquiryTypeModel extends DictionaryBaseModel {
  Deliveries: string[];
  /** Whether it can be ordered in this app. */
  UnloadCft: boolean;
  /** A picture of the document. */
  TemplateImageData?: string;

  constructor(dto?: EnquiryTypeDto | null) {
    super(dto);
    this.Deliveries = dto?.delivery ? dto.delivery.split(',') : [];
    this.UnloadCft = dto?.unloadCft === 'true';
    this.TemplateImageData = dto?.imageData;
  }

  static override prepareData(list?: EnquiryTypeDto[] | null): DictionaryEnquiryTypeModel[] {
    return (list ?? []).map((dto) => new DictionaryEnquiryTypeModel(dto));
  }
}
