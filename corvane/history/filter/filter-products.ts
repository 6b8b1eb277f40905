import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

type ProductItem = SelectProductFormControlItemViewModel;

/** The accounts of a history: one of them, or as many as the user likes. */
export class FilterProducts {
  readonly one = new SelectProductFormControlViewModel('Product', null, [], { required: false, label: 'Счёт' });
  readonly many = new MultiselectProductFormControlViewModel('Products', [], [], { required: false, label: 'Счета' });
  /** Which of the two the user sees. */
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

  /** No day before the first account was opened; nothing when nobody knows when that was. */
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

  /** Saved filters name accounts by their id or by their number. */
  set(products: ProductBaseModel[], saved: string[] = []): void {
    const items = SelectProductFormControlItemViewModel.prepareBaseData(products);
    this.one.ListItems = items;
    this.many.ListItems = items;
    const wanted = items.filter(({ Id, Number }) => saved.includes(String(Id)) || saved.includes(Number ?? ''));
    this.one.setValue(wanted[0] ?? items[0] ?? null, false, false);
    this.many.setValue(wanted.length ? wanted : items, false, false);
  }

  /** An account has been opened or closed meanwhile: the choice stays, and who has chosen all has the new one too. */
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
