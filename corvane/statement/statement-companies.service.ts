/*
 * Supplies what a statement order needs to know about companies: the accounts to choose from,
 * split by whether they are visired, and the ids to send along. The accounts come from the product
 * list, the ids from the user's companies plus the stored personal key. Neither result is kept
 * here.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { DataService } from 'corvane/core/storage/data.service';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import type { StatementAccounts } from './account-numbers/history-account-numbers-form.view-model';

/** The companies whose statements the user may order: the active one, and those whose documents they only approve. */
@Injectable({ providedIn: 'root' })
export class StatementCompaniesService {
  constructor(
    private readonly _products: ProductService,
    private readonly _user: UserCorporateService,
    private readonly _data: DataService,
  ) {}

  getAccounts(): Observable<StatementAccounts> {
    return this._products.getList().pipe(
      map(({ Accounts, VisiredAccounts }) => ({
        notVisired: Accounts.map((account) => new ProductListItemViewModel(account)),
        visired: VisiredAccounts.map((account) => new ProductListItemViewModel(account)),
      })),
    );
  }

  /** The ids of those companies, joined for a request's header. */
  getKeys(): Observable<string> {
    return this._user.getAllCompanies().pipe(
      map((companies) => {
        const approved = companies.filter(({ needsApproval }) => needsApproval).map(({ Id }) => Id);
        // Dropping falsy values keeps empty parts out of the joined text: key A with approved
        // company B gives "A,B", and without a key the result is "B". The key is read when the
        // companies arrive, not when getKeys is called.
        return filterUnique([this._data.getPersonalKey(), ...approved].filter(Boolean)).join(',');
      }),
    );
  }
}
