import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';

/** The company's accounts. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  constructor(private readonly _productService: ProductService) {}

  /** Fails when they can't be read: "none" is an answer of the bank. */
  getAccounts(): Observable<AccountModel[]> {
    return this._productService.getAccounts({ catchErrors: false });
  }

  /** Yields when they may be others, also after a switch of the company. */
  onAccountsChange(): Observable<unknown> {
    return this._productService.onProductChange();
  }
}
