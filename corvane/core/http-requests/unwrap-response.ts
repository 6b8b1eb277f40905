import { ErrorModel, isErrorBody } from './models/error.model';

/**
 * The items that an answer carries: the answer itself when it is a list, else the list in it; one item counts as a list of
 * one. The server also refuses with status 200: then this throws.
 */
export function unwrapResponse<T>(data: unknown): T[] {
  if (isErrorBody(data)) throw new ErrorModel(data);
  if (data === undefined || data === null || data === '') return [];
  if (Array.isArray(data)) return data;
  if (typeof data !== 'object') return [data as T];

  const values = Object.values(data);
  const list = values.find(Array.isArray);
  if (list) return list;
  // The server writes a list of one as the item itself: { employee: { ... } }.
  const wrapsOneItem = values.length === 1 && (typeof values[0] === 'object' || values[0] === '');
  if (wrapsOneItem) return values[0] ? [values[0]] : [];
  return values.length ? [data as T] : [];
}
