/*
 * Loads the products and the SBP accounts together, and gives the filter of a model the accounts
 * that getConnectedAccounts picks from the two. The model comes from the caller and is returned as
 * the same object, now initialized.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { ProductService } from 'corvane/products/core/product.service';
import { getConnectedAccounts } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';

interface WithAccounts {
  initialize(): void;
  filterModel: { loadProducts(products: SelectProductFormControlItemViewModel[]): void };
}

/** Fills the filter of the transfers with the connected accounts. */
@Injectable()
export class SbpB2bPaymentsFormManagerService {
  constructor(
    private readonly _products: ProductService,
    private readonly _sbp: SbpB2bService,
  ) {}

  initialize<T extends WithAccounts>(model: T): Observable<T> {
    // Both requests run in parallel, and the model is touched only after both have completed. If
    // either fails, the error goes to the caller and the model stays uninitialized.
    return forkJoin([this._products.getList(), this._sbp.getAccountsList()]).pipe(
      map(([{ Accounts }, services]) => {
        const items = SelectProductFormControlItemViewModel.prepareBaseData(getConnectedAccounts(services, Accounts));
        // The form is initialized before the accounts are loaded, as loadProducts in the transfers
        // filter does nothing when its control doesn't exist yet.
        model.initialize();
        model.filterModel.loadProducts(items);
        return model;
      }),
    );
  }
}
