import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';

/** The chosen accounts, which belong to one company. */
export class HistoryAccountNumbersProductsModel {
  selectedProducts: SelectProductFormControlItemViewModel[] = [];
}
