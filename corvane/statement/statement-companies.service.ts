import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { DataService } from 'corvane/core/storage/data.service';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import type { StatementAccounts } from './account-numbers/history-account-numbers-form.view-model';

/** Whose statements the user may order: those of the active company, and of the companies that they only approve for. */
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

  /** The keys of those companies, joined as one header takes them. */
  getKeys(): Observable<string> {
    return this._user.getAllCompanies().pipe(
      map((companies) => {
        const approved = companies.filter(({ needsApproval }) => needsApproval).map(({ Id }) => Id);
        return filterUnique([this._data.getPersonalKey(), ...approved].filter(Boolean)).join(',');
      }),
    );
  }
}
