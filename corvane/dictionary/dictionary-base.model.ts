/*
 * Turns dictionary items as the server sends them into the app's models. prepareData makes one
 * model per DTO and treats a missing list as empty. The constructor copies the fields, converts
 * codes to text and flags to booleans, and falls back to getName when the server sent no name.
 * Subclasses call this constructor first and then read their own extra fields.
 */
import { isSet } from 'corvane/core/utils/flag.utils';
import { toText } from 'corvane/core/utils/string.utils';

/** An item of any dictionary, as the server sends it. Each dictionary has only some of the fields. */
export interface DictionaryItemDto {
  id?: number | string;
  name?: string;
  caption?: string;
  description?: string;
  code?: string | number;
  swift?: string;
  countryCode?: string;
  intName?: string;
  branch?: string;
  deleted?: boolean | string;
  isoCode?: string | number;
  symbol?: string;
  direction?: string;
  /** The server misspells the name. */
  responce?: string;
  address?: string;
  place?: string;
  mnemo2?: string;
  paymentType?: string;
  displayOrder?: number;
  cbRate?: string;
}

/**
 * Covers the no-break space U+00A0 and the zero-width U+200B among others; the global flag makes
 * replace handle each occurrence.
 */
const specialSpaces = /[\u00A0\u1680\u180E\u2000-\u200B\u202F\u205F\u3000]/g;

export class DictionaryBaseModel {
  Id?: number | string;
  Name?: string;
  Caption?: string;
  Description?: string;
  Value?: string;
  Code?: string;
  Swift?: string;
  CountryCode?: string;
  /** The international name. */
  IntName?: string;
  Branch?: string;
  IsDeleted?: boolean;
  IsoCode?: string;
  /** The currency's sign. */
  Symbol?: string;
  Direction?: string;
  Type?: string;
  Address?: string;
  Place?: string;
  /** The country's two-letter code. */
  Mnemo2?: string;
  PaymentType?: string;
  DisplayOrder?: number;
  /** For a currency: the central bank's rate in rubles for one unit. */
  CbRate?: number;

  constructor(dto?: DictionaryItemDto | null) {
    if (!dto) return;
    // The result is written back into the DTO, so the caller's object changes too. It has to come
    // before the name is built, because getName reads the same caption.
    if (dto.caption) dto.caption = dto.caption.replace(specialSpaces, ' ');
    this.Id = dto.id;
    this.Name = dto.name || getName(dto);
    this.Caption = dto.caption;
    this.Description = dto.description;
    this.Value = this.Code = toText(dto.code);
    this.Swift = dto.swift;
    this.CountryCode = dto.countryCode;
    this.IntName = dto.intName;
    this.Branch = dto.branch;
    this.IsDeleted = isSet(dto.deleted);
    this.IsoCode = toText(dto.isoCode);
    this.Symbol = dto.symbol;
    this.Direction = dto.direction;
    if (dto.responce) this.Type = dto.responce;
    this.Address = dto.address;
    this.Place = dto.place;
    this.Mnemo2 = dto.mnemo2;
    this.PaymentType = dto.paymentType;
    this.DisplayOrder = dto.displayOrder;
    // An absent or empty rate leaves the field undefined, while the text '0' is truthy and gives
    // 0.
    if (dto.cbRate) this.CbRate = Number(dto.cbRate);
  }

  static prepareData(list?: DictionaryItemDto[] | null): DictionaryBaseModel[] {
    return (list ?? []).map((dto) => new DictionaryBaseModel(dto));
  }
}

function getName({ caption, code: ownCode }: DictionaryItemDto): string | undefined {
  const code = toText(ownCode);
  // One part alone becomes the name. With both, '643' and 'Рубль' give '643. Рубль', and equal
  // texts such as 'RUB' appear once.
  if (!code || !caption) return code || caption;
  return code === caption ? code : `${code}. ${caption}`;
}
