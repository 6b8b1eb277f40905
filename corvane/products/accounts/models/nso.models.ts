/*
 * Maps the data about minimum balances on accounts: agreements, the operations on them, and the
 * terms for an amount and a period. Agreements and operations are read in lists through
 * prepareData. The terms work in both directions on one object, which gives its request through
 * toDto and takes the reply through fromDTo.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';

export interface NsoContractDto {
  id?: string;
  number?: string;
  accountNumber?: string;
  balance?: string | number;
  percent?: string | number;
  beginDate?: string;
  endDate?: string;
}

/** An agreement by which the company keeps a minimum balance on an account and earns interest on it. */
export class NsoContractModel {
  Id?: string;
  Number?: string;
  AccountNumber?: string;
  /** The minimum balance. */
  Balance?: number;
  Percent?: number;
  BeginDate?: Date;
  EndDate?: Date;

  static fromDto(dto: NsoContractDto): NsoContractModel {
    const contract = new NsoContractModel();
    contract.Id = dto.id;
    contract.Number = dto.number;
    contract.AccountNumber = dto.accountNumber;
    // numberOrNone takes a number or its text, so the model holds numbers whichever form the dto
    // has.
    contract.Balance = numberOrNone(dto.balance);
    contract.Percent = numberOrNone(dto.percent);
    // The ?? turns a null date into undefined, the one empty value that the optional field
    // accepts.
    contract.BeginDate = parseDate(dto.beginDate) ?? undefined;
    contract.EndDate = parseDate(dto.endDate) ?? undefined;
    return contract;
  }

  static prepareData(data?: NsoContractDto | NsoContractDto[] | null): NsoContractModel[] {
    return assertArray(data).map((dto) => NsoContractModel.fromDto(dto));
  }
}

/** The operations with a minimum balance. */
export enum AccountNsoOperationTypes {
  ENROLLMENT = 1,
  REPAYMENT = 3,
  RETURNING = 4,
  UNKNOWN = 5,
}

export interface AccountNsoOperationDto {
  amount?: string | number;
  currCode?: string | number;
  operationDate?: string;
  operationType?: string;
}

export class AccountNsoOperationCorporateModel {
  Amount: string;
  CurrCode: string;
  Date?: Date;
  Type: string;

  constructor(dto: AccountNsoOperationDto) {
    // The amount stays text here, unlike the agreement's balance. An amount of 0 gives '0' and a
    // missing one gives ''.
    this.Amount = String(dto.amount ?? '');
    this.CurrCode = String(dto.currCode ?? '');
    this.Date = parseDate(dto.operationDate) ?? undefined;
    // With || an empty string gets the general label too, which ?? would not do.
    this.Type = dto.operationType || 'Операция по НСО';
  }

  static prepareData(data?: AccountNsoOperationDto | AccountNsoOperationDto[] | null): AccountNsoOperationCorporateModel[] {
    return assertArray(data).map((dto) => new AccountNsoOperationCorporateModel(dto));
  }
}

export interface NsoConditionsDto {
  minAmount?: string | number;
  maxAmount?: string | number;
  minDays?: string | number;
  maxDays?: string | number;
}

/** The bank's terms for a minimum balance of this amount and term. */
export class NsoConditionsModel {
  MinAmount?: number;
  MaxAmount?: number;
  MinDays?: number;
  MaxDays?: number;
  InterestRate?: number;

  constructor(
    readonly CurrCode: string,
    public Amount?: number,
    public Days?: number,
  ) {}

  toDto(): { curr_code: string; amount?: number; days?: number } {
    return { curr_code: this.CurrCode, amount: this.Amount, days: this.Days };
  }

  /**
   * Writes the limits into the object that made the request. Amount and Days stay as they were, so
   * they can be compared with the new limits.
   */
  fromDTo(dto: NsoConditionsDto): void {
    this.MinAmount = numberOrNone(dto.minAmount);
    this.MaxAmount = numberOrNone(dto.maxAmount);
    this.MinDays = numberOrNone(dto.minDays);
    this.MaxDays = numberOrNone(dto.maxDays);
  }
}
