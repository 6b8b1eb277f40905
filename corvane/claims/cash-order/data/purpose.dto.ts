/** The purpose or the source of a part of the cash. */
export interface CashPurposeDto {
  cashSymbolId: number;
  amount: number;
  clarification?: string;
}

/** The same as the server sends it: all values may be texts. */
export type CashPurposeRecord = { [Key in keyof CashPurposeDto]?: CashPurposeDto[Key] | string };
