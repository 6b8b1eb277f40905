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
