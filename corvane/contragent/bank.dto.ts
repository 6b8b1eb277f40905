/** The public lists about banks, by their names in the dictionaries' end point. */
export enum BankLists {
  banks = 'banks',
  banks_ru = 'banks_ru',
  bank_logo = 'bank_logo',
  non_working_days = 'non_working_days',
  office_non_working_days = 'office_non_working_days',
}

/** An office or branch of the bank itself. */
export interface BankBranchDto {
  id: number | string;
  /** The area whose calendar the branch follows. */
  areaCode?: string;
  /** The branch's code in an order for a corporate card. */
  csrmBranchCode?: string;
  /** The branch's code in the bank's core system. */
  absCode?: string;
  name?: string;
  cityName?: string;
}

/** A bank of the Bank of Russia's BIC directory. */
export interface BankRuDto {
  bik: string;
  name: string;
  corrAccount?: string;
  bikSwift?: string;
  typeCode?: string;
  uercode?: string;
  platporName?: string;
  place?: string;
  treasuryAccounts?: TreasuryAccountDto | TreasuryAccountDto[];
}

export interface TreasuryAccountDto {
  id: number | string;
  number: string;
}

/** Dates as "2026-05-09": working weekends, and holidays on weekdays. */
export interface WorkingDayCalendarDto {
  workingDates?: string | string[];
  nonWorkingDates?: string | string[];
}
