import type { Movement, Party } from '../ledger/ledger';
import { income } from '../payments/income';
import type { Credit } from './credit-book';

/** The bank on the other side of a credit's money, by the account of the loan. */
export const lenderOf = ({ number }: Pick<Credit, 'number'>): Party => ({ ...income, account: number });

/** The bank's own order. */
export const bankOrder: Pick<Movement, 'kind'> = { kind: '17' };
