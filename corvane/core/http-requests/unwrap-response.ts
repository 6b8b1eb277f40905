import { assertArray } from 'corvane/core/utils/array.utils';
import { ErrorModel, isErrorBody } from './models/error.model';

/**
 * The items of an answer: the answer itself when it is a list, otherwise the list in it. A single item gives a list of one. The server also
 * sends refusals with status 200: then this throws.
 */
export function unwrapResponse<T>(data: unknown): T[] {
  if (isErrorBody(data)) throw new ErrorModel(data);
  if (data === undefined || data === null || data === '') return [];
  if (Array.isArray(data)) return data;
  if (typeof data !== 'object') return [data as T];

  const values = Object.values(data);
  const list = values.find(Array.isArray);
  if (list) return list;
  // The server writes a list of one item as the item itself: { employee: { ... } }.
  const wrapsOneItem = values.length === 1 && (typeof values[0] === 'object' || values[0] === '');
  if (wrapsOneItem) return values[0] ? [values[0]] : [];
  return values.length ? [data as T] : [];
}

/**
 * The list in an answer that names it differently each time. The server writes a list of one as the item itself, and an empty one as "".
 * Being the first field says nothing: an iPhone mixes the fields of an answer.
 */
export function findList<T extends object>(answer?: object | null): T[] {
  const values: unknown[] = Object.values(answer ?? {});
  const list = values.find(Array.isArray) ?? values.find((value) => typeof value === 'object' && value !== null);
  return assertArray(list as T | T[] | undefined);
}
