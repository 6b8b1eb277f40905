/*
 * Turns one document of an account's card file from the bank's answer into a model whose texts and
 * amounts have defaults, while the payee's details stay undefined if they are missing. The
 * constructor delegates to `fromDto`, which first lets the base class read the common document
 * fields. `AccountCardIndexModel` creates these models and totals their `Amount` by
 * `CardIndexType`.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { dateOrNone } from './product-base.model';
import { AmountDto } from './product.dto';

export interface CardIndexDocumentDto extends DocumentBaseDto {
  /** 1 or 2, as a number or as text. */
  cardIndexType?: string | number;
  currCodeIso?: string;
  amount?: AmountDto;
  unpaidAmount?: AmountDto;
  description?: string;
  corrFullname?: string;
  corrInn?: string;
  corrKpp?: string;
  corrAccNumber?: string;
  corrBankBik?: string;
  corrBankName?: string;
  corrBankCorrAccount?: string;
  /** The priority of the payment by law. */
  paymentUrgent?: string | number;
  acceptDate?: string;
}

/** A document that waits in an account's card file for acceptance or for money. */
export class CardIndexDocumentModel extends DocumentBaseModel {
  /** "1" awaits acceptance, "2" awaits money. */
  CardIndexType = '';
  CurrCodeIso = '';
  Amount = 0;
  UnpaidAmount = 0;
  Description = '';
  /** The payee. */
  CorrFullname?: string;
  CorrInn?: string;
  CorrKpp?: string;
  CorrAccNumber?: string;
  CorrBankBik?: string;
  CorrBankName?: string;
  CorrBankCorrAccount?: string;
  PaymentUrgent?: string;
  acceptDate?: Date;

  constructor(dto?: CardIndexDocumentDto | null) {
    super();
    // Has to come after `super()`: the field defaults above are assigned when it returns and would
    // overwrite values read earlier.
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: CardIndexDocumentDto): void {
    super.fromDto(dto);
    // Text is needed because the totals of the card file compare strictly with '1' and '2'; a
    // numeric 1 becomes "1" and is counted.
    this.CardIndexType = String(dto.cardIndexType ?? '');
    this.CurrCodeIso = dto.currCodeIso ?? '';
    this.Amount = parseNumber(dto.amount);
    this.UnpaidAmount = parseNumber(dto.unpaidAmount);
    this.Description = dto.description ?? '';
    this.CorrFullname = dto.corrFullname;
    this.CorrInn = dto.corrInn;
    this.CorrKpp = dto.corrKpp;
    this.CorrAccNumber = dto.corrAccNumber;
    this.CorrBankBik = dto.corrBankBik;
    this.CorrBankName = dto.corrBankName;
    this.CorrBankCorrAccount = dto.corrBankCorrAccount;
    // A missing priority stays undefined instead of becoming the text "undefined", and a numeric 0
    // is kept as "0".
    this.PaymentUrgent = dto.paymentUrgent === undefined ? undefined : String(dto.paymentUrgent);
    this.acceptDate = dateOrNone(dto.acceptDate);
  }
}
