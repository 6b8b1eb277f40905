/** The product codes of deposits from personal offers: without changes, with top-ups and with withdrawals. */
export const personalDepositCodes: readonly string[] = ['PERSONAL', 'PERSONAL_MOVE', 'PERSONAL_REMOVE'];
