import { hashHex } from 'corvane/core/utils/hash';

export type Fields = Record<string, unknown>;

export function isPlainObject(value: unknown): value is Fields {
  return isContainer(value) && !Array.isArray(value);
}

function isContainer(value: unknown): value is Fields | unknown[] {
  return typeof value === 'object' && value !== null && !(value instanceof Date);
}

/** "a.b[3].c" names the field c of the item 3 of b in the record a. */
export function splitPath(key: string): string[] {
  return key.split(/[.[\]]/).filter(Boolean);
}

export function getValueByPath(record: unknown, path: string[]): unknown {
  return path.reduce<unknown>((value, part) => {
    if (!isContainer(value) || !Object.hasOwn(value, part)) return undefined;
    return Array.isArray(value) && !/^\d+$/.test(part) ? undefined : (value as Fields)[part];
  }, record);
}

/** A copy of the record with the value at the path. Missing objects and lists on the way are created. */
export function setValueByPath(record: unknown, path: string[], value: unknown): unknown {
  const copy = copyTop(record);
  let place = copy as Fields;
  path.forEach((part, index) => {
    if (index === path.length - 1) {
      place[part] = value;
      return;
    }
    if (!Object.hasOwn(place, part) || !isContainer(place[part])) place[part] = isIndex(path[index + 1]) ? [] : {};
    place = place[part] as Fields;
  });
  return copy;
}

/** A copy of the record without the value at the path. In a list the other items keep their positions. */
export function removeValueByPath(record: unknown, path: string[]): unknown {
  const copy = copyTop(record);
  const place = getValueByPath(copy, path.slice(0, -1));
  if (isContainer(place)) delete (place as Fields)[path[path.length - 1]];
  return copy;
}

/** The hash of the record's data without its additional fields. */
export function hashOfData(record: Fields): string {
  const { _hash, _path, _date, _user, ...data } = record;
  return hashHex('md5', JSON.stringify(data));
}

function copyTop(record: unknown): Fields | unknown[] {
  if (Array.isArray(record)) return [...record];
  return isPlainObject(record) ? { ...record } : {};
}

/** Only short numbers are positions in a list. A long number is an id, and a list of that length would be nearly empty. */
function isIndex(part: string): boolean {
  return /^\d{1,3}$/.test(part);
}
