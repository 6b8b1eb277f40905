/*
 * Reads the company's deposit data from the server and turns the answers into models or lists.
 * Currencies, the agreement description and the agreements go through one private helper that
 * caches each under its own key. Rates, operations and the opening check bypass that cache.
 * Personal offers bypass it too, but each result is also published in a subject for other
 * subscribers. The cached agreements have to be forgotten after a new request, or the old list may
 * be returned.
 */
import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { companySubject } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { ProductImagesService } from 'corvane/products/core/product-images.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { DepositEndPoints } from './deposit.end-points';
import { DepositCurrency, DepositCurrencyDto } from './models/deposit-currency.model';
import { DepositOperationDto } from './models/deposit-operation.dto';
import { DepositTermRate, DepositTermRateDto, toTermRate } from './models/deposit-term-rate';
import { GeneralAgreementDescriptionDto, GeneralAgreementDescriptionModel } from './models/general-agreement-description.model';
import { DepositProgramCorporateModel } from './programs/deposit-program-corporate.model';
import { readPersonalOffers } from './programs/personal-offers';

/**
 * The three keys share one cache type, so they must differ from each other.
 */
const DEPOSIT_CURRENCIES_KEY = 'DEPOSIT_CURRENCIES';
const GENERAL_AGREEMENT_DESCRIPTION = 'GENERAL_AGREEMENT_DESCRIPTION';
/**
 * Reading and forgetting must use this same key, otherwise the removal would miss the stored list.
 */
const GENERAL_AGREEMENTS = 'GENERAL_AGREEMENTS';

/** A general agreement about deposits. */
export type GeneralAgreementDto = DocumentBaseDto;

/**
 * `errMsg` matters only when `isAllowed` is false: the signing terms of an opening claim then show
 * it as the obstacle.
 */
export interface CreateTimeDto {
  isAllowed: boolean;
  errMsg: string;
}

/** Requests about the company's deposits and the terms of new ones. */
@Injectable({ providedIn: 'root' })
export class DepositService {
  /** The personal offers that were read last. */
  readonly PersonalDeposits = companySubject<DepositProgramCorporateModel[]>([]);

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    private readonly _images: ProductImagesService,
    private readonly _user: UserCorporateBaseService,
  ) {}

  getDepositCurrencies(): Observable<DepositCurrency[]> {
    // One currency may arrive as a bare object and several as an array, so the answer is made a
    // list before the models are created.
    return this._readOnce(DEPOSIT_CURRENCIES_KEY, () =>
      this._request.get(DepositEndPoints.GetDepositCurrencies).pipe(
        map((answer) => readFields<{ depositCurrency: DepositCurrencyDto | DepositCurrencyDto[] }>(answer)),
        map(({ depositCurrency }) => assertArray(depositCurrency).map((dto) => new DepositCurrency(dto))),
      ),
    );
  }

  /** The rates for closing the deposit with this account number early, by period. */
  getDepositTermRates(accNum: string): Observable<DepositTermRate[]> {
    return this._request
      .get(DepositEndPoints.GetDepositTermRates, { params: { acc_num: accNum } })
      .pipe(map(({ Data }) => unwrapResponse<DepositTermRateDto>(Data).map(toTermRate)));
  }

  getDepositOperations(accNum: string): Observable<DepositOperationDto[]> {
    return this._request
      .get(DepositEndPoints.GetDepositOperations, { params: { acc_num: accNum } })
      .pipe(map(({ Data }) => unwrapResponse<DepositOperationDto>(Data)));
  }

  /** The company's personal offers, the newest first. Empty when they can't be read. */
  getPersonalDeposits(): Observable<DepositProgramCorporateModel[]> {
    // A failure is replaced by an empty list before the models are prepared, so it takes the same
    // path as an answer without offers and is published in `PersonalDeposits` too. An error thrown
    // while preparing the models isn't caught.
    return readPersonalOffers(this._request).pipe(
      catchError(() => of([])),
      map((offers) => DepositProgramCorporateModel.prepareDataPersonal(offers)),
      tap((models) => {
        // The images are set before the models are published, so subscribers never receive a model
        // from here that still waits for its image.
        for (const model of models) model.ImageSrc = this._images.setSrcDepositProgramCorporate(model.Code);
        this.PersonalDeposits.next(models);
      }),
    );
  }

  getGeneralAgreementDescription(): Observable<GeneralAgreementDescriptionModel> {
    // The first valid description is used. If none is valid, the model is created from undefined,
    // so its constructor has to accept that.
    return this._readOnce(GENERAL_AGREEMENT_DESCRIPTION, () =>
      this._request.get(DepositEndPoints.GetGeneralAgreementDescription).pipe(
        map(({ Data }) => unwrapResponse<GeneralAgreementDescriptionDto>(Data)),
        map((descriptions) => new GeneralAgreementDescriptionModel(descriptions.find(({ valid }) => valid))),
      ),
    );
  }

  getGeneralAgreements(): Observable<GeneralAgreementDto[]> {
    // The request needs the organization's reference for its filter, so the organization is read
    // first: the reference `A1` gives `clientRef=A1`. Both steps are inside the cached read, and a
    // stored list needs neither.
    return this._readOnce(GENERAL_AGREEMENTS, () =>
      this._user.getOrganization().pipe(
        switchMap(({ ExtCorporateRef }) =>
          this._request.get(DepositEndPoints.GetDepositGeneralAgreements, {
            params: {
              doc_module: DocumentModules.rozuvoz,
              doc_type: DocumentTypes.gen_agreements_dep,
              filter: `clientRef=${ExtCorporateRef}`,
            },
          }),
        ),
        map((answer) => readFields<{ genAgreementsDepDocument: GeneralAgreementDto | GeneralAgreementDto[] }>(answer)),
        map(({ genAgreementsDepDocument }) => assertArray(genAgreementsDepDocument)),
      ),
    );
  }

  /** Call it when the company has requested a new agreement. */
  forgetGeneralAgreements(): void {
    // Removes only the agreements; the currencies and the agreement description stay cached. The
    // next `getGeneralAgreements` has to read the list again.
    this._data.removeByKey(GENERAL_AGREEMENTS);
  }

  /** Whether a deposit can be opened from the account right now. If not, the answer contains the reason. */
  checkCreateTime(accountNumber: string): Observable<{ Data: CreateTimeDto }> {
    // The value is wrapped in `Data` again after reading, because callers such as the signing
    // terms take `Data.isAllowed` and `Data.errMsg`.
    return this._request
      .getLocked(DepositEndPoints.CheckCreateTime, { params: { acc_num: accountNumber } })
      .pipe(map((answer) => ({ Data: readAnswer<CreateTimeDto>(answer) })));
  }

  /**
   * Takes a function, not an Observable, so that the request is built only if the cache calls it.
   * Nothing ties `T` to the key: use each key with one type only.
   */
  private _readOnce<T>(key: string, read: () => Observable<T>): Observable<T> {
    return this._data.runCached({ type: CacheTypes.Personal, key }, read);
  }
}
