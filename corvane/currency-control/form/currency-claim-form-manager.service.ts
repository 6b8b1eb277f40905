import { Injectable, Optional } from '@angular/core';
import { map, Observable } from 'rxjs';

import { isRuble } from 'corvane/core/models/money';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { CurrencyControlService } from '../currency-control.service';

/** Base for the managers of the forms of currency control; each subclass loads the data of its form. */
@Injectable()
export abstract class CurrencyClaimFormManagerService<
  TForm extends DocumentCreateFormViewModel = DocumentCreateFormViewModel,
> extends DocumentFormManagerService<TForm> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    protected readonly _dictionaries: DictionaryService,
    protected readonly _products: ProductService,
    protected readonly _control: CurrencyControlService,
    protected readonly _user: UserCorporateService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  /** The open accounts of these types; without an argument, the current accounts. */
  protected _getAccounts(types = [AccountTypes.PAYMENT]): Observable<AccountModel[]> {
    const isUsed = ({ Status, Type }: AccountModel) =>
      Status === ProductStatusType.NEW && types.some((type) => String(type) === String(Type));
    return this._products.getAccounts({ catchErrors: false }).pipe(map((accounts) => accounts.filter(isUsed)));
  }
}

/** Fees can only be paid in rubles. */
export function onlyRuble(accounts: AccountModel[]): AccountModel[] {
  return accounts.filter(({ Currency }) => isRuble(Currency));
}
