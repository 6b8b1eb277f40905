import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';

/** The accounts that have been chosen of one company. */
export class HistoryAccountNumbersProductsModel {
  selectedProducts: SelectProductFormControlItemViewModel[] = [];
}
