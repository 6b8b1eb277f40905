import { FormValue } from './form-value';

/** An item of a choice list. */
export class SelectItemModel {
  Visible = true;
  /** The caption under which the item is grouped. */
  GroupName: string | null = null;
  /** The item is chosen, or highlighted by the arrow keys. */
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

  /** Copies all fields except the group, also those without a value. */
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

/**
 * Marks only the chosen item when others have the same value. When the chosen one isn't in the list, all items with its value are marked.
 */
export function markChosen(items: SelectItemModel[], chosen?: SelectItemModel | null): void {
  const isListed = !!chosen && items.includes(chosen);
  for (const item of items) item.Selected = isListed ? item === chosen : !!chosen && item.Value === chosen.Value;
}
