import { Injectable } from '@angular/core';
import { map, Observable, switchMap } from 'rxjs';

import { DocumentId } from 'corvane/document/core/document-identity';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { AccountService } from './account.service';

/** Reads the restrictions of accounts for the pages that explain why money is held. */
@Injectable({ providedIn: 'root' })
export class AccountLimitsService {
  /** This application has the pages about restrictions, so other screens may link to them. */
  readonly showAccountLimits = true;

  constructor(
    private readonly _accounts: AccountService,
    private readonly _products: ProductService,
  ) {}

  getLimits(account: AccountModel): Observable<AccountStayModel[]> {
    return this._products.getAccountStays(account.Number);
  }

  /** Undefined when the restriction has been lifted meanwhile. */
  getLimit(accountId: string, limitId: DocumentId): Observable<AccountStayModel | undefined> {
    return this._accounts.getAccount(accountId).pipe(
      switchMap((account) => this.getLimits(account)),
      map((limits) => limits.find(({ Id }) => String(Id) === String(limitId))),
    );
  }
}
