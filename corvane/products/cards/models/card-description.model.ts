/** Something that a kind of cards offers. The text may hold the bank's markup. */
export interface CardDescriptionItem {
  name: string;
  hint?: string;
}

/** What the bank says of a kind of cards that a company may order. */
export class CardDescriptionModel {
  Code: number;
  Caption: string;
  /** What it is for, in a line. */
  ShortDescription: string;
  /** A round PNG picture in Base64. */
  ImageDataCircle: string;
  Advantages: CardDescriptionItem[];
  Tariffs: CardDescriptionItem[];
  Limits: CardDescriptionItem[];

  constructor(dto: CardDescriptionDto) {
    this.Code = Number(dto.code);
    this.Caption = dto.caption;
    this.ShortDescription = dto.shortDescription;
    this.ImageDataCircle = dto.imageDataCircle;
    this.Advantages = dto.advantages ?? [];
    this.Tariffs = dto.tariffs ?? [];
    this.Limits = dto.limits ?? [];
  }

  static PrepareData(list: CardDescriptionDto[]): CardDescriptionModel[] {
    return list.map((dto) => new CardDescriptionModel(dto));
  }
}

export interface CardDescriptionDto {
  code: string | number;
  caption: string;
  shortDescription: string;
  imageDataCircle: string;
  advantages?: CardDescriptionItem[];
  tariffs?: CardDescriptionItem[];
  limits?: CardDescriptionItem[];
}
