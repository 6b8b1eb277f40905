/*
 * Prepares the form of a salary or dismissal register before it is shown. fillModel first waits
 * for the container, then requests the employees and both lists of codes in parallel, and finally
 * hands everything to the form in one initialize call. The form's DocType decides between a
 * payment and a dismissal, and config.docId tells a stored register from a new one. The same form
 * object that came in is emitted.
 */
import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { CreateRegisterTypeDictionary } from 'corvane/salary-project/data/register-kinds';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { SalaryProjectCreateRegisterFormViewModel } from './salary-project-create-register-form.view-model';

export interface SalaryRegisterConfig extends DocumentFormConfig {
  /**
   * Needed for a new register, where fillModel fails if no contract has this id. With a docId it
   * may be missing.
   */
  contractId?: string;
  /** The employees chosen in the list. */
  employeeIds?: string[];
}

/** The `registryType` of a dismissal created in the app. */
const dismissal = '3';

/** Loads the employees and the codes for the form of a register, and saves it. */
@Injectable()
export class SalaryRegisterFormManagerService extends DocumentFormManagerService<SalaryProjectCreateRegisterFormViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _salary: SalaryProjectService,
    private readonly _container: SalaryProjectContainerService,
    private readonly _dictionaries: DictionaryService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends SalaryProjectCreateRegisterFormViewModel>(form: T, config: SalaryRegisterConfig): Observable<T> {
    const isDismissMode = form.DocType === DocumentTypes.salary_reg_dismissal;
    // The container has to be ready first, because its Contracts are searched in the last step.
    return this._container.init(true).pipe(
      switchMap(() => {
        // The list of employees may have changed at the bank.
        this._salary.forgetEmployees();
        // forkJoin emits once, after all three requests have completed. If one of them fails, the
        // whole result fails and the form is not initialized.
        return forkJoin({
          staff: this._salary.getEmployees(),
          paymentTypeCodes: this._salary.getPaymentCodes(),
          revenueTypeCodes: this._dictionaries.getDictionary(DictionaryTypes.salary_income),
        });
      }),
      map(({ staff, ...codes }) => {
        const contract = this._container.Contracts.find(({ Id }) => Id === config.contractId);
        // An error thrown inside map reaches the subscriber as an error of the observable. A
        // stored register passes without a contract, and its salaryContractId is then undefined.
        if (!contract && !config.docId) throw ErrorModel.create('Договор не найден');
        // The chosen employees follow the order of staff, not of employeeIds. With staff A, B, C
        // and ids C, A the form gets A, C; an id without a match is skipped, and missing
        // employeeIds give an empty list.
        form.initialize({
          ...codes,
          // A stored register brings its own employees, so none are added here.
          employees: config.docId ? [] : staff.filter(({ Id }) => config.employeeIds?.includes(Id)),
          staff,
          isDismissMode,
          salaryContractAccept: form.DocType === DocumentTypes.salary_reg_trans_money_order,
          salaryContractId: contract?.Id,
          registryType: isDismissMode ? dismissal : CreateRegisterTypeDictionary.register_employee_direct,
        });
        return form;
      }),
    );
  }
}
