import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { ContragentDto, ContragentModel } from './contragent.model';

/** The company's counterparties. */
@Injectable({ providedIn: 'root' })
export class ContragentService {
  static readonly TOP_CONTRAGENT_LIST_KEY = 'TOP_CONTRAGENT_LIST';

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
  ) {}

  /** Those that the company pays most. A list that can't be read counts as empty. */
  getTopContragentList(): Observable<ContragentModel[]> {
    return this._data
      .runCached({ type: CacheTypes.Personal, key: ContragentService.TOP_CONTRAGENT_LIST_KEY }, () =>
        this._request.getLocked(`${EndPoints.ClientRestPath}contragent/top`).pipe(
          map(({ Data }) => {
            const [list] = Object.values((Data ?? {}) as Record<string, ContragentDto[]>);
            return (list ?? []).map((dto) => new ContragentModel(dto));
          }),
        ),
      )
      .pipe(catchError(() => of([])));
  }
}
