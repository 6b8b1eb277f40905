/*
 * Builds the filter form for lists of transfers and copies its values into a SbpTransferFilter.
 * The accounts aren't known when the controls are created, so their field starts empty and
 * loadProducts fills it later. SbpTransfersViewModel wraps the form in the shape that the forms
 * manager expects: initialize first, then loadProducts on its filterModel.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import type { SbpTransferFilter } from 'corvane/sbp-b2b/data/sbp-filters';

/**
 * Both the value of the first item and the preset of the field, so a filter that the user hasn't
 * touched carries 'all' as its status and not undefined.
 */
const all = 'all';
/**
 * `new` is a reserved word and can't name a constant, hence `draft`.
 */
const { decline, end, in_progress, new: draft } = DocumentStatuses;
const statuses = [
  new SelectItemModel(all, 'Все'),
  new SelectItemModel(draft, 'Новый'),
  new SelectItemModel(in_progress, 'В обработке'),
  new SelectItemModel(end, 'Исполнен'),
  new SelectItemModel(decline, 'Отклонен банком'),
];

/** The filter of the transfers. */
export class SbpTransfersFilterViewModel extends FormBaseViewModel<
  SbpTransferFilter,
  'Date' | 'Status' | 'AmountFrom' | 'AmountTo' | 'Products'
> {
  constructor() {
    super(() => ({}));
  }

  override getControls(): FormControlViewModel[] {
    // Shared by both amount fields, which add only their labels. Neither field is checked against
    // the other here.
    const amount = { required: false, showFastButton: false };
    return [
      new DateFormControlViewModel('Date', undefined, { required: false, label: 'День', maxDate: getBankNow }),
      new SelectFormControlViewModel('Status', all, statuses, { required: false, label: 'Статус' }),
      new AmountFormControlViewModel('AmountFrom', null, { ...amount, label: 'Сумма от' }),
      new AmountFormControlViewModel('AmountTo', null, { ...amount, label: 'Сумма до' }),
      new MultiselectProductFormControlViewModel('Products', [], [], { required: false, label: 'Счета', placeholder: 'Все счета' }),
    ];
  }

  loadProducts(products: SelectProductFormControlItemViewModel[]): void {
    // Without the control this does nothing and reports nothing, so call it after initialize. It
    // replaces the items to choose from, not the chosen ones.
    this.getControl<MultiselectProductFormControlViewModel>('Products')?.setItems(products);
  }

  /**
   * Writes into the filter object it is given. Each of the five fields is assigned every time, so
   * a field that the user has emptied also overwrites its former value.
   */
  override updateModel(filter: SbpTransferFilter): void {
    filter.date = this.getFormValue('Date');
    filter.status = this.getFormValue('Status');
    filter.amountFrom = this.getFormValue('AmountFrom');
    filter.amountTo = this.getFormValue('AmountTo');
    filter.product = this.getFormValue('Products');
  }
}

/** Holds the filter of a list; created once the accounts are known. */
export class SbpTransfersViewModel {
  /**
   * Made together with the view model and never replaced, so a reference to it stays valid after
   * initialize.
   */
  readonly filterModel = new SbpTransfersFilterViewModel();

  initialize(): void {
    this.filterModel.initialize();
  }
}
