/*
 * Reads the fields that lines of salary documents have in common, with both amounts converted to
 * numbers. Subclasses extend fromDto for their own fields and call this one first.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface SalaryItemLineDto {
  fullName?: string;
  amount?: number | string;
  deductionAmount?: number | string;
  revenueTypeCode?: string;
  accNumber?: string;
  cardNumber?: string;
}

/** An employee in a salary document, with the amount and the account. */
export abstract class SalaryProjectItemLineModel {
  FullName?: string;
  Amount?: number;
  DeductionAmount?: number;
  RevenueTypeCode?: string;
  AccNumber?: string;
  CardNumber?: string;

  fromDto(dto: SalaryItemLineDto): void {
    this.FullName = dto.fullName;
    this.Amount = readAmount(dto.amount);
    this.DeductionAmount = readAmount(dto.deductionAmount);
    this.RevenueTypeCode = dto.revenueTypeCode;
    this.AccNumber = dto.accNumber;
    this.CardNumber = dto.cardNumber;
  }
}

/**
 * Keeps "no amount" apart from zero: undefined, null and '' give undefined, while 0 and "0" go on
 * to parseNumber.
 */
export function readAmount(amount?: number | string | null): number | undefined {
  return amount === undefined || amount === null || amount === '' ? undefined : parseNumber(amount);
}
