import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { AtmDto, AtmQueryParams } from './atm.dto';
import { AtmModel } from './atm.model';
import { AtmModuleOptions } from './options/atm-module.options';

/** A filter of the directory; an empty one finds all offices, ATMs and terminals. */
export interface AtmQuery {
  /** The office code of an account, to find the offices that serve it. */
  absCode?: string;
  /** The department that keeps the accounts of a business centre's clients. */
  operDepCode?: string;
  city?: string;
  /** Names of services that the office has to offer, joined by a comma. */
  officeService?: string;
  /** Only places that the bank's core system knows. */
  abs?: 1;
}

/** The directory of the bank's offices, ATMs and terminals; also the token under which a feature may bind another. */
@Injectable({ providedIn: 'root' })
export class AtmBaseService {
  constructor(
    protected readonly _anonymous: AnonymusRequestService,
    protected readonly _data: DataService,
  ) {}

  /** Keeps the answer to each query. */
  getAtm(query: AtmQuery = {}): Observable<AtmModel[]> {
    const { absCode = '', officeService = '', abs = '', city = '', operDepCode = '' } = query;
    const key = ['atms', absCode, officeService, abs, city, operDepCode].join('_');
    return this._data.runCached({ type: CacheTypes.Public, key }, () => this.getAtmWithoutCache(query));
  }

  getAtmWithoutCache({ absCode, officeService, abs, city, operDepCode }: AtmQuery = {}): Observable<AtmModel[]> {
    const params: AtmQueryParams = { abs_code: absCode, office_service: officeService, abs, city, oper_dep_code: operDepCode };
    return this._anonymous
      .getLocked(AtmModuleOptions.Instance.EndPoints.GetAtm, { params })
      .pipe(map((answer) => assertArray(readAnswer<AtmDto | AtmDto[] | null>(answer)).map(AtmModel.fromDto)));
  }
}
