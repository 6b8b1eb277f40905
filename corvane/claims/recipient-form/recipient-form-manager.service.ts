import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { RecipientFormViewModel } from './recipient-form.view-model';

/** Prepares the form of a person who deals with the company's cash, and keeps what it says. */
@Injectable()
export class RecipientFormManagerService {
  constructor(private readonly _dictionary: DictionaryService) {}

  initialize(person?: RecipientModel, isContributor = false): Observable<RecipientFormViewModel> {
    return forkJoin([
      this._dictionary.getDictionary(DictionaryTypes.country),
      this._dictionary.getDictionary(DictionaryTypes.identity_document),
    ]).pipe(
      map(([countries, documents]) => {
        const form = new RecipientFormViewModel(countries, documents, isContributor);
        form.fromModel(person);
        return form;
      }),
    );
  }

  /** Yields the id of the entry. */
  save(form: RecipientFormViewModel): Observable<number | string | undefined> {
    return this._dictionary.editRecipientInfo(form.toModel()).pipe(
      map(({ ErrorModel, IsSuccess, Result }) => {
        if (!IsSuccess) throw ErrorModel;
        return Result;
      }),
    );
  }
}
