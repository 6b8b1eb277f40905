import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { AmountDto } from './product.dto';

export interface CardIndexDocumentDto extends DocumentBaseDto {
  /** 1 or 2, as a number or as text. */
  cardIndexType?: string | number;
  currCodeIso?: string;
  amount?: AmountDto;
  unpaidAmount?: AmountDto;
}

/** A document that waits in an account's card file for acceptance or for money. */
export class CardIndexDocumentModel extends DocumentBaseModel {
  /** "1" awaits acceptance, "2" awaits money. */
  CardIndexType = '';
  CurrCodeIso = '';
  Amount = 0;
  UnpaidAmount = 0;

  constructor(dto?: CardIndexDocumentDto | null) {
    super();
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: CardIndexDocumentDto): void {
    super.fromDto(dto);
    this.CardIndexType = String(dto.cardIndexType ?? '');
    this.CurrCodeIso = dto.currCodeIso ?? '';
    this.Amount = parseNumber(dto.amount);
    this.UnpaidAmount = parseNumber(dto.unpaidAmount);
  }
}
