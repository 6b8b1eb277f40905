import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentBaseDto, DocumentBaseModel } from './document-base.model';

export interface DocumentTransferDto extends DocumentBaseDto {
  accId?: DocumentId;
  accNumber?: string;
  corrAccNumber?: string;
  amount?: number | string;
  agreeRules?: string | boolean;
}

/** A document that moves money from an account. */
export class DocumentTransferBaseModel extends DocumentBaseModel {
  /** The paying account. */
  AccId?: DocumentId;
  AccNumber?: string;
  CorrAccNumber?: string;
  Amount?: number;
  AgreeRules?: string | boolean;

  /** Takes the company's data into a new document. Subclasses choose what they need. */
  fromDtoOrganization(_organization: { INN?: string; FullName?: string }): void {}

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { accId, accNumber, corrAccNumber, amount, agreeRules } = dto as DocumentTransferDto;
    this.AccId = accId;
    this.AccNumber = accNumber;
    this.CorrAccNumber = corrAccNumber;
    this.Amount = amount === undefined ? undefined : parseNumber(amount);
    this.AgreeRules = agreeRules;
  }

  override toDto(noDocType = false): object {
    return {
      ...super.toDto(noDocType),
      accId: this.AccId,
      amount: this.Amount,
      docDate: toWireDate(this.DocDate),
      agreeRules: this.AgreeRules,
    };
  }

  /** The data that the bank needs for an exchange rate. */
  toDtoForRate(): object {
    return { accId: this.AccId, amount: this.Amount };
  }
}

export function toWireDate(date?: Date): string | undefined {
  return date && formatDateOnlyString(date, false);
}
