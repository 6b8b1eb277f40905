import { hasNamePart, removeInnCaption } from 'corvane/core/utils/company-name.utils';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { ContragentModel } from './contragent.model';

/** A counterparty as a suggestion of a name field. */
export function contragentSelectItemFactory(contragent: ContragentModel, groupName: string): SelectItemModel {
  const { Id, Inn } = contragent;
  const hasInn = !!Inn && Inn !== '0';
  const item = new SelectItemModel(Id, contragent.Name, hasInn ? `ИНН ${Inn}` : '', undefined, contragent);
  item.GroupName = groupName;
  return item;
}

/** Matches any part of the name, with the legal form short or in full, or the beginning of the INN. */
export function contragetAutocompleteFilterFn(query: string, item: SelectItemModel): boolean {
  const { Inn = '' } = (item.RelatedData ?? {}) as Partial<ContragentModel>;
  return hasNamePart(item.Name, query) || Inn.startsWith(normalizeQuery(removeInnCaption(query)));
}

export function contragetAutocompleteSortFn(first: SelectItemModel, second: SelectItemModel): number {
  return first.Name.localeCompare(second.Name, 'ru');
}
