import { debounceTime, ReplaySubject, Subject, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { assertArray, groupBy } from 'corvane/core/utils/array.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import type { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { HistoryAccountNumbersProductsModel } from './history-account-numbers-products.model';

type Item = SelectProductFormControlItemViewModel;

const quietTime = 100;

/**
 * Chooses accounts of one of several companies. Each company has a field; the user's own companies come first, then those whose
 * documents they only approve. A choice in one field empties the others.
 */
export abstract class CompanyAccountsFormViewModel extends FormBaseViewModel<HistoryAccountNumbersProductsModel> {
  /** Chooses these items in their company's field; an empty list empties all fields. */
  readonly changeProducts$ = new Subject<Item[]>();
  /** Emits whether the chosen accounts belong to one of the user's own companies. */
  readonly isNotVisiredProductsSelected$ = new ReplaySubject<boolean>(1);
  isHaveNotVisiredGroups = false;
  isHaveVisiredGroups = false;
  notVisiredGroupsCount = 0;

  protected _groups: ProductListItemViewModel[][] = [];

  constructor() {
    super(() => new HistoryAccountNumbersProductsModel());
  }

  protected abstract createControl(name: string): SelectProductFormControlViewModel;

  override initialize(initialProducts: ProductListItemViewModel[] = [], notVisiredGroupsCount = 0): void {
    this.notVisiredGroupsCount = notVisiredGroupsCount;
    this._groups = this.getGroups(initialProducts);
    super.initialize();
    this.changeProducts$.pipe(debounceTime(quietTime), takeUntil(this.takeUntil$)).subscribe((items) => this._choose(items));
    this.formValueChanges()
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(([name]) => this._leaveOnly(name));
    this._tellCompany();
  }

  override getControls(): FormControlViewModel[] {
    return this._groups.map((_, index) => this.createControl(this.getProductControlName(index)));
  }

  override updateModel(model: HistoryAccountNumbersProductsModel): void {
    model.selectedProducts = this._chosen.map(chosenItems)[0] ?? [];
  }

  /** The products of each company, in the order in which the companies first appear. */
  getGroups(initialProducts: ProductListItemViewModel[]): ProductListItemViewModel[][] {
    return groupBy(initialProducts, ({ ClientId }) => ClientId).map(({ Values }) => Values);
  }

  getProductControlName(index: number): string {
    return `Products_${index}`;
  }

  getIsNotVisiredProductsSelected(): boolean {
    const [chosen] = this._chosen;
    return Boolean(chosen) && this._pickers.indexOf(chosen) < this.notVisiredGroupsCount;
  }

  /** Leaves only these accounts in the fields, and clears the choice. */
  updateControlsListItems(filteredProducts: ProductListItemViewModel[]): void {
    const offered = new Set(filteredProducts);
    this._pickers.forEach((picker, index) => {
      const models = this._groups[index].filter((product) => offered.has(product)).map(({ Model }) => Model);
      picker.setValue(null, false, false);
      picker.setItems(SelectProductFormControlItemViewModel.prepareBaseData(models));
    });
    const hasAny = (min: number, max?: number) => this._pickers.some((_, index) => this.filterGroupsWithItems(index, min, max));
    this.isHaveNotVisiredGroups = hasAny(0, this.notVisiredGroupsCount);
    this.isHaveVisiredGroups = hasAny(this.notVisiredGroupsCount);
  }

  /** Whether the field is in that part of the list and has accounts to offer. */
  filterGroupsWithItems(index: number, minIndex: number, maxIndex = Infinity): boolean {
    return index >= minIndex && index < maxIndex && this._pickers[index].ListItems.length > 0;
  }

  private get _pickers(): SelectProductFormControlViewModel[] {
    return this.Controls as SelectProductFormControlViewModel[];
  }

  private get _chosen(): SelectProductFormControlViewModel[] {
    return this._pickers.filter((picker) => chosenItems(picker).length);
  }

  private _choose(items: Item[]): void {
    const ids = new Set(items.map(({ Id }) => Id));
    if (!ids.size) {
      this._chosen.forEach((picker) => picker.setValue(null, true, false));
      return;
    }
    const own = this._pickers.find(({ ListItems }) => ListItems.some(({ Id }) => ids.has(Id)));
    const chosen = own?.ListItems.filter(({ Id }) => ids.has(Id)) ?? [];
    own?.setValue(own.Multi ? chosen : chosen[0], true, false);
  }

  private _leaveOnly(name: string): void {
    const changed = this.getControl<SelectProductFormControlViewModel>(name);
    if (changed && chosenItems(changed).length)
      this._chosen.filter((other) => other !== changed).forEach((other) => other.setValue(null, true, false));
    this._tellCompany();
  }

  private _tellCompany(): void {
    this.isNotVisiredProductsSelected$.next(this.getIsNotVisiredProductsSelected());
  }
}

/** A field holds a single item or a list. */
function chosenItems({ CurrentValue }: FormControlViewModel): Item[] {
  return assertArray<Item>(CurrentValue);
}
