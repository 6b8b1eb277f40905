/*
 * Offers the account picker for a regular statement and locks it when an existing statement is
 * being changed. The mode is set once per initialization and read by each control created
 * afterwards.
 */
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import type { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { CompanyAccountsFormViewModel } from './company-accounts-form.view-model';

/** The account of a regular statement. It can't be changed later. */
export class HistoryRegularStatementProductsFormViewModel extends CompanyAccountsFormViewModel {
  private _isChange = false;

  override initialize(initialProducts: ProductListItemViewModel[] = [], notVisiredGroupsCount = 0, isChange = false): void {
    // Must come before the base class initializes, so that a control created from there on already
    // sees the right mode.
    this._isChange = isChange;
    super.initialize(initialProducts, notVisiredGroupsCount);
  }

  protected override createControl(name: string): SelectProductFormControlViewModel {
    // A locked picker also loses its placeholder, as an invitation to choose would mislead when
    // nothing can be chosen.
    const isLocked = this._isChange;
    return new SelectProductFormControlViewModel(name, null, [], {
      label: 'Счет',
      required: false,
      requiredRight: true,
      readonly: isLocked,
      placeholder: isLocked ? '' : 'Выберите счет',
    });
  }
}
