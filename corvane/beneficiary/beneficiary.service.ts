/*
 * Reads, finds and creates the company's foreign payees. The list is read through the cache under
 * listKey, and getDocumentById searches that same list instead of asking for a single record. A
 * successful create drops the cached list and raises isBeneficiaryChange$, so that subscribers
 * know to read again.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject, map, Observable, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { BeneficiaryDto, BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { BeneficiaryModuleOptions } from './beneficiary-module.options';

/** The fields of currency payments search the same list. */
const listKey = { type: CacheTypes.Personal, key: DictionaryService.BENEFICIARY };

/** The foreign payees of the company. */
@Injectable({ providedIn: 'root' })
export class BeneficiaryService {
  /** True after a change, until the list has been read again. */
  readonly isBeneficiaryChange$ = new BehaviorSubject(false);

  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
  ) {}

  private get _endPoints() {
    return BeneficiaryModuleOptions.Instance.EndPoints;
  }

  getBeneficiaryList(): Observable<BeneficiaryModel[]> {
    return this._data.runCached(listKey, () =>
      this._request.getLocked(this._endPoints.GetList).pipe(
        map((response) => readAnswer<{ beneficiaryDicElement?: BeneficiaryDto | BeneficiaryDto[] } | null>(response)),
        map((answer) => BeneficiaryModel.prepareData(assertArray<BeneficiaryDto>(answer?.beneficiaryDicElement))),
      ),
    );
  }

  getDocumentById(id: string | number): Observable<BeneficiaryModel> {
    return this.getBeneficiaryList().pipe(
      map((list) => {
        // Ids are compared as strings, so the number 12 finds '12' in the list.
        const found = list.find(({ Id }) => String(Id) === String(id));
        if (!found) throw ErrorModel.create('Бенефициар не найден');
        return found;
      }),
    );
  }

  /** The result is the id of the new beneficiary. */
  create(record: BeneficiaryDto): Observable<OperationFunctionResultModel<string>> {
    // Taken before the request goes out: another company may be chosen by the time the answer
    // arrives, and the reset belongs to the one the payee was created for.
    const company = this._data.getPersonalKey();
    // A numeric id 17 is returned as '17', missing data as an empty string. A refusal comes back
    // as a value with IsSuccess false and leaves the cache and the flag alone.
    return this._writes
      .save(record, (headers) => this._request.post(this._endPoints.Create, record, { headers }))
      .pipe(
        map((response) =>
          OperationFunctionResultModel.handleResponseWithMap(response, (data: { id?: string | number }) => String(data?.id ?? '')),
        ),
        tap(({ IsSuccess }) => IsSuccess && this._data.actFor(company, () => this.setBeneficiaryListChange())),
      );
  }

  /**
   * Lowering the flag is left to callers: no method here does it after a reading.
   */
  setBeneficiaryChange(flag: boolean): void {
    this.isBeneficiaryChange$.next(flag);
  }

  setBeneficiaryListChange(): void {
    // The cache is emptied first: the subject notifies its subscribers at once, and one that reads
    // the list right away would otherwise get the old one.
    this._data.resetCache(listKey);
    this.setBeneficiaryChange(true);
  }
}
