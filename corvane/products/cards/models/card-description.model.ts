import { assertArray } from 'corvane/core/utils/array.utils';

/** A feature of a kind of cards. The text may contain the bank's markup. */
export interface CardDescriptionItem {
  name: string;
  hint?: string;
}

/** The bank's description of a kind of cards that can be ordered. */
export class CardDescriptionModel {
  Code: number;
  Caption: string;
  /** The purpose of the card in one line. */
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
    this.Advantages = assertArray(dto.advantages);
    this.Tariffs = assertArray(dto.tariffs);
    this.Limits = assertArray(dto.limits);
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
