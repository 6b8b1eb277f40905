import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DictionaryModuleOptions } from 'corvane/dictionary/dictionary-module.options';
import { BankInternationalDetails, bankDetailsList } from './bank-details.dto';

/** What the app asks about banks. */
@Injectable({ providedIn: 'root' })
export class BankService {
  constructor(
    private readonly _request: AnonymusRequestService,
    private readonly _data: DataService,
  ) {}

  /** Nothing when the bank doesn't tell. */
  getInternationalDetails(): Observable<BankInternationalDetails | null> {
    const { DictionaryBasePath } = DictionaryModuleOptions.Instance.EndPoints;
    return this._data
      .runCached({ type: CacheTypes.Public, key: bankDetailsList }, () =>
        this._request
          .getLocked(DictionaryBasePath, { params: { service: bankDetailsList } })
          .pipe(map(({ Data }) => Data as BankInternationalDetails)),
      )
      .pipe(catchError(() => of(null)));
  }
}
