/*
 * Loads two dictionaries side by side and builds the form's view model from them. `forkJoin` waits
 * until both are complete, so a failure of either one means that no form is made.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { EmployeeInfoFormViewModel } from './view-models/employee-info-form.view-model';

/** Makes the form of an employee, with the countries and the documents that the bank knows. */
@Injectable({ providedIn: 'root' })
export class EmployeeInfoFormService {
  constructor(private readonly _dictionary: DictionaryService) {}

  /**
   * Each subscription makes a new form, so subscribers don't share what is typed.
   */
  createForm(isIdentityOnly = false): Observable<EmployeeInfoFormViewModel> {
    return forkJoin([
      this._dictionary.getDictionary(DictionaryTypes.country),
      this._dictionary.getDictionary(DictionaryTypes.identity_document),
    ]).pipe(map(([countries, documents]) => new EmployeeInfoFormViewModel(countries, documents, isIdentityOnly)));
  }
}
