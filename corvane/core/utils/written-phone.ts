/** Numbers that are copied from a phone's contacts also contain invisible characters. */
const separators = /[\s().\p{Pd}\p{Cf}]/gu;

/**
 * A number of another country, with its plus or without: "+375 29 123-45-67", "375291234567", "8 10 375 29 123-45-67". No country has the
 * code 89: "+8 916 …" is a Russian number.
 */
export function isForeignPhone(phone: string): boolean {
  return /^\D*\+\s*(?!8\D*9)[1-689]/.test(phone) || /^(810|[0-69])\d{10,}$/.test(phone.replace(separators, ''));
}

/**
 * A stored phone that isn't one Russian number: a foreign one, one with its extension or without its city's code, or several. Phone fields
 * show and keep it as it is, but take no such text from their user.
 */
export function isFreePhone(phone: string): boolean {
  const isCityNumber = /^\s*\d{1,3}([\s-]\d\d){2}\s*$/.test(phone);
  const hasMore = /(\d\D*){10}/.test(phone) && !/^\+?\d{1,12}$/.test(phone.replace(separators, ''));
  return isCityNumber || hasMore || isForeignPhone(phone);
}

/** 7 and ten digits for a Russian number, however it is written: "8 (495) 123-45-67". Any other text doesn't change. */
export function toPlainPhone(phone?: number | string | null): string {
  const text = String(phone ?? '');
  const [, long, short] = /^(?:(?:\+?7|8|\+8(?=9))(\d{10})|([0-689]\d{9}))$/.exec(text.replace(separators, '')) ?? [];
  const number = long ?? short;
  return number ? `7${number}` : text;
}
