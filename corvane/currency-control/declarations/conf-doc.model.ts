import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface ConfDocDto {
  id: DocumentId;
  /** The contract's unique number with slashes. The directory calls it `unk`, the company's list `dpNum`. */
  unk?: string;
  dpNum?: string;
  docNumber?: string;
  docDate?: string;
  docCode?: string;
  /** The date by which the bank needs the certificate. */
  maxDate?: string;
  expectDate?: string;
  /** The date on which the bank accepted the certificate. */
  acceptDate?: string;
  /** A numeric code, despite the name. */
  currIsoCode?: string;
  fdelivery?: string;
  amount?: string | number;
}

/** A customs declaration or another supporting document of a contract. */
export class ConfDocModel {
  Id: DocumentId;
  Unk?: string;
  DpNum?: string;
  DocNumber?: string;
  DocDate?: Date;
  DocCode?: string;
  MaxDateString: string;
  ExpectDate?: Date;
  ExpectDateString: string;
  AcceptDate?: Date;
  AcceptDateString: string;
  CurrIsoCode?: string;
  Fdelivery?: string;
  Amount: number;

  /** Both are set from the contract. */
  CorrName?: string;
  ContrNum?: string;

  /** A certificate that waits for signatures or for the bank. */
  Certificate?: DocumentBaseModel;

  Visible = true;
  isOpened = false;

  constructor(dto: ConfDocDto) {
    this.Id = dto.id;
    this.Unk = dto.unk;
    this.DpNum = dto.dpNum;
    this.DocNumber = dto.docNumber;
    this.DocDate = parseDate(dto.docDate) ?? undefined;
    this.DocCode = dto.docCode;
    this.MaxDateString = formatDateTostring(dto.maxDate);
    this.ExpectDate = parseDate(dto.expectDate) ?? undefined;
    this.ExpectDateString = formatDateTostring(dto.expectDate);
    this.AcceptDate = parseDate(dto.acceptDate) ?? undefined;
    this.AcceptDateString = formatDateTostring(dto.acceptDate);
    this.CurrIsoCode = dto.currIsoCode;
    this.Fdelivery = dto.fdelivery;
    this.Amount = parseNumber(dto.amount);
  }

  static prepareData(data?: ConfDocDto | ConfDocDto[] | null): ConfDocModel[] {
    return assertArray<ConfDocDto>(data).map((dto) => new ConfDocModel(dto));
  }
}
