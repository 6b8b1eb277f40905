import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';

export interface EnquiryTypeDto extends DictionaryItemDto {
  /** Codes of deliveries, joined by commas. */
  delivery?: string;
  unloadCft?: string;
  /** A PNG picture in Base64. */
  imageData?: string;
}

/** Something that the bank can certify to a company. */
export class DictionaryEnquiryTypeModel extends DictionaryBaseModel {
  Deliveries: string[];
  /** It can be ordered here. */
  UnloadCft: boolean;
  /** What the paper looks like. */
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
