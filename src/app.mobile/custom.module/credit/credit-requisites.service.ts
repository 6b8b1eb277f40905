/*
 * Builds one text from the bank's requisites, the account number and the company's details, then
 * shares or copies it. Both ways start from _read(), which asks for the organization, and both
 * show their failures in a modal.
 */
import { Injectable } from '@angular/core';
import { catchError, map, Observable, switchMap, throwError } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { SharingService } from 'corvane/mobile/file-share/native/sharing.service';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { getBankRequisites, getRequisitesText } from 'corvane/products/core/requisites-text';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';

/** Shares the requisites of a credit or a credit line, together with the company's. */
@Injectable({ providedIn: 'root' })
export class CreditRequisitesService {
  constructor(
    private readonly _user: UserCorporateBaseService,
    private readonly _modals: IModalService,
    private readonly _sharing: SharingService,
    private readonly _clipboard: ClipboardService,
  ) {}

  share({ Model }: { Model: ProductBaseModel }): void {
    // The inner catchError covers only the sharing, whose own error is replaced by a short text. A
    // failure to read the organization skips it and reaches the modal as it is.
    this._read(Model)
      .pipe(switchMap((text) => this._sharing.shareText(text).pipe(catchError(() => throwError(() => 'Не удалось')))))
      .subscribe({ error: (failure) => this._modals.showError(failure) });
  }

  copy({ Model }: { Model: ProductBaseModel }): void {
    // The clipboard gets the Observable itself and not a finished text, so waiting for the
    // organization is left to it.
    this._clipboard.copyWhenKnown(this._read(Model)).catch((failure) => this._modals.showError(failure));
  }

  /** The captions stay Russian, as payers in Russia read them. */
  private _read({ BankingInformation, Number: accountNumber }: ProductBaseModel): Observable<string> {
    // The rows keep this order: the bank, the account, then the company.
    return this._user
      .getOrganization()
      .pipe(
        map(({ FullName, INN, LawAddress }) =>
          getRequisitesText([
            ...getBankRequisites(BankingInformation),
            ['Расчетный счет', accountNumber],
            ['Наименование', FullName],
            ['ИНН', INN],
            ['Юридический адрес компании', LawAddress],
          ]),
        ),
      );
  }
}
