/** The digits of the PIN on the phone. */
export const pinLength = 4;
