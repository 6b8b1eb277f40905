import { parseNumber } from 'corvane/core/utils/number.utils';
import { dateOrNone } from './product-base.model';
import { AmountDto } from './product.dto';

export interface CardIndexDocumentDto {
  id?: string | number;
  /** 1 or 2, as a number or as text. */
  cardIndexType?: string | number;
  docNumber?: string;
  docDate?: string;
  currCodeIso?: string;
  amount?: AmountDto;
  unpaidAmount?: AmountDto;
  payeeName?: string;
  description?: string;
}

/** A document that waits in an account's card file for acceptance or for money. */
export class CardIndexDocumentModel {
  Id: string;
  /** "1" awaits acceptance, "2" awaits money. */
  CardIndexType: string;
  DocNumber: string;
  DocDate?: Date;
  CurrCodeIso: string;
  Amount: number;
  UnpaidAmount: number;
  PayeeName: string;
  Description: string;

  constructor(dto: CardIndexDocumentDto = {}) {
    this.Id = String(dto.id ?? '');
    this.CardIndexType = String(dto.cardIndexType ?? '');
    this.DocNumber = dto.docNumber ?? '';
    this.DocDate = dateOrNone(dto.docDate);
    this.CurrCodeIso = dto.currCodeIso ?? '';
    this.Amount = parseNumber(dto.amount);
    this.UnpaidAmount = parseNumber(dto.unpaidAmount);
    this.PayeeName = dto.payeeName ?? '';
    this.Description = dto.description ?? '';
  }
}
