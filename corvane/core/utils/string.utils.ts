type WordForms = readonly [one: string, few: string, many: string];

/** The Russian word form for a count: 1 день, 2 дня, 5 дней. A fraction takes the second form: 2,5 дня. */
export function getCountForms(count: number, [one, few, many]: WordForms): string {
  if (!Number.isInteger(count)) return few;

  const tens = Math.abs(count) % 100;
  const units = tens % 10;
  if (tens > 10 && tens < 15) return many;
  if (units === 1) return one;
  return units > 1 && units < 5 ? few : many;
}

/** A number of seconds as "mm:ss"; an empty text when it isn't a number of seconds. */
export function setTimer(seconds: number | string | null | undefined): string {
  const total = parseInt(String(seconds), 10);
  if (Number.isNaN(total) || total < 0) return '';
  return [Math.floor(total / 60), total % 60].map((part) => String(part).padStart(2, '0')).join(':');
}

/** A short hash for telling texts apart. It isn't secure. */
export function hashCode(text: string | null | undefined): string {
  const units = (text ?? '').split('');
  const hash = units.reduce((sum, unit) => (sum * 31 + unit.charCodeAt(0)) | 0, 0);
  return String(Math.abs(hash));
}

/** A code that the server writes as a text or as a number. */
export function toText(code: string | number | null | undefined): string | undefined {
  return code === undefined || code === null ? undefined : String(code);
}

/** Normalises both a query and the texts to search: "елка" finds "ООО «Ёлка»", and "40702810" finds "4070 2810". */
export function normalizeQuery(value: unknown): string {
  return String(value ?? '')
    .toLowerCase()
    .replace(/ё/g, 'е')
    .replace(/[\s"'«»„“”]/g, '');
}

/** Puts the value where the template has "%s". */
export function stringFormat(template: string, value: string | number): string {
  return template.replace('%s', () => String(value));
}

export function changeCharInString(text: string, index: number, character: string): string {
  return text.slice(0, index) + character + text.slice(index + 1);
}

/** "OPTION_PLAT" becomes "OptionPlat". */
export function changeStringCase(code: string): string {
  return code
    .split('_')
    .map((part) => part.charAt(0).toUpperCase() + part.slice(1).toLowerCase())
    .join('');
}

export function checkCyrillicInString(text: string | null | undefined): boolean {
  return /[а-яё]/i.test(text ?? '');
}

export function removeTrailingSlash(text: string): string {
  return text.replace(/\/$/, '');
}

/** The value of a JSON text, or nothing when the text is no JSON. */
export function tryParseJson<T = unknown>(text: string | null | undefined): T | undefined {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}
