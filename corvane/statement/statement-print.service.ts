import { Injectable } from '@angular/core';

import { companySubject, keepForCompany } from 'corvane/core/storage/company-holder';
import type { AccountModel } from 'corvane/products/core/models/account.model';

/** State that the pages of statements share. */
@Injectable({ providedIn: 'root' })
export class StatementPrintService {
  /** The statement covers the account's business cards. */
  readonly isBusinessCardMode$ = companySubject(false);
  readonly isOpenFilterHistoryModal$ = companySubject(false);

  private readonly _current = keepForCompany<{ product?: AccountModel }>(() => ({}));

  /** The account whose statement page is open; that page sets it. */
  get currentProduct(): AccountModel | undefined {
    return this._current.value.product;
  }
  set currentProduct(product: AccountModel | undefined) {
    this._current.value.product = product;
  }
}
