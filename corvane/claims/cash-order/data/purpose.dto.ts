/** What a part of the cash is for, or where it comes from. */
export interface CashPurposeDto {
  cashSymbolId: number;
  amount: number;
  clarification?: string;
}

/** The record as the server sends it: everything may be a text. */
export type CashPurposeRecord = { [Key in keyof CashPurposeDto]?: CashPurposeDto[Key] | string };
