/** The prefix of the bank's option sets. */
export const bank = 'velmora';
