import type { ReturnAccountDto } from '../opening/deposit-request.dto';

/** A claim to close a deposit, to withdraw a part of it or to change the account for its return. */
export interface DepositReturnDto extends ReturnAccountDto {
  /** The number of the deposit's account. */
  accNumber?: string;
  /** Only for a partial withdrawal. */
  amount?: number | string;
  /** The deposit's currency. */
  currCodeIso?: string;
}
