/*
 * Prepares the form for a salary project claim by loading the accounts, the offices and the
 * employee's name side by side, and initializes the form once all three have arrived. Accounts and
 * offices are essential, so an error in either reaches the subscriber and the form stays
 * uninitialized. The name is optional and falls back to an empty string. The remaining services
 * are only passed on to the base class.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { AccountService } from 'corvane/products/accounts/account.service';
import { cardOffices } from 'corvane/salary-project/data/card-offices';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { SalaryProjectCreateFormViewModel } from './salary-project-create-form.view-model';

/** Loads and saves the claim for a salary project. */
@Injectable()
export class SalaryProjectCreateCorporateFormManagerService extends DocumentFormManagerService<SalaryProjectCreateFormViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _accounts: AccountService,
    private readonly _offices: AtmBaseService,
    private readonly _user: UserCorporateBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends SalaryProjectCreateFormViewModel>(form: T): Observable<T> {
    // forkJoin emits once, after every source has completed, with the last value of each. The keys
    // must match SalaryProjectCreateData, because the result goes to the form unchanged.
    return forkJoin({
      accounts: this._accounts.getAccounts().pipe(map((accounts) => accounts.filter((account) => account.canPay()))),
      // All offices that hand out cards, not only those in the company's city, as employees may live anywhere.
      offices: this._offices.getAtm({ officeService: cardOffices, abs: 1 }),
      person: this._user.getEmployee().pipe(
        map(({ FullName }) => FullName),
        // Without the name the user can type it.
        catchError(() => of('')),
      ),
    }).pipe(
      map((data) => {
        // The caller gets back the same form instance it passed in, now filled, so both references
        // stay valid.
        form.initialize(data);
        return form;
      }),
    );
  }
}
