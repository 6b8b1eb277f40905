import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DictionaryModuleOptions } from 'corvane/dictionary/dictionary-module.options';

/** The bank as a payer abroad has to name it. */
export interface BankInternationalDetails {
  interFullName: string;
  interAddress: string;
}

/** What the app asks about banks. */
@Injectable({ providedIn: 'root' })
export class BankService {
  /** The name of the public list that holds the bank's own details. */
  static readonly ownDetails = 'bank_details';

  constructor(
    private readonly _request: AnonymusRequestService,
    private readonly _data: DataService,
  ) {}

  /** Nothing when the bank doesn't tell. */
  getInternationalDetails(): Observable<BankInternationalDetails | null> {
    const { DictionaryBasePath } = DictionaryModuleOptions.Instance.EndPoints;
    return this._data
      .runCached({ type: CacheTypes.Public, key: BankService.ownDetails }, () =>
        this._request
          .getLocked(DictionaryBasePath, { params: { service: BankService.ownDetails } })
          .pipe(map(({ Data }) => Data as BankInternationalDetails)),
      )
      .pipe(catchError(() => of(null)));
  }
}
