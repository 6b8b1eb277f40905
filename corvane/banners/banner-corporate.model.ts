import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

/** How the client can answer an offer. */
export enum BannerCorporateTypes {
  /** No answer: the banner only informs. */
  Info = 'tem_info',
  /** "Мне интересно". */
  Interest = 'tem_int',
  /** "Подключить". */
  Connect = 'tem_arg',
}

export interface BannerCorporateDto {
  id?: string;
  body?: string;
  branchCode?: string;
  caption?: string;
  priority?: string | number;
  startDate?: string;
  type?: string;
}

export class BannerCorporateModel {
  Id?: string;
  Body?: string;
  BranchCode?: string;
  Caption?: string;
  Priority = 0;
  StartDate: Date | null = null;
  Type: BannerCorporateTypes | '' = '';

  constructor(dto: BannerCorporateDto) {
    this.Id = dto.id;
    this.Body = dto.body;
    this.BranchCode = dto.branchCode;
    this.Caption = dto.caption;
    this.Priority = parseNumber(dto.priority);
    this.StartDate = parseDate(dto.startDate) ?? null;
    this.Type = parseBannerCorporateType(dto.type);
  }

  /** The bank sends a single offer without a list around it. */
  static prepareData(data?: BannerCorporateDto | BannerCorporateDto[] | null): BannerCorporateModel[] | null {
    if (!data) return null;
    return (Array.isArray(data) ? data : [data]).map((dto) => new BannerCorporateModel(dto));
  }
}

export function parseBannerCorporateType(code?: string): BannerCorporateTypes | '' {
  return Object.values(BannerCorporateTypes).find((type) => type === code) ?? '';
}

/** The client's answers, by the bank's codes. */
export const bannerRebounds = {
  [BannerCorporateTypes.Interest]: { code: 'INTEREST', title: 'Мне интересно' },
  [BannerCorporateTypes.Connect]: { code: 'CONNECT', title: 'Подключить' },
} as const;

/** The client's answer to a personal offer. */
export class BannerReboundModel {
  Id?: string;
  ReboundCode?: string;
  Phone?: string;

  constructor(id?: string, reboundCode?: string, phone?: string) {
    if (id) this.Id = id;
    if (reboundCode) this.ReboundCode = reboundCode;
    if (phone) this.Phone = phone;
  }

  /** The bank expects the phone without its plus. */
  toDto(): object {
    return { personalOfferId: this.Id, rebound: this.ReboundCode, ...(this.Phone && { phone: this.Phone.slice(1) }) };
  }
}
