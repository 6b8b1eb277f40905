/*
 * Builds the view model of the recipient form and sends its contents to the dictionary service.
 * Preparing combines the employee part of the form with the list of known employees, then fills
 * the result from the stored person. Saving turns the view model back into a plain entry, and
 * either yields a new `RecipientModel` or fails with the server's error.
 */
import { Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { ElectronicCheckbookModuleOptions } from 'corvane/claims/electronic-checkbook/electronic-checkbook-module.options';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { EmployeeInfoFormService } from 'corvane/employee/employee-info-form.service';
import { EmployeeInfoForElectronicCheckbookModel } from 'corvane/user/models/employee-info-for-electronic-checkbook.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { RecipientFormViewModel } from './recipient-form.view-model';

/** Prepares and saves the form of a person who handles the company's cash. */
@Injectable()
export class RecipientFormManagerService {
  constructor(
    private readonly _dictionary: DictionaryService,
    private readonly _employees: EmployeeInfoFormService,
    private readonly _user: UserCorporateBaseService,
  ) {}

  initialize(person?: RecipientModel, isContributor = false): Observable<RecipientFormViewModel> {
    // `forkJoin` emits only when both sources have completed. A stored person gets an empty list,
    // so the form doesn't offer to fill it from an employee.
    return forkJoin([this._employees.createForm(true), person ? of([]) : this._readKnown()]).pipe(
      map(([employee, known]) => {
        const form = new RecipientFormViewModel(employee, isContributor, known);
        form.fromModel(person);
        return form;
      }),
    );
  }

  /** The company's employees, from whose data the form can be filled. It also works without them. */
  private _readKnown(): Observable<EmployeeInfoForElectronicCheckbookModel[]> {
    const { useEmployeeInfoAutoComplete } = ElectronicCheckbookModuleOptions.instance.electronicCheckbookOptions;
    // The app's option wins whenever it is set, even to false; only null or undefined falls back
    // to the module's option.
    const isOffered = AppOptions.Instance.ElectronicCheckbookOptions?.useEmployeeInfoAutoComplete ?? useEmployeeInfoAutoComplete;
    // A failed request counts as an empty list, as an error here would fail the `forkJoin` and
    // with it the whole form.
    return isOffered ? this._user.getEmployeesForElectronicCheckbook().pipe(catchError(() => of([]))) : of([]);
  }

  /** Yields the entry as the bank has saved it. */
  save(form: RecipientFormViewModel): Observable<RecipientModel> {
    const person = form.toModel();
    return this._dictionary.editRecipientInfo(person).pipe(
      map(({ ErrorModel, IsSuccess, Result }) => {
        // Throwing inside `map` makes a stream error of an unsuccessful result, so the caller
        // handles it in the same place as a failed request.
        if (!IsSuccess) throw ErrorModel;
        // A new person has no id until `Result` brings one. Without a `Result` the old id stays: 7
        // remains 7.
        return new RecipientModel({ ...person, id: Result ?? person.id });
      }),
    );
  }
}
