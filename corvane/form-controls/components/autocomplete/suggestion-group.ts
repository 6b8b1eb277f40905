import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

export interface SuggestionGroup {
  /** The caption. */
  Key: string;
  Values: SelectItemModel[];
}

/** Groups the items by their `GroupName`, in the order in which the names first occur. */
export function groupItems(items: SelectItemModel[]): SuggestionGroup[] {
  const groups = new Map<string, SelectItemModel[]>();
  for (const item of items) {
    const key = item.GroupName ?? '';
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return Array.from(groups, ([Key, Values]) => ({ Key, Values }));
}
