/*
 * Prepares the payroll form with the data it needs before the user can fill it in. `fillModel`
 * gathers accounts, the user, the organization and two dictionaries, and hands them to the form in
 * one go. `getStaff` separately supplies the employees to choose from.
 */
import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { AccountService } from 'corvane/products/accounts/account.service';
import { SalaryProjectEmployeeModel } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { SalaryProjectCreatePayrollFormViewModel } from './salary-project-create-payroll-form.view-model';

/** Loads and saves the form of a payroll. */
@Injectable()
export class SalaryPayrollFormManagerService extends DocumentFormManagerService<SalaryProjectCreatePayrollFormViewModel> {
  /**
   * The first four services go straight to the base class; the private ones serve the loading
   * here. The signing manager is null where the application provides none.
   */
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _salary: SalaryProjectService,
    private readonly _accounts: AccountService,
    private readonly _user: UserCorporateBaseService,
    private readonly _dictionaries: DictionaryService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends SalaryProjectCreatePayrollFormViewModel>(form: T): Observable<T> {
    // The five requests run side by side, and `forkJoin` emits once, after all have completed. If
    // one fails, the whole result fails and the form stays uninitialized, so there is no
    // half-filled form.
    return forkJoin({
      accounts: this._accounts.getAccounts(),
      employee: this._user.getEmployee(),
      organization: this._user.getOrganization(),
      revenueTypeCodes: this._dictionaries.getDictionary(DictionaryTypes.salary_income),
      codes2Ndfl: this._dictionaries.getDictionary(DictionaryTypes.ndfl_income),
    }).pipe(
      map(({ accounts, codes2Ndfl, employee, organization, revenueTypeCodes }) => {
        form.initialize(accounts, employee.FullName, revenueTypeCodes, codes2Ndfl);
        // Called for its effect on the form; the returned value, if any, isn't used.
        form.isThirdPartyPaymentEnabled(organization);
        // The same form object that was passed in, now filled.
        return form;
      }),
    );
  }

  /** The employees whom the user can choose instead of typing names and accounts. */
  getStaff(): Observable<SalaryProjectEmployeeModel[]> {
    // Dismissed employees are left out here even when the options keep them in the other lists.
    return this._salary.getEmployeesList().pipe(map((staff) => staff.filter(({ IsFired }) => !IsFired)));
  }
}
