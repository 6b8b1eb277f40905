import type { ReturnAccountDto } from '../opening/deposit-request.dto';

/** A claim about a deposit that is there: it is closed, gives a part of its money, or shall return elsewhere. */
export interface DepositReturnDto extends ReturnAccountDto {
  /** The deposit's own account. */
  accNumber?: string;
  /** For a part of the money. */
  amount?: number | string;
  /** The deposit's currency. */
  currCodeIso?: string;
}
