/** The number of digits in a PIN. */
export const pinLength = 4;
