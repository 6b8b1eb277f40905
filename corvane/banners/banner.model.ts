import { parseNumber } from 'corvane/core/utils/number.utils';

export interface BannerDto {
  id?: number;
  title?: string;
  description?: string;
  link?: string;
  imgBg?: string;
  img?: string;
  imgSrc?: string;
  size?: string;
}

/** An offer as the bank's customer relations keep it. */
export interface CrmBannerDto {
  TEXT?: string;
  SHARELINK?: string;
  EXTLINK?: string;
  ORDER?: string | number;
}

type OneOrMore<T> = T | T[];

export interface CrmAnswerDto {
  PERSONALLIST?: { PERSONAL?: OneOrMore<CrmBannerDto> };
  PROMOLIST?: { PROMO?: OneOrMore<CrmBannerDto> };
}

/** What the bank offers to a company. */
export class BannerModel {
  /** For offers from customer relations also their order. */
  Id?: number;
  Title?: string;
  Description?: string;
  Link?: string;
  ImgBg?: string;
  Img?: string;
  /** A value for a CSS style. */
  ImgSrc?: string;
  Size?: string;

  constructor(dto?: BannerDto) {
    if (dto) this.fromDto(dto);
  }

  static prepareData(list?: BannerDto[] | null): BannerModel[] | null {
    return list?.length ? list.map((dto) => new BannerModel(dto)) : null;
  }

  /** Offers for all clients come after those for this company: their order gets a 1 in front, so 3 becomes 13. */
  static prepareCrmData(answer?: CrmAnswerDto | null): BannerModel[] {
    const personal = toList(answer?.PERSONALLIST?.PERSONAL);
    const promo = toList(answer?.PROMOLIST?.PROMO).map((dto) => ({ ...dto, ORDER: `1${dto.ORDER ?? ''}` }));
    return [...personal, ...promo].map((dto) => {
      const banner = new BannerModel();
      banner.fromDtoCrm(dto);
      return banner;
    });
  }

  fromDto({ description, id, img, imgBg, imgSrc, link, size, title }: BannerDto): void {
    this.Id = id;
    this.Title = title;
    this.Description = description;
    this.Link = link;
    this.ImgBg = imgBg;
    this.Img = img;
    this.ImgSrc = imgSrc;
    this.Size = size;
  }

  fromDtoCrm({ EXTLINK, ORDER, SHARELINK, TEXT }: CrmBannerDto): void {
    this.Id = parseNumber(ORDER);
    this.Title = TEXT;
    this.Link = EXTLINK;
    this.ImgSrc = `url(${SHARELINK ?? ''})`;
  }
}

function toList<T>(value?: OneOrMore<T>): T[] {
  if (!value) return [];
  return Array.isArray(value) ? value : [value];
}
