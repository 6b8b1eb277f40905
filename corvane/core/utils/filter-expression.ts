import { getSearchedNames } from './company-name.utils';
import { changeCharInString } from './string.utils';

/** The values of a condition: a text is quoted, a number isn't, and the items of a list are joined by ", ". */
export type FilterValue = string | number | readonly string[] | FilterList;

/**
 * A condition of the server's list filters: filterCondition`DOC_NUMBER in (${typed})`.
 * Values are quoted here, so pass typed text as it is and never quote it elsewhere.
 */
export function filterCondition(text: TemplateStringsArray, ...values: FilterValue[]): string {
  return text.reduce((condition, next, index) => condition + write(values[index - 1]) + next);
}

/** Joins the conditions that are given. Without any the result is an empty text, which means no filter. */
export function joinConditions(
  conditions: readonly (string | null | undefined | false)[],
  word: 'and' | 'AND' | 'or' | 'OR' = 'and',
): string {
  return conditions.filter(Boolean).join(` ${word} `);
}

/** The pattern by which `like` finds the text anywhere. */
export function containing(text: string): string {
  return `%${text}%`;
}

/** Finds a typed name in every way in which the bank may have written it. */
export function filterNames(field: string, typed: string): string {
  const [name, ...legalForms] = getSearchedNames(typed);
  return filterAny(field, [...getSpellings(name), ...legalForms]);
}

/** Finds a typed text anywhere in the field. */
export function filterText(field: string, typed: string): string {
  return filterAny(field, getSpellings(typed));
}

function filterAny(field: string, texts: string[]): string {
  const conditions = texts.map((text) => `${field} ${filterCondition`like ${containing(text)}`}`);
  return conditions.length > 1 ? `(${joinConditions(conditions, 'or')})` : conditions[0];
}

/** Many people write "е" for "ё", but the bank compares each letter. In a long text only one "ё" is tried at a time. */
function getSpellings(text: string): string[] {
  const plain = text.replaceAll('ё', 'е').replaceAll('Ё', 'Е');
  const places = [...plain.matchAll(/е/gi)].map(({ index }) => index);
  const put = (one: string, place: number) => changeCharInString(one, place, one[place] === 'е' ? 'ё' : 'Ё');
  const isLong = places.length > 4;
  const found = places.reduce((texts, place) => [...texts, ...(isLong ? [plain] : texts).map((one) => put(one, place))], [plain]);
  return [...new Set([text, ...found])];
}

/** Ids, which the server takes without quotes. They may contain only digits. */
export function filterIds(ids: readonly (string | number)[], separator = ' , '): FilterList {
  const stranger = ids.find((id) => !/^\d+$/.test(String(id)));
  if (stranger !== undefined) throw new Error(`Not an id: ${stranger}`);
  return new FilterList(ids.map(String), separator);
}

/** Texts with a separator of their own instead of ", ". */
export function filterTexts(texts: readonly string[], separator: string): FilterList {
  return new FilterList(texts.map(quote), separator);
}

/** Values that are already in the server's format. Only the functions of this file create one. */
class FilterList {
  constructor(
    private readonly _written: readonly string[],
    private readonly _separator: string,
  ) {}

  toString(): string {
    return this._written.join(this._separator);
  }
}

function write(value: FilterValue): string {
  if (value instanceof FilterList) return value.toString();
  if (typeof value === 'string') return quote(value);
  return typeof value === 'number' ? writeNumber(value) : value.map(quote).join(', ');
}

function quote(text: string): string {
  return `'${text.replaceAll("'", "''")}'`;
}

function writeNumber(value: number): string {
  const written = String(value);
  // The server doesn't understand NaN or an exponent.
  if (!/^-?\d+(\.\d+)?$/.test(written)) throw new Error(`Not a number for a filter: ${written}`);
  return written;
}
