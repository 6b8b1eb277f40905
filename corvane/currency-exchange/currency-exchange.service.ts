/*
 * Turns the bank's raw answers about currency exchange into models. Most methods go through `_ask`
 * or `_askRate`, which look up the address at the moment of the call and give null without a
 * request if it is empty. What a failure becomes differs by method: null, false, an empty model,
 * the error as a value, or a failed stream, so a caller has to know which one it gets. Form
 * settings pass through the cache, and the last agreement read is shared through a subject.
 */
import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { companySubject } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocSettingDto } from 'corvane/document/models/doc-settings';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { CompanyModel } from 'corvane/user/models/company.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CurrencyExchangeModuleOptions } from './currency-exchange-module.options';
import { CurrencyExchangePath } from './currency-exchange.end-points';
import { GeneralAgreementDto, GeneralAgreementModel } from './agreements/general-agreement.model';
import { GeneralAgreementRequestDto, GeneralAgreementRequestModel } from './agreements/general-agreement-request.model';
import { CommissionDto, CommissionEchangeModel, CommissionRequest } from './quote/commission';
import { CurrencyRatePrimeCorporateModel, FirmRateDto, FirmRateRequest } from './quote/firm-rate';
import { CurrencyPairDto, CurrencyPairRateModel } from './rates/currency-pair-rate.model';
import { CurrencyPairRatePrimeDto, CurrencyPairRatePrimeModel } from './rates/currency-pair-rate-prime.model';
import { CurrencyDealDateDto, CurrencyDealDateModel, DealDateRequest } from './orders/deal-date';
import { CurrencyRateFromPolicyDto, CurrencyRateFromPolicyModel } from './orders/policy-rate';
import { PreferredRateRequest } from './orders/preferred-rate';

/**
 * The named fields are those that `getCurrTime` insists on. Further fields are allowed and sent
 * along unchecked, as the whole object is posted.
 */
export interface CurrencyTimeRequest {
  currBuy: string;
  currSell: string;
  filial: string;
  dealType: string;
  [field: string]: unknown;
}

/** Reads the bank's rates and commissions for exchange orders. A request for rates, dates or commissions is skipped when its address is empty. */
@Injectable({ providedIn: 'root' })
export class CurrencyExchangeService {
  /** The company's general agreement, as last read. */
  readonly generalAgreement$ = companySubject<GeneralAgreementModel | null>(null);

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    _user: UserCorporateBaseService,
    private readonly _documents: DocumentService,
  ) {}

  /** Fails when the bank doesn't answer. The failure isn't cached, so the next call asks again. */
  getSettings(): Observable<DocSettingDto[]> {
    return this._readSettings('getSettings');
  }

  getBuySettings(): Observable<DocSettingDto[]> {
    return this._readSettings('getBuySettings');
  }

  /**
   * A failure reaches the caller, unlike in `getDealDate`, so the reason can be shown to the user
   * who typed the policy number.
   */
  getRateFromPolicy(policyNumber: string): Observable<CurrencyRateFromPolicyModel | null> {
    return this._ask('getRateFromPolicy', (url) =>
      this._request
        .get(url, { params: { policyNumber } })
        .pipe(map((answer) => new CurrencyRateFromPolicyModel(readAnswer<CurrencyRateFromPolicyDto>(answer), policyNumber))),
    );
  }

  /**
   * Null has two causes that the caller can't tell apart: the request failed, or its address is
   * empty.
   */
  getDealDate(params: DealDateRequest): Observable<CurrencyDealDateModel | null> {
    return this._ask('getDealDate', (url) =>
      this._request.post(url, params).pipe(
        map((answer) => new CurrencyDealDateModel(readAnswer<CurrencyDealDateDto>(answer))),
        catchError(() => of(null)),
      ),
    );
  }

  /** Whether the bank accepts the wished rate; null when the request failed. */
  checkPreferredRate(params: PreferredRateRequest): Observable<boolean | null> {
    // The content of the answer is dropped: any answer that `readAnswer` accepts means yes. Null
    // is also the result when the address is empty.
    return this._ask('checkPreferredRate', (url) =>
      this._request.get(url, { params: { ...params } }).pipe(
        map((answer) => readAnswer(answer)),
        map(() => true),
        catchError((failure) => {
          // A refusal arrives as a failure, so it has to be told from a breakdown. An error code,
          // or a status from 400 to 499, means the rate was refused: 422 gives false. A status of
          // 503 without a code, or no status at all, gives null, and the rate stays undecided.
          const { ErrorCode, StatusCode = 0 } = ErrorModel.safeCast(failure);
          return of(ErrorCode !== undefined || (StatusCode >= 400 && StatusCode < 500) ? false : null);
        }),
      ),
    );
  }

  /**
   * An empty answer becomes '' so that it differs from null, which means that the address is
   * switched off. A failure gives false.
   */
  getCourseOnlineTab(): Observable<unknown> {
    return this._ask('getCourseOnlineTab', (url) =>
      this._request.get(url).pipe(
        map((answer) => readAnswer(answer) ?? ''),
        catchError(() => of(false)),
      ),
    );
  }

  getCurrPair(): Observable<CurrencyPairRateModel[] | null> {
    return this._askRate('getCurrPair', (url) =>
      this._request
        .get(url)
        .pipe(
          map((answer) =>
            CurrencyPairRateModel.prepareData(readAnswer<{ currencyPairList?: CurrencyPairDto[] } | null>(answer)?.currencyPairList),
          ),
        ),
    );
  }

  /** Null when the bank has no firm rates at the moment. */
  getCurrPairPrime(): Observable<CurrencyPairRatePrimeModel | null> {
    // The flag is compared with the string 'false', so a boolean `false` doesn't hide a filled
    // list. A failed request isn't turned into null but passed on, which lets the caller tell a
    // bank without rates from a bank that didn't answer.
    return this._askRate('getCurrPairPrime', (url) =>
      this._request.get(url).pipe(
        map((answer) => readAnswer<CurrencyPairRatePrimeDto | null>(answer)),
        map((data) =>
          data?.success !== 'false' && assertArray(data?.exchangeRateList).length && data ? new CurrencyPairRatePrimeModel(data) : null,
        ),
      ),
    );
  }

  /** For a widget, which shows an error in place of the rates: a failure is returned as the value. */
  getCurrPairPrimeWidget(): Observable<CurrencyPairRatePrimeModel | ErrorModel | null> {
    // Neither `success` nor the length of the list is checked here, unlike in `getCurrPairPrime`,
    // so the model may contain no rates. Null stands for an empty answer or a request that is
    // switched off.
    return this._askRate('getCurrPairPrimeWidget', (url) =>
      this._request.get(url).pipe(
        map((answer) => readAnswer<CurrencyPairRatePrimeDto | null>(answer)),
        map((data) => (data ? new CurrencyPairRatePrimeModel(data) : null)),
        catchError((failure) => of(ErrorModel.safeCast(failure))),
      ),
    );
  }

  /** When the request fails, the result is an empty model. */
  getCurrRatePrime(params: FirmRateRequest): Observable<CurrencyRatePrimeCorporateModel | null> {
    // Null only means that the request is switched off. After a failure there is a model but no
    // `Price` in it, so callers must test the price and not just the object.
    return this._askRate('getCurrRatePrime', (url) =>
      this._request.post(url, params).pipe(
        map((answer) => new CurrencyRatePrimeCorporateModel(readAnswer<FirmRateDto | null>(answer))),
        catchError(() => of(new CurrencyRatePrimeCorporateModel())),
      ),
    );
  }

  /**
   * Tells in advance whether commissions are requested at all. The null from `getCommissionPrime`
   * can't tell this, as a failed request gives it too.
   */
  get namesCommission(): boolean {
    return !!this._path('getCommission');
  }

  getCommissionPrime(params: CommissionRequest): Observable<CommissionEchangeModel | null> {
    return this._ask('getCommission', (url) =>
      this._request.post(url, params).pipe(
        map((answer) => new CommissionEchangeModel(readAnswer<CommissionDto | null>(answer))),
        catchError(() => of(null)),
      ),
    );
  }

  /** The time until which the bank exchanges currency today. */
  getCurrTime(params: CurrencyTimeRequest): Observable<unknown> {
    const { currBuy, currSell, dealType, filial } = params;
    // If one of the four fields is still empty, the result is null at once and the bank isn't
    // asked.
    if (![currBuy, currSell, dealType, filial].every(Boolean)) return of(null);
    return this._ask('getCurrTime', (url) =>
      this._request.post(url, params).pipe(
        map((answer) => readAnswer(answer)),
        catchError(() => of(null)),
      ),
    );
  }

  /**
   * Asks for a list with one id and takes its first document. An empty list gives undefined, and a
   * failure is passed on.
   */
  getDocumentById({ DocModule, DocType, Id }: DocumentIdentity): Observable<DocumentBaseModel | undefined> {
    const request = new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id });
    return this._documents.getDocumentByIds(request).pipe(map(([document]) => document));
  }

  /**
   * The filter is added with '&', so an address set in the options must already contain a '?', as
   * the default one does. The bank may send one object or a list; `assertArray` makes a list of
   * both.
   */
  getCompanyAgreementRequests({ Id }: Pick<CompanyModel, 'Id'>): Observable<GeneralAgreementRequestModel[]> {
    const url = `${this._path('getAgreementRequests')}&filter=clientId=${encodeURIComponent(Id)}`;
    return this._request.get(url).pipe(
      map((answer) =>
        readAnswer<{ genAgreementsRequestDocument?: GeneralAgreementRequestDto | GeneralAgreementRequestDto[] } | null>(answer),
      ),
      map((data) => GeneralAgreementRequestModel.prepareData(assertArray(data?.genAgreementsRequestDocument))),
    );
  }

  /**
   * A missing agreement is published as null too, so `generalAgreement$` doesn't keep that of an
   * organization read earlier. A failure publishes nothing and leaves the previous value in place.
   */
  getOrgAgreement(organization: OrganizationInfoModel): Observable<GeneralAgreementModel | null> {
    const url = `${this._path('getAgreements')}&filter=clientRef=${encodeURIComponent(organization.ExtCorporateRef ?? '')}`;
    return this._request.get(url).pipe(
      map((answer) => readAnswer<{ genAgreementsDocument?: GeneralAgreementDto } | null>(answer)?.genAgreementsDocument),
      map((agreement) => (agreement ? new GeneralAgreementModel(agreement, organization) : null)),
      tap((agreement) => this.generalAgreement$.next(agreement)),
    );
  }

  private _path(name: CurrencyExchangePath): string {
    return CurrencyExchangeModuleOptions.Instance.EndPoints.get(name);
  }

  /**
   * `request` is called only with a filled address. Failures aren't caught here: each caller
   * decides what they become, and one without a `catchError` passes them on.
   */
  private _ask<T>(name: CurrencyExchangePath, request: (url: string) => Observable<T>): Observable<T | null> {
    const url = this._path(name);
    return url ? request(url) : of(null);
  }

  /** An empty `getCurrRate` switches off all requests for rates. */
  private _askRate<T>(name: CurrencyExchangePath, request: (url: string) => Observable<T>): Observable<T | null> {
    // Both addresses must be filled, the common one and that of the request itself. A new request
    // for rates belongs here and not in `_ask`, or the common switch won't reach it.
    return this._path('getCurrRate') ? this._ask(name, request) : of(null);
  }

  /**
   * The address is also the cache key. This keeps the two sets of settings apart, and a changed
   * address is read afresh instead of being answered from the old entry. An answer without
   * `docSettings` counts as an empty list.
   */
  private _readSettings(name: 'getSettings' | 'getBuySettings'): Observable<DocSettingDto[]> {
    const key = this._path(name);
    return this._data.runCached({ type: CacheTypes.Public, key }, () =>
      this._request
        .getLocked(key)
        .pipe(map((answer) => assertArray(readAnswer<{ docSettings?: DocSettingDto[] } | null>(answer)?.docSettings))),
    );
  }
}
