import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { SelectItemModel } from './select-item.model';

/** Whether an item matches a search by its name, its description or a text value. */
export function fitsQuery(query: string | null | undefined, { Name, Description, Value }: SelectItemModel): boolean {
  const wanted = normalizeQuery(query);
  const texts = [Name, Description, typeof Value === 'string' ? Value : ''];
  return !wanted || texts.some((text) => normalizeQuery(text).includes(wanted));
}
