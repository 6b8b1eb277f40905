import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** What a list gives the form for its chosen item: the item, the shown text or a field of the item, as the option `resultValue` asks. */
export function getChoiceResult(item: SelectItemModel | null | undefined, resultValue: string, text = item?.Name): FormValue {
  if (resultValue === 'string') return text ?? null;
  if (!item) return null;
  return resultValue === 'object' ? item : (item[resultValue as keyof SelectItemModel] ?? null);
}
