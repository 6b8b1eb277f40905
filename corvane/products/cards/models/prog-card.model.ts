/*
 * Turns the bank's card offers into models whose texts and flags have a value even when the DTO
 * lacks them. The static method passes each DTO to the constructor, which puts '' for an absent
 * text and leaves amounts and the validity period optional. One list of amount names drives both
 * the fee types and the loop that copies the fees.
 */
import { isSet } from 'corvane/core/utils/flag.utils';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';
import { AmountDto, FlagDto } from 'corvane/products/core/models/product.dto';

/**
 * A name added here also needs a field in the class. `as const` keeps the literal names; without
 * it Amounts would be keyed by any string.
 */
const amounts = [
  'OpenAmount',
  'OpenAmountExt',
  'MonthAmount',
  'MonthAmountExt',
  'ReopenAmount',
  'ReopenAmountExt',
  'ReserveAmount',
  'ReserveAmountExt',
  'UrgentAmount',
  'UrgentAmountExt',
] as const;

type Amounts = Partial<Record<(typeof amounts)[number], number>>;

/** A card that the bank offers, with its fees. */
export class ProgCardModel implements Amounts {
  Id = '';
  Caption = '';
  CardType = '';
  CardTypeCaption = '';
  CardTypeCode = '';
  Code = '';
  CurrCode = '';
  CurrIsoCode = '';
  CommissionCurrCode = '';
  CommissionCurrIsoCode = '';
  OpenAmount?: number;
  OpenAmountExt?: number;
  MonthAmount?: number;
  MonthAmountExt?: number;
  ReopenAmount?: number;
  ReopenAmountExt?: number;
  ReserveAmount?: number;
  ReserveAmountExt?: number;
  UrgentAmount?: number;
  UrgentAmountExt?: number;
  /** In months. */
  ValidMonth?: number;
  AdditCards = false;
  ReopenCards = false;
  WithoutChangongProduct = false;
  VirtualCard = false;
  Image?: string;
  ImageSrc?: string | null;

  constructor(dto?: ProgCardDto) {
    // Without a DTO the field defaults stay, which gives an empty offer.
    if (!dto) return;
    // The check is for null or undefined, so an id of 0 becomes '0' and a missing one '' instead
    // of 'undefined'.
    this.Id = String(dto.id ?? '');
    this.Caption = dto.caption ?? '';
    this.CardType = dto.cardType ?? '';
    this.CardTypeCaption = dto.cardTypeCaption ?? '';
    this.CardTypeCode = dto.cardTypeCode ?? '';
    this.Code = dto.code ?? '';
    this.CurrCode = dto.currCode ?? '';
    this.CurrIsoCode = dto.currIsoCode ?? '';
    this.CommissionCurrCode = dto.commissionCurrCode ?? '';
    this.CommissionCurrIsoCode = dto.commissionCurrIsoCode ?? '';
    // Lowers the first letter to get the DTO key: 'OpenAmountExt' reads openAmountExt. The casts
    // stop the compiler from checking the built key, so the names have to correspond exactly.
    for (const name of amounts)
      this[name] = numberOrNone(dto[`${name[0].toLowerCase()}${name.slice(1)}` as keyof ProgCardDto] as AmountDto);
    this.ValidMonth = numberOrNone(dto.validMonth);
    this.AdditCards = isSet(dto.additCards);
    this.ReopenCards = isSet(dto.reopenCards);
    this.WithoutChangongProduct = isSet(dto.withoutChangongProduct);
    this.VirtualCard = isSet(dto.virtualCard);
    this.Image = dto.image;
    this.ImageSrc = dto.imageSrc;
  }

  static prepareData(list: ProgCardDto[]): ProgCardModel[] {
    return list.map((dto) => new ProgCardModel(dto));
  }
}

/**
 * Does in the types what the constructor's loop does at run time.
 */
type AmountKeys = { [Name in keyof Amounts as Uncapitalize<Name>]?: AmountDto };

export interface ProgCardDto extends AmountKeys {
  id?: string | number;
  caption?: string;
  cardType?: string;
  cardTypeCaption?: string;
  cardTypeCode?: string;
  code?: string;
  currCode?: string;
  currIsoCode?: string;
  commissionCurrCode?: string;
  commissionCurrIsoCode?: string;
  validMonth?: string | number;
  additCards?: FlagDto;
  reopenCards?: FlagDto;
  withoutChangongProduct?: FlagDto;
  virtualCard?: FlagDto;
  image?: string;
  imageSrc?: string;
}
