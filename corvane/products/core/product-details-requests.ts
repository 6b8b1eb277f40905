/*
 * Requests the details of a single product or payee and turns the answers into models. Some
 * methods go through `_readOnce`, which runs the request only if the cache has no answer under the
 * same tag and key; the others call the request service directly. `readAnswer` takes a whole
 * response that holds one object, while `unwrapResponse` takes its `Data` and gives a list. A
 * subclass supplies `getProductById`, which `getRkoPackages` needs to find the account's number.
 */
import { HttpHeaders } from '@angular/common/http';
import { catchError, map, Observable, of, switchMap, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { ProductEndPoints } from 'corvane/products/options/product.end-points';
import { RkoPackageAccountModel } from 'corvane/rko/rko-package-account.model';
import { contributionSymbols, withdrawalSymbols } from './cash-symbols';
import { AccountCardIndexDto, AccountCardIndexModel } from './models/account-card-index.model';
import { AccountStayModel } from './models/account-stay.model';
import { AccountSwiftConnectedDto, AccountSwiftConnectedModel } from './models/account-swift-connected.model';
import { AccountUserInfoDto, AccountUserInfoModel } from './models/account-user-info.model';
import { CardBinInfoDto, CardBinInfoModel } from './models/card-bin-info.model';
import { CardIndexDocumentDto } from './models/card-index-document.model';
import { CardUserInfoDto, CardUserInfoModel } from './models/card-user-info.model';
import { CashSymbolModel } from './models/cash-symbol.model';
import { PhoneUserInfoDto, PhoneUserInfoModel } from './models/phone-user-info.model';
import { ProductBaseModel } from './models/product-base.model';
import { ProductTypes } from './models/product-types.enum';
import { AccountStayDto } from './models/product.dto';
import { toCardLetters } from './to-card-letters';

/** A contract for a property developer's settlement account. */
export interface DeveloperContractDto {
  id: string;
  contractNumber: string;
  /** "YYYY-MM-DD" */
  contractDate: string;
  corrFullname: string;
  /**
   * One fund may come as a bare object instead of a list. The contracts are returned unconverted,
   * so callers must handle both forms.
   */
  funds?: DeveloperFundDto | DeveloperFundDto[];
}

export interface DeveloperFundDto {
  code: string;
  description: string;
  attachRequired?: unknown;
}

interface CardIndexPageDto {
  /**
   * Has the same two forms as `funds`, but is passed on unchanged to `AccountCardIndexModel`.
   */
  list?: CardIndexDocumentDto | CardIndexDocumentDto[];
  page?: unknown;
}

/** Requests for the details of one product or payee. Cached answers are kept separately for each company. */
export abstract class ProductDetailsRequests {
  /**
   * Each of these prefixes begins a cache key and is also its tag, so one tag covers the entries
   * of all accounts or numbers of that kind. They must differ from each other: the card index and
   * the packages are both kept by account id and would otherwise share an entry.
   */
  static readonly ACCOUNT_CARD_INDEX = 'ACCOUNT_CARD_INDEX_';
  static readonly ACCOUNT_STAYS = 'ACCOUNT_STAYS_';
  static readonly ACCOUNT_STATEMENTS = 'ACCOUNT_STATEMENTS_';
  static readonly ACCOUNT_USER_INFO = 'ACCOUNT_USER_INFO_';
  static readonly CARD_USER_INFO = 'CARD_USER_INFO_';
  static readonly PHONE_USER_INFO = 'PHONE_USER_INFO_';
  static readonly CARD_BIN_INFO = 'CARD_BIN_INFO_';
  static readonly RKO_PACKAGES_KEY = 'RKO_PACKAGES_';

  constructor(
    protected readonly _request: AuthorizedRequestService,
    protected readonly _data: DataService,
  ) {}

  /**
   * `ProductLists` implements this by searching the full product list, so a call may first load
   * all products. Emits undefined for an unknown id.
   */
  abstract getProductById(id: string, type?: ProductTypes): Observable<ProductBaseModel | undefined>;

  /**
   * Looked up at each access, so a request uses the options in force when it is made, not those
   * present when the service was constructed.
   */
  protected get _endPoints(): ProductEndPoints {
    return ProductModuleOptions.Instance.ProductEndPoints;
  }

  /** The unpaid documents of an account. Null when they can't be read. */
  getAccountCardIndex(accountId: string): Observable<AccountCardIndexModel | null> {
    // The error is replaced only after the cached read. Were null returned inside the read, the
    // cache would keep it as an answer and the next call wouldn't ask the server again.
    return this.readAccountCardIndex(accountId).pipe(catchError(() => of(null)));
  }

  /** The same, but fails when the documents can't be read. */
  readAccountCardIndex(accountId: string): Observable<AccountCardIndexModel> {
    return this._readOnce(ProductDetailsRequests.ACCOUNT_CARD_INDEX, accountId, () =>
      this._request
        .getLocked(this._endPoints.GetAccountCardIndex, { params: { accountId } })
        .pipe(map((response) => new AccountCardIndexModel(readAnswer<AccountCardIndexDto>(response)))),
    );
  }

  /**
   * Bypasses the cache, so `options` can differ from call to call. As in `getAccountCardIndex`, a
   * failure becomes null.
   */
  getAccountCardIndexPageable(options: object): Observable<{ documents: AccountCardIndexModel; page: unknown } | null> {
    return this._request.post(this._endPoints.GetAccountCardIndexPageable, { ...options }).pipe(
      map((response) => {
        // An empty answer must not break the destructuring: `list` and `page` are then undefined,
        // and the model is built without documents.
        const { list, page } = readAnswer<CardIndexPageDto | null>(response) ?? {};
        return { documents: new AccountCardIndexModel({ cardIndexDocument: list }), page };
      }),
      catchError(() => of(null)),
    );
  }

  /**
   * Simultaneous calls for the same number share one request, and its failure reaches all of them.
   * The next call after a failure sends a new request. An empty answer passes undefined to
   * `prepareData`.
   */
  getAccountStays(accountNumber: string): Observable<AccountStayModel[]> {
    return this._readOnce(ProductDetailsRequests.ACCOUNT_STAYS, accountNumber, () =>
      this._request
        .getLocked(this._endPoints.GetAccountStays, { params: { account_number: accountNumber } })
        .pipe(map((response) => AccountStayModel.prepareData(readAnswer<{ stay?: AccountStayDto[] } | null>(response)?.stay))),
    );
  }

  getAccountUserInfo(number: string): Observable<AccountUserInfoModel> {
    return this._readOnce(ProductDetailsRequests.ACCOUNT_USER_INFO, number, () =>
      this._request
        .get(this._endPoints.GetAccountUserInfo, { params: { account_number: number } })
        .pipe(map((response) => new AccountUserInfoModel(readAnswer<AccountUserInfoDto>(response)))),
    );
  }

  /**
   * Errors are converted after the cached read, so callers get an `ErrorModel` whatever was
   * thrown. The similar requests for accounts and phones pass their errors on unchanged.
   */
  getCardUserInfo(number: string): Observable<CardUserInfoModel> {
    return this._readOnce(ProductDetailsRequests.CARD_USER_INFO, number, () =>
      this._request
        .get(this._endPoints.GetCardUserInfo, { params: { card_number: number } })
        .pipe(map((response) => new CardUserInfoModel(readAnswer<CardUserInfoDto>(response)))),
    ).pipe(catchError((error) => throwError(() => ErrorModel.safeCast(error))));
  }

  getPhoneUserInfo(number: string): Observable<PhoneUserInfoModel> {
    return this._readOnce(ProductDetailsRequests.PHONE_USER_INFO, number, () =>
      this._request
        .get(this._endPoints.GetPhoneUserInfo, { params: { phoneNumber: number } })
        .pipe(map((response) => new PhoneUserInfoModel(readAnswer<PhoneUserInfoDto>(response)))),
    );
  }

  /** Finds the bank of a card by the first six to eight digits of its number. */
  getInfoByBin(bin: string): Observable<CardBinInfoModel> {
    // The key is the number exactly as given, so six and eight digits of one card make two
    // entries. The server answers with a list, of which only the first item is used. For an empty
    // list the model is built from undefined, and this result is cached too.
    return this._readOnce(ProductDetailsRequests.CARD_BIN_INFO, bin, () =>
      this._request
        .get(this._endPoints.GetCardBinInfo, { params: { bin } })
        .pipe(map(({ Data }) => new CardBinInfoModel(unwrapResponse<CardBinInfoDto>(Data)[0]))),
    );
  }

  getRkoPackages(accountId: string): Observable<RkoPackageAccountModel[]> {
    // Only a function at this point: the product is neither searched for nor requested while the
    // cache has an answer.
    const read = () =>
      this.getProductById(accountId, ProductTypes.Account).pipe(
        switchMap((product) => {
          // Thrown inside the read, so the cache doesn't keep it and a later call searches for the
          // account again.
          if (!product) return throwError(() => ErrorModel.create('Счёт не найден'));
          // Callers pass the account's id, but the server expects its number.
          return this._request.get(this._endPoints.GetAccountRkoPackages, { params: { acc_number: product.Number } });
        }),
        map(({ Data }) => RkoPackageAccountModel.prepareData(unwrapResponse(Data))),
      );
    // A document may change the package.
    return this._readOnce(ProductDetailsRequests.RKO_PACKAGES_KEY, accountId, read, DataService.DOCUMENT_TAG);
  }

  getCashSymbols(symbols?: string[] | null): Observable<CashSymbolModel[]> {
    // Without symbols the parameter is left out altogether. A list is sent as one value: ['40',
    // '42'] becomes '40,42'.
    const options = symbols ? { params: { symbol: symbols.join(',') } } : undefined;
    return this._request
      .getLocked(this._endPoints.GetCashSymbol, options)
      .pipe(map(({ Data }) => CashSymbolModel.prepareData(unwrapResponse(Data))));
  }

  /** The purposes for which cash can be withdrawn with an electronic cheque. */
  getElectronicCheckbookCashSymbols(): Observable<CashSymbolModel[]> {
    return this.getCashSymbols(withdrawalSymbols);
  }

  /** The sources of cash that can be paid in. */
  getElectronicContributionCashSymbols(): Observable<CashSymbolModel[]> {
    return this.getCashSymbols(contributionSymbols);
  }

  getSwiftTimeOptions(): Observable<unknown[]> {
    return this._request.getLocked(this._endPoints.GetSwiftTimeOptions).pipe(map(({ Data }) => unwrapResponse<unknown>(Data)));
  }

  /**
   * The answer may be one service or several, and may include those of other accounts, so it is
   * first made a list and then filtered. From services of R, U and R, a call for R gives two
   * models in their original order.
   */
  getSwiftConnectedService(account: string): Observable<AccountSwiftConnectedModel[]> {
    return this._request.getLocked(this._endPoints.GetSwiftConnectedService, { params: { account } }).pipe(
      map((response) => assertArray(readAnswer<AccountSwiftConnectedDto | AccountSwiftConnectedDto[]>(response))),
      map((services) => services.filter((service) => service.account === account).map((dto) => new AccountSwiftConnectedModel(dto))),
    );
  }

  RequestCreateSwiftStatement(data: object): Observable<unknown> {
    return this._request.postLocked(this._endPoints.RequestCreateSwiftStatement, data).pipe(map(readAnswer<unknown>));
  }

  /** If the account belongs to another company of the user, pass its id as `clientId`. */
  getTransferDetail<T = unknown>(accNumber: string, clientId?: string): Observable<T | null> {
    // Without a `clientId` no header is added, and the request stays with the present company.
    const headers = clientId ? { headers: new HttpHeaders({ clientId }) } : {};
    // Any falsy answer becomes null, so callers have one value to test for. Failures still arrive
    // as errors.
    return this._request
      .getLocked(this._endPoints.GetTransferDetail, { params: { acc_number: accNumber }, ...headers })
      .pipe(map((response) => readAnswer<T>(response) || null));
  }

  getAccountAutoRefillTransactions(id: string, dateFrom: string, dateTo: string): Observable<unknown> {
    // The dates are sent as the caller wrote them; neither their format nor their order is checked
    // here.
    const params = { doc_ref: id, date_from: dateFrom, date_to: dateTo };
    return this._request.getLocked(this._endPoints.GetAccountAutoRefillTransactions, { params }).pipe(map(readAnswer<unknown>));
  }

  /** The buildings whose buyers have paid into the developer's escrow accounts. */
  getDeveloperEscrowBuildings<T = unknown>(id?: string): Observable<T[]> {
    // Without an id no filter is sent. `T` is only the caller's statement about the items; nothing
    // checks it at run time.
    return this._request
      .getLocked(this._endPoints.DeveloperEscrowBuildings, id ? { params: { id } } : undefined)
      .pipe(map(({ Data }) => unwrapResponse<T>(Data)));
  }

  getDeveloperSettlementAccountContracts(accNumber: string, active = false): Observable<DeveloperContractDto[]> {
    // `active` is sent only when true: 'R' alone gives just `acc_number`. False therefore means no
    // filter, not a request for inactive contracts.
    const params = { acc_number: accNumber, ...(active ? { active } : {}) };
    return this._request
      .getLocked(this._endPoints.DeveloperSettlementAccountContracts, { params })
      .pipe(map(({ Data }) => unwrapResponse<DeveloperContractDto>(Data)));
  }

  /** The operators of electronic document exchange. */
  getInvoiceOperators(): Observable<unknown> {
    return this._request.getLocked(this._endPoints.InvoicesOperatorsList).pipe(map(readAnswer<unknown>));
  }

  /** Transliterates a name to Latin letters for a card. */
  getTranslitText(text: string): Observable<{ result: string }> {
    // Computed on the spot without a request, but wrapped in an observable like the other methods.
    // 'ЩУКИНА Юлия' becomes 'SHCHUKINA Iuliia'.
    return of({ result: toCardLetters(text) });
  }

  /**
   * Runs `task` only if nothing is cached under the prefix and key together. For account 7,
   * `getRkoPackages` uses the key 'RKO_PACKAGES_7' and two tags, its own prefix and the document
   * tag, and a change to either makes the entry stale. Errors aren't kept.
   */
  private _readOnce<T>(tag: string, key: string, task: () => Observable<T>, ...tags: string[]): Observable<T> {
    return this._data.runCached({ type: CacheTypes.Personal, key: tag + key, tags: [tag, ...tags] }, task);
  }
}
