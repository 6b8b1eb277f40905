/*
 * Extends a list item with picture fields and a replaceable test that tells whether a query stands
 * for the item.
 */
import { FormValue } from './form-value';
import { SelectItemModel } from './select-item.model';

export type ItemPredicate = (item: SelectCustomItemModel, query: FormValue) => boolean;

/** An item with a picture. Its predicate decides which values stand for it. */
export class SelectCustomItemModel extends SelectItemModel {
  /**
   * Without a predicate of its own the match is strict: an item with the value 5 doesn't accept
   * '5'.
   */
  constructor(
    value: FormValue,
    text: string,
    description?: string,
    public Image?: string,
    public ImageSrc?: string,
    public ImageCss?: string,
    private readonly _predicate: ItemPredicate = (item, query) => item.Value === query,
  ) {
    super(value, text, description);
  }

  FindPredicate(query: FormValue): boolean {
    return this._predicate(this, query);
  }
}
