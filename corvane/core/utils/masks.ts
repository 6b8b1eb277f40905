/** Input masks. 9 stands for any digit and N for the digit 9 (a rule that the form adds); all other characters stay as they are. */
export const Masks = {
  inn: '999999999999',
  ogrn: '999999999999999',
  parsedAccNumber: '99999 999 9 9999 9999999',
  corrCardNumber: '9999 9999 9999 9999 99',
  date: '99.99.9999',
  dateWithoutDayShortYear: '99.99',
  phone: '+7 (999) 999-99-99',
  dntPhone: '+7 (N99) 999-99-99',
};

export const Placeholders = {
  phone: '+7 (___) ___-__-__',
  dntPhone: '+7 (9__) ___-__-__',
};

/** Patterns of complete values, with or without the spaces of their masks. */
export const Regexps = {
  inn: '^(\\d{5}|\\d{10}|\\d{12})$',
  innIndividual: '^\\d{12}$',
  /** Individuals and sole proprietors have no KPP and enter 0. */
  kpp: '^(0|\\d{4}[\\dA-Z]{2}\\d{3})$',
  ogrn: '^(\\d{13}|\\d{15})$',
  parsedAccNumber: '^\\d{5} ?\\d{3} ?\\d ?\\d{4} ?\\d{7}$',
  corrCardNumber: '^(\\d{4} ?){4}(\\d{2})?$',
  onlyDigits_20: '^\\d{20}$',
  date: '^(0[1-9]|[12]\\d|3[01])\\.(0[1-9]|1[0-2])\\.\\d{4}$',
};

/** The characters that an input removes. */
export const RegexpReplaceMasks = {
  onlyDigits: /\D/g,
  onlyLetterDigits: /[^a-zа-яё\d]/gi,
  /** The word "IBAN" is often copied along with the number. */
  iban: /^\s*IBAN|[^a-z\d]/gi,
  /** "INN/KPP" is often copied as a whole: the INN is removed. */
  kpp: /^.*\d{10}\s*\/|[^a-z\d]/gi,
  onlyLatin: /[^a-z ]/gi,
  onlyLatinDigitsAndSomeSymbols: /[^a-z\d &-]/gi,
};
