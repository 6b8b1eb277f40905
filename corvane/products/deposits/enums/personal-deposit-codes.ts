/** The product codes of deposits that were opened by a personal offer: a plain one, one that grows, one that gives. */
export const personalDepositCodes: readonly string[] = ['PERSONAL', 'PERSONAL_MOVE', 'PERSONAL_REMOVE'];
