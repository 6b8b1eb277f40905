import { Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { ElectronicCheckbookModuleOptions } from 'corvane/claims/electronic-checkbook/electronic-checkbook-module.options';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { EmployeeInfoFormService } from 'corvane/employee/employee-info-form.service';
import { EmployeeInfoForElectronicCheckbookModel } from 'corvane/user/models/employee-info-for-electronic-checkbook.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { RecipientFormViewModel } from './recipient-form.view-model';

/** Prepares the form of a person who deals with the company's cash, and keeps what it says. */
@Injectable()
export class RecipientFormManagerService {
  constructor(
    private readonly _dictionary: DictionaryService,
    private readonly _employees: EmployeeInfoFormService,
    private readonly _user: UserCorporateBaseService,
  ) {}

  initialize(person?: RecipientModel, isContributor = false): Observable<RecipientFormViewModel> {
    return forkJoin([this._employees.createForm(true), person ? of([]) : this._readKnown()]).pipe(
      map(([employee, known]) => {
        const form = new RecipientFormViewModel(employee, isContributor, known);
        form.fromModel(person);
        return form;
      }),
    );
  }

  /** The company's employees, of whom nothing has to be typed. The form is whole without them. */
  private _readKnown(): Observable<EmployeeInfoForElectronicCheckbookModel[]> {
    const { useEmployeeInfoAutoComplete } = ElectronicCheckbookModuleOptions.instance.electronicCheckbookOptions;
    return useEmployeeInfoAutoComplete ? this._user.getEmployeesForElectronicCheckbook().pipe(catchError(() => of([]))) : of([]);
  }

  /** Yields the entry as the bank has it now. */
  save(form: RecipientFormViewModel): Observable<RecipientModel> {
    const person = form.toModel();
    return this._dictionary.editRecipientInfo(person).pipe(
      map(({ ErrorModel, IsSuccess, Result }) => {
        if (!IsSuccess) throw ErrorModel;
        return new RecipientModel({ ...person, id: Result ?? person.id });
      }),
    );
  }
}
