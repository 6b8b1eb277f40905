/** A password's length and the characters it may consist of (the inside of a character class). */
export const passwordDefaultMinimumLength = 8;
export const passwordMaximumLength = 64;
export const passwordAllowedCharacters = String.raw`A-Za-z0-9!"#$%&'()*+,\-./:;<=>?@[\\\]^_{|}~` + '`';

export const regexpStorage = {
  inn10: /^\d{10}$/,
  date: /^\d{1,2}\.\d{1,2}\.\d{4}$/,
  dateFree: /\d{1,2}\.\d{1,2}\.\d{4}/,
  defailtDateStringFormat: [/^(0[1-9]|[12]\d|3[01])\.(0[1-9]|1[0-2])\.\d{4}$/],
};
