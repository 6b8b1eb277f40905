import { FormValue } from './form-value';

/** An item of a choice list. */
export class SelectItemModel {
  Visible = true;
  /** The caption under which a grouping list puts the item. */
  GroupName: string | null = null;
  /** The item is the chosen one, or the one under the keyboard's cursor. */
  Selected?: boolean;
  /** The item is the active tab or filter. */
  IsActive?: boolean;
  Count?: number;
  CssClass?: string;

  constructor(
    public Value: FormValue,
    public Name: string,
    public Description?: string,
    public AdditionalDescription?: string,
    public RelatedData?: FormValue,
    public IsDisabled = false,
    public AdditionalNameForDisplay?: string,
  ) {}

  /** Every field stands as it does in the plain object, a missing one included; only the group isn't taken over. */
  static prepareData(list: Partial<SelectItemModel>[]): SelectItemModel[] {
    return list.map((source) => {
      const item = new SelectItemModel(source.Value, source.Name ?? '');
      return Object.assign(item, {
        Name: source.Name,
        Selected: source.Selected,
        Description: source.Description,
        AdditionalDescription: source.AdditionalDescription,
        IsDisabled: source.IsDisabled,
        Visible: source.Visible,
        IsActive: source.IsActive,
        Count: source.Count,
        CssClass: source.CssClass,
        RelatedData: source.RelatedData,
        AdditionalNameForDisplay: source.AdditionalNameForDisplay,
      });
    });
  }
}

/** Of several items with one value it is the chosen one itself; an item that isn't listed stands for all of its value. */
export function markChosen(items: SelectItemModel[], chosen?: SelectItemModel | null): void {
  const isListed = !!chosen && items.includes(chosen);
  for (const item of items) item.Selected = isListed ? item === chosen : !!chosen && item.Value === chosen.Value;
}
