import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';

/** The company's accounts. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  constructor(private readonly _productService: ProductService) {}

  getAccounts(): Observable<AccountModel[]> {
    return this._productService.getAccounts();
  }
}
