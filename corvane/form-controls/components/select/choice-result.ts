import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** What the form gets for the chosen item. By the option `resultValue` it is the item itself, the shown text or a field of the item. */
export function getChoiceResult(item: SelectItemModel | null | undefined, resultValue: string, text = item?.Name): FormValue {
  if (resultValue === 'string') return text ?? null;
  if (!item) return null;
  return resultValue === 'object' ? item : (item[resultValue as keyof SelectItemModel] ?? null);
}
