/*
 * Prepares the form of a card register by loading its contracts, dictionaries and card offices in
 * parallel. When the last of them has arrived, `fillModel` finds the contract, sorts the identity
 * documents by kind and initializes the form that it was given. The result is that same form,
 * emitted once. A failed request ends the whole load with an error, except for the list of
 * regions, which is replaced by an empty one.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { IdentityDocumentType } from 'corvane/employee/enums/identity-document-type.enum';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { HistoryService } from 'corvane/history/history.service';
import { cardOffices } from 'corvane/salary-project/data/card-offices';
import type { SalaryRegisterConfig } from 'corvane/salary-project/register-form/salary-register-form-manager.service';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { SalaryProjectCreateEmployeesFormViewModel } from './salary-project-create-employees-form.view-model';

const { FOREIGN_PASSPORT, FOREIGN_PASSPORT_DICTIONARY_CODE, RUSSIAN_PASSPORT, RUSSIAN_PASSPORT_DICTIONARY_CODE } = IdentityDocumentType;
/**
 * A passport can be marked by either of two codes, so both are accepted when the dictionary is
 * filtered.
 */
const russianPassports: string[] = [RUSSIAN_PASSPORT, RUSSIAN_PASSPORT_DICTIONARY_CODE];
const foreignPassports: string[] = [FOREIGN_PASSPORT, FOREIGN_PASSPORT_DICTIONARY_CODE];

/** Loads the lists for a register for salary cards, and saves it. */
@Injectable()
export class SalaryProjectCreateEmployeesCorporateFormManagerService extends DocumentFormManagerService<SalaryProjectCreateEmployeesFormViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _container: SalaryProjectContainerService,
    private readonly _dictionaries: DictionaryService,
    private readonly _offices: AtmBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends SalaryProjectCreateEmployeesFormViewModel>(form: T, config: SalaryRegisterConfig): Observable<T> {
    // `forkJoin` waits until each source has completed, so the form is never initialized with half
    // of its lists.
    return forkJoin({
      contracts: this._container.init(true),
      countryItems: this._getItems(DictionaryTypes.country),
      documents: this._getItems(DictionaryTypes.identity_document),
      docDopNameItems: this._getItems(DictionaryTypes.right_of_stay),
      cardTypes: this._getItems(DictionaryTypes.salary_card_type),
      // The user can type an address without the list of regions.
      regions: this._getItems(DictionaryTypes.region).pipe(catchError(() => of([]))),
      branches: this._offices
        .getAtm({ officeService: cardOffices, abs: 1 })
        .pipe(map((offices) => offices.map(({ AbsCode, Addr, Objname }) => new SelectItemModel(String(AbsCode), Objname ?? '', Addr)))),
    }).pipe(
      map(({ documents, ...lists }) => {
        // The contract is read from the container and not from the result of `init`, which works
        // because `init` has completed by this point.
        const contract = this._container.Contracts.find(({ Id }) => Id === config.contractId);
        // A new register can't do without its contract. An existing one, with a `docId`, may open
        // without it, and the form then takes the contract id from the register itself. The throw
        // inside `map` reaches the subscriber as an error of the observable.
        if (!contract && !config.docId) throw ErrorModel.create('Договор не найден');
        // Documents that match neither list of passport codes are left out of the form, because
        // `documents` is taken out of `lists` and passed on only through the two filters.
        form.initialize({
          ...lists,
          docNameRuItems: documents.filter(({ Value }) => russianPassports.includes(Value)),
          docNameNonRuItems: documents.filter(({ Value }) => foreignPassports.includes(Value)),
          salaryContractId: contract?.Id,
        });
        return form;
      }),
    );
  }

  /**
   * Turns one dictionary into items for a select control, in the order in which the dictionary
   * lists its entries.
   */
  private _getItems(type: DictionaryTypes): Observable<SelectItemModel[]> {
    return this._dictionaries.getDictionary(type).pipe(map((entries: DictionaryBaseModel[]) => entries.map(toItem)));
  }
}

function toItem({ Code, Name }: DictionaryBaseModel): SelectItemModel {
  // The code becomes the item's value, which is what the passport filters compare. An entry
  // without a name gets an empty label.
  return new SelectItemModel(Code, Name ?? '');
}
