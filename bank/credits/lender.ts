import type { Movement, Party } from '../ledger/ledger';
import { income } from '../payments/income';
import type { Credit } from './credit-book';

/** The bank as the other party of a credit's payments, with the account of the loan. */
export const lenderOf = ({ number }: Pick<Credit, 'number'>): Party => ({ ...income, account: number });

/** Marks a movement as the bank's own order. */
export const bankOrder: Pick<Movement, 'kind'> = { kind: '17' };
