import { getSearchedNames } from './company-name.utils';

/** What a condition may hold: a text is quoted, a number stands bare, a list gives its items joined by ", ". */
export type FilterValue = string | number | readonly string[] | FilterList;

/**
 * A condition of the server's list filters: filterCondition`DOC_NUMBER in (${typed})`.
 * Whatever is put in can only be compared as a value, so typed text goes in as it is: never quote elsewhere.
 */
export function filterCondition(text: TemplateStringsArray, ...values: FilterValue[]): string {
  return text.reduce((condition, next, index) => condition + write(values[index - 1]) + next);
}

/** The conditions that are there, joined; without any of them the empty text, which means no filter. */
export function joinConditions(
  conditions: readonly (string | null | undefined | false)[],
  word: 'and' | 'AND' | 'or' | 'OR' = 'and',
): string {
  return conditions.filter(Boolean).join(` ${word} `);
}

/** The pattern of a `like` that finds the text anywhere. */
export function containing(text: string): string {
  return `%${text}%`;
}

/** Whoever bears the name that has been typed, as the bank may have written it. */
export function filterNames(field: string, typed: string): string {
  const names = getSearchedNames(typed).map((name) => `${field} ${filterCondition`like ${containing(name)}`}`);
  return names.length > 1 ? `(${joinConditions(names, 'or')})` : names[0];
}

/** Ids, which the server takes without quotes: digits and nothing else. */
export function filterIds(ids: readonly (string | number)[], separator = ' , '): FilterList {
  const stranger = ids.find((id) => !/^\d+$/.test(String(id)));
  if (stranger !== undefined) throw new Error(`Not an id: ${stranger}`);
  return new FilterList(ids.map(String), separator);
}

/** Texts with another separator than ", ". */
export function filterTexts(texts: readonly string[], separator: string): FilterList {
  return new FilterList(texts.map(quote), separator);
}

/** Values that are already written as the server takes them; only the functions of this file make one. */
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
  // Neither NaN nor an exponent is a number to the server.
  if (!/^-?\d+(\.\d+)?$/.test(written)) throw new Error(`Not a number for a filter: ${written}`);
  return written;
}
