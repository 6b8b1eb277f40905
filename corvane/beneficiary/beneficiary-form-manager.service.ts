/*
 * Joins the country dictionary, the form and the service that stores payees: initialize builds a
 * form once the countries are there, and save sends what the form holds. No form is kept here, so
 * the caller owns it between the two calls.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { BeneficiaryFormViewModel } from './beneficiary-form.view-model';
import { BeneficiaryService } from './beneficiary.service';

/** Prepares the form of a beneficiary and saves what has been entered. */
@Injectable({ providedIn: 'root' })
export class BeneficiaryFormManagerService {
  constructor(
    private readonly _dictionaries: DictionaryService,
    private readonly _beneficiaries: BeneficiaryService,
  ) {}

  initialize(): Observable<BeneficiaryFormViewModel> {
    // The list is sorted by Russian collation before the form gets it, with a missing name counted
    // as an empty one.
    return this._dictionaries.getDictionary(DictionaryTypes.country).pipe(
      map((countries) => countries.map(({ Code, Name }) => new SelectItemModel(Code, Name ?? ''))),
      map((items) => new BeneficiaryFormViewModel(items.sort((one, other) => one.Name.localeCompare(other.Name, 'ru')))),
    );
  }

  /** Yields the id; fails with the bank's reason. */
  save(model: BeneficiaryFormViewModel): Observable<string> {
    return this._beneficiaries.create(model.toDto()).pipe(
      map(({ IsSuccess, ErrorModel: error, Result }) => {
        // create reports a refusal as an ordinary value; throwing inside map turns it into an
        // error for subscribers.
        if (!IsSuccess) throw error;
        return Result ?? '';
      }),
    );
  }
}
