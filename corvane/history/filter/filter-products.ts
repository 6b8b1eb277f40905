import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

type ProductItem = SelectProductFormControlItemViewModel;

/** The choice of accounts in a history's filter: either a single one or several. */
export class FilterProducts {
  readonly one = new SelectProductFormControlViewModel('Product', null, [], { required: false, label: 'Счёт' });
  readonly many = new MultiselectProductFormControlViewModel('Products', [], [], { required: false, label: 'Счета' });
  /** Shows the field for a single account instead of the one for several. */
  isOne = false;

  get controls(): FormControlViewModel[] {
    return [this.one, this.many];
  }

  get all(): ProductBaseModel[] {
    return this.many.ListItems.map(toProduct);
  }

  get chosen(): ProductBaseModel[] {
    return this._chosenItems.map(toProduct);
  }

  /** The day on which the first of the accounts was opened; `undefined` if that isn't known. */
  get firstDay(): Date | undefined {
    const opened = (items: ProductItem[]) => items.flatMap(({ OpenDate }) => OpenDate ?? []);
    const dates = opened(this._chosenItems);
    const known = dates.length ? dates : opened(this.many.ListItems);
    return known.length ? new Date(Math.min(...known.map(Number))) : undefined;
  }

  private get _chosenItems(): ProductItem[] {
    const chosen = (this.isOne ? this.one : this.many).CurrentValue as ProductItem | ProductItem[] | null;
    return [chosen ?? []].flat();
  }

  /** `saved` holds the ids or the numbers of the accounts in a saved filter. */
  set(products: ProductBaseModel[], saved: string[] = []): void {
    const items = SelectProductFormControlItemViewModel.prepareBaseData(products);
    this.one.ListItems = items;
    this.many.ListItems = items;
    const wanted = items.filter(({ Id, Number }) => saved.includes(String(Id)) || saved.includes(Number ?? ''));
    this.one.setValue(wanted[0] ?? items[0] ?? null, false, false);
    this.many.setValue(wanted.length ? wanted : items, false, false);
  }

  /** For when an account was opened or closed meanwhile: the choice stays, and if all accounts were chosen, the new one is, too. */
  update(products: ProductBaseModel[]): void {
    const known = this.many.ListItems.map(({ Id }) => String(Id));
    if (known.length === products.length && products.every(({ Id }) => known.includes(String(Id)))) return;
    const one = this.one.CurrentValue as ProductItem | null;
    const chosen = (this.many.CurrentValue ?? []) as ProductItem[];
    const isAll = chosen.length === known.length;
    this.set(products, isAll ? [] : chosen.map(({ Id }) => String(Id)));
    const same = this.one.ListItems.find(({ Id }) => Id === one?.Id);
    if (same) this.one.setValue(same, false, false);
  }

  reset(): void {
    this.one.setValue(this.one.ListItems[0] ?? null, false, false);
    this.many.setValue(this.many.ListItems, false, false);
  }

  show(isOne: boolean): void {
    if (isOne === this.isOne) return;
    this.isOne = isOne;
    this.reset();
  }
}

function toProduct({ ProductModel }: ProductItem): ProductBaseModel {
  return ProductModel as ProductBaseModel;
}
