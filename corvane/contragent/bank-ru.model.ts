import { assertArray } from 'corvane/core/utils/array.utils';
import { BankRuDto, TreasuryAccountDto } from './bank.dto';

/** A Russian bank, found by its BIC. */
export class BankRuModel {
  Bik: string;
  Name: string;
  CorrAccount: string;
  BikSwift: string;
  /** The kind of participant, on which the check of account keys depends. */
  TypeCode: string;
  /** "0" for a bank that accepts urgent payments. */
  Uercode: string;
  /** The name for payments to the budget. */
  PlatporName: string;
  Place: string;
  TreasuryAccounts: TreasuryAccountDto[];

  constructor(dto: BankRuDto) {
    this.Bik = dto.bik;
    this.Name = dto.name;
    this.CorrAccount = dto.corrAccount ?? '';
    this.BikSwift = dto.bikSwift ?? '';
    this.TypeCode = dto.typeCode ?? '';
    this.Uercode = dto.uercode ?? '0';
    this.PlatporName = dto.platporName || dto.name;
    this.Place = dto.place ?? '';
    this.TreasuryAccounts = assertArray<TreasuryAccountDto>(dto.treasuryAccounts);
  }
}
