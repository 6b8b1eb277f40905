import { Injectable } from '@angular/core';

import { companySubject, keepForCompany } from 'corvane/core/storage/company-holder';
import type { AccountModel } from 'corvane/products/core/models/account.model';

/** What the pages of statements know of one another. */
@Injectable({ providedIn: 'root' })
export class StatementPrintService {
  /** The statement is of the account's business cards. */
  readonly isBusinessCardMode$ = companySubject(false);
  readonly isOpenFilterHistoryModal$ = companySubject(false);

  private readonly _current = keepForCompany<{ product?: AccountModel }>(() => ({}));

  /** The account whose statement page is open; its own page sets it. */
  get currentProduct(): AccountModel | undefined {
    return this._current.value.product;
  }
  set currentProduct(product: AccountModel | undefined) {
    this._current.value.product = product;
  }
}
