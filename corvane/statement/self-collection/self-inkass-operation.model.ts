/*
 * Turns the wire form of a terminal payment, in which every field is text, into a model with a
 * numeric amount and a real date.
 */
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface SelfInkassOperationDto {
  id: string;
  clientId: string;
  accNumber: string;
  amount: string;
  currency: string;
  docDate: string;
  docNumber: string;
  description: string;
}

/** Cash that the company has paid into its own account at a terminal. */
export class SelfInkassOperation {
  Id = '';
  clientId = '';
  AccNumber = '';
  Amount = 0;
  Currency = '';
  DocDate?: Date;
  DocNumber = '';
  /** The purpose that the terminal has recorded. */
  Description = '';

  static fromDto(dto: SelfInkassOperationDto): SelfInkassOperation {
    const operation = new SelfInkassOperation();
    operation.Id = dto.id;
    operation.clientId = dto.clientId;
    operation.AccNumber = dto.accNumber;
    operation.Amount = parseNumber(dto.amount);
    operation.Currency = dto.currency;
    // A null from readBankDate becomes undefined here, because the optional DocDate has no place
    // for null.
    operation.DocDate = readBankDate(dto.docDate) ?? undefined;
    operation.DocNumber = dto.docNumber;
    operation.Description = dto.description;
    return operation;
  }
}
