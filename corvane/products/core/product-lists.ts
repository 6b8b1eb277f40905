import { HttpHeaders } from '@angular/common/http';
import { catchError, defer, finalize, forkJoin, map, Observable, of, shareReplay, Subject, switchMap, tap, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { Money } from 'corvane/core/models/money';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { CacheKeyDescription } from 'corvane/core/storage/cache-key';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { watchCompany } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { Constants } from 'corvane/core/utils/constants';
import { CardProcStatus } from 'corvane/products/cards/enums/card-proc-status.enum';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { ProductServiceOptions } from 'corvane/products/options/product-service.options';
import { hasAccountsKey } from './has-accounts';
import { AccountModel } from './models/account.model';
import { CardModel } from './models/card.model';
import { CreditLineModel } from './models/credit-line.model';
import { CreditModel } from './models/credit.model';
import { DepositModel } from './models/deposit.model';
import { ListProductModel } from './models/list-product.model';
import { ProductBaseModel } from './models/product-base.model';
import { ProductTypes } from './models/product-types.enum';
import { AccountDto, CardDto, ProductListDto } from './models/product.dto';
import { ProductDetailsRequests } from './product-details-requests';

export interface ProductListOptions {
  /** Returns an empty list instead of an error. */
  catchErrors?: boolean;
  /** Sends a request for each kind of products instead of one for all. */
  separately?: boolean;
  /** The server reloads the products from the bank's core system. */
  sync?: boolean;
  withBlocked?: boolean;
  withCreditLines?: boolean;
}

/** A list in which some kinds are missing. It is thrown as an error so that the cache doesn't keep it; `getList` still returns it. */
class IncompleteList {
  constructor(
    readonly List: ListProductModel,
    /** The error of the accounts' request, if it failed. */
    readonly AccountsError?: unknown,
  ) {}
}

const visiredCompaniesKey = 'VISIRED_COMPANIES_LIST';

/** Reads the company's products. Each list is cached until it is marked as changed. */
export abstract class ProductLists extends ProductDetailsRequests {
  static readonly PRODUCT_LIST_KEY = 'PRODUCT_LIST';
  static readonly ACCOUNT_LIST_KEY = 'ACCOUNT_LIST';
  static readonly CARD_LIST_KEY = 'CARD_LIST';
  static readonly CREDIT_LIST_KEY = 'CREDIT_LIST';
  static readonly DEPOSIT_LIST_KEY = 'DEPOSIT_LIST';
  static readonly CREDIT_LINES_KEY = 'CREDIT_LINES_LIST';

  /** Emits when it has changed what is noted about whether the company has accounts. */
  protected readonly _accountsFound = new Subject<void>();
  /** The number of the last loading. Only its end is reported as the end of loading. */
  private _load = 0;
  /** Whether the note is about the present company. */
  private _isNoted?: () => boolean;

  constructor(
    request: AuthorizedRequestService,
    data: DataService,
    private readonly _globalEvents: GlobalEventService,
    private readonly _securityStorage: ISecurityStorageService,
  ) {
    super(request, data);
  }

  static getProductCacheKey(key: string): CacheKeyDescription {
    return { type: CacheTypes.Personal, key };
  }

  private get _options(): ProductServiceOptions {
    return ProductModuleOptions.Instance.ProductServiceOptions;
  }

  /** Adds the data that don't come from the server. */
  abstract setProductsData(products: ProductBaseModel[]): Observable<unknown>;

  /**
   * All products of the company, with the cards and overdrafts of each account. When the kinds are read separately, a failed kind is
   * left out and named in `FailedKinds`. A failure of the accounts is an error, as most callers need them.
   */
  getList(options?: ProductListOptions): Observable<ListProductModel> {
    const { catchErrors, separately, sync } = this.getProductListOptions(options);
    return defer(() => this._readOnceFor(ProductLists.PRODUCT_LIST_KEY, () => this._loadList(separately, sync))).pipe(
      catchError((error) => {
        if (!(error instanceof IncompleteList)) return catchErrors ? of(new ListProductModel()) : throwError(() => error);
        return catchErrors || !error.AccountsError ? of(error.List) : throwError(() => error.AccountsError);
      }),
    );
  }

  getProductListSeparately(): Observable<ListProductModel> {
    return this.getList({ separately: true });
  }

  getAccounts(options?: ProductListOptions): Observable<AccountModel[]> {
    const { catchErrors, sync, withBlocked } = this.getProductListOptions(options);
    const { SyncAccounts, AccountsWithBlocked } = this._options;
    const isWithBlocked = withBlocked || AccountsWithBlocked;
    const params = { sync_accounts: sync || SyncAccounts, with_blocked: isWithBlocked };
    const list = this._getKind(ProductLists.ACCOUNT_LIST_KEY, this._endPoints.GetAccounts, params, false, (data) => this._toAccounts(data));
    return defer(() => {
      const isCurrent = watchCompany();
      const note = (found?: string) => {
        const known = localStorage.getItem(hasAccountsKey);
        // A failure only removes what was noted about another company.
        if (!isCurrent() || (!found && (known !== 'false' || this._isNoted?.()))) return;
        if (found) this._isNoted = isCurrent;
        if (found === known) return;
        if (found) localStorage.setItem(hasAccountsKey, found);
        else localStorage.removeItem(hasAccountsKey);
        this._accountsFound.next();
      };
      return list.pipe(tap({ next: ({ length }) => note(String(length > 0)), error: () => note() }));
    }).pipe(
      catchError((error) => (catchErrors ? of([]) : throwError(() => error))),
      map((accounts) => (isWithBlocked ? accounts : withoutBlocked(accounts))),
    );
  }

  /** Reads all accounts without the cache, which may be an hour old. The cached lists stay unchanged. */
  readAccounts(clientId?: string): Observable<AccountModel[]> {
    const params = { sync_accounts: this._options.SyncAccounts, with_blocked: true };
    return this._request
      .getLocked(this._endPoints.GetAccounts, { params, ...ofCompany(clientId) })
      .pipe(map(({ Data }) => this._toAccounts(Data)));
  }

  /** Reads all credits without the cache. */
  readCredits(clientId?: string): Observable<CreditModel[]> {
    if (!this.isOffered(ProductTypes.Credit)) return of([]);
    const params = { sync_credits: this._options.SyncCredits };
    return this._request
      .getLocked(this._endPoints.GetCredits, { params, ...ofCompany(clientId) })
      .pipe(map(({ Data }) => CreditModel.prepareData(unwrapResponse(Data))));
  }

  /** Reads all cards without the cache. */
  readCards(clientId?: string): Observable<CardModel[]> {
    const params = { sync_cards: this._options.SyncCards, with_blocked: true };
    return this._request.getLocked(this._endPoints.GetCards, { params, ...ofCompany(clientId) }).pipe(map(({ Data }) => toCards(Data)));
  }

  getCards(options?: ProductListOptions): Observable<CardModel[]> {
    const { catchErrors, sync, withBlocked } = this.getProductListOptions(options);
    const { SyncCards, CardsWithBlocked } = this._options;
    const isWithBlocked = withBlocked || CardsWithBlocked;
    const params = { sync_cards: sync || SyncCards, with_blocked: isWithBlocked };
    return this._getKind(ProductLists.CARD_LIST_KEY, this._endPoints.GetCards, params, catchErrors, toCards).pipe(
      map((cards) => (isWithBlocked ? cards : withoutBlocked(cards))),
    );
  }

  getCredits(options?: ProductListOptions): Observable<CreditModel[]> {
    const { catchErrors, sync } = this.getProductListOptions(options);
    const params = { sync_credits: sync || this._options.SyncCredits };
    return this._getKind(ProductLists.CREDIT_LIST_KEY, this._endPoints.GetCredits, params, catchErrors, (data) =>
      CreditModel.prepareData(unwrapResponse(data)),
    );
  }

  getDeposits(options?: ProductListOptions): Observable<DepositModel[]> {
    const { catchErrors, sync, withBlocked } = this.getProductListOptions(options);
    const { SyncDeposits, DepositsWithBlocked } = this._options;
    const params = { sync_deposits: sync || SyncDeposits, with_blocked: withBlocked || DepositsWithBlocked };
    return this._getKind(ProductLists.DEPOSIT_LIST_KEY, this._endPoints.GetDeposits, params, catchErrors, (data) =>
      DepositModel.prepareData(unwrapResponse(data)),
    ).pipe(map((deposits) => (withBlocked ? deposits : withoutBlocked(deposits))));
  }

  /** Reads all credit lines without the cache. */
  readCreditLines(clientId?: string): Observable<CreditLineModel[]> {
    const path = this._endPoints.GetCreditLines;
    if (!path) return of([]);
    return this._request.getLocked(path, ofCompany(clientId)).pipe(map(({ Data }) => CreditLineModel.prepareData(unwrapResponse(Data))));
  }

  /** Null if the bank has no credit lines. */
  getCreditLines(options?: ProductListOptions): Observable<CreditLineModel[] | null> {
    const { catchErrors, withCreditLines } = this.getProductListOptions(options);
    const path = this._endPoints.GetCreditLines;
    if (!withCreditLines || !path) return of(null);
    return this._getKind(ProductLists.CREDIT_LINES_KEY, path, undefined, catchErrors, (data) =>
      CreditLineModel.prepareData(unwrapResponse(data)),
    );
  }

  /** Whether the bank offers this kind of products. */
  isOffered(kind: ProductTypes): boolean {
    const { OffGetAccounts, OffGetCards, OffGetCredits, OffGetDeposits } = this._options;
    const off: Partial<Record<ProductTypes, boolean>> = {
      [ProductTypes.Account]: OffGetAccounts,
      [ProductTypes.Card]: OffGetCards,
      [ProductTypes.Credit]: OffGetCredits,
      [ProductTypes.Deposit]: OffGetDeposits,
    };
    return !off[kind];
  }

  /** The accounts of other companies, for which the user only approves documents. */
  getVisiredAccounts(): Observable<AccountModel[]> {
    return this._securityStorage.get<string[]>(visiredCompaniesKey).pipe(
      switchMap((companies) => {
        const lists = (companies ?? []).map((clientId) =>
          this._request
            .getLocked(this._endPoints.GetAccounts, { headers: new HttpHeaders({ clientId }) })
            .pipe(map(({ Data }) => this._toAccounts(Data))),
        );
        return lists.length ? forkJoin(lists) : of([]);
      }),
      map((lists) => lists.flat()),
    );
  }

  /** Pass the type, as products of different kinds can have the same id. Fails when the list of that kind couldn't be read. */
  getProductById(id: string, type?: ProductTypes): Observable<ProductBaseModel | undefined> {
    return this.getList().pipe(
      map((list) => {
        const product = list.AllProducts.find(({ Id, ProductType }) => Id === String(id) && (!type || ProductType === type));
        if (!product) list.refuseUnknown(...(type ? [type] : list.FailedKinds));
        return product;
      }),
    );
  }

  /** Puts rouble products first and keeps the order of the others. */
  sortProduct<T extends { currencyCode?: string }>(items?: T[] | null): T[] {
    const isRuble = ({ currencyCode }: T) => currencyCode === Constants.BaseCode.RUB;
    return [...(items ?? []).filter(isRuble), ...(items ?? []).filter((item) => !isRuble(item))];
  }

  getProductListOptions(options?: ProductListOptions): Required<ProductListOptions> {
    const { CatchErrors, LoadProductsSeparatly, Sync, WithBlocked, OnCreditLines } = this._options;
    return {
      catchErrors: CatchErrors,
      separately: LoadProductsSeparatly,
      sync: Boolean(Sync),
      withBlocked: WithBlocked,
      withCreditLines: OnCreditLines,
      ...options,
    };
  }

  /** Sets the balance of the repayment account for each credit. Only done when all products are read at once. */
  creditFieldProcessing({ Accounts, Credits }: ListProductModel): void {
    for (const credit of Credits) {
      const account = Accounts.find(({ Number }) => Number === credit.RepaymentAccountNumber);
      if (account) credit.setAvailableMoneys(new Money(account.Balance, account.Currency));
    }
  }

  private _loadList(separately: boolean, sync: boolean): Observable<ListProductModel> {
    const load = ++this._load;
    this._globalEvents.loadProducts(false);
    return (separately ? this._loadSeparately() : this._loadAtOnce(sync)).pipe(
      switchMap(({ list, isComplete, accountsError }) =>
        this.setProductsData(list.AllProducts).pipe(
          catchError(() => of(null)),
          map(() => {
            if (!isComplete) throw new IncompleteList(list, accountsError);
            return list;
          }),
        ),
      ),
      finalize(() => load === this._load && this._globalEvents.loadProducts(true)),
    );
  }

  /** Also puts the lists of the single kinds into the cache, unless they are already there or being read. */
  private _loadAtOnce(sync: boolean): Observable<LoadedList> {
    const list = this._request.getLocked(this._endPoints.GetProducts, { params: { with_blocked: true, sync } }).pipe(
      map((response) => this._toList(readAnswer<ProductListDto | null>(response))),
      shareReplay(1),
    );
    this._readOnceFor(ProductLists.ACCOUNT_LIST_KEY, () => list.pipe(map(({ Accounts }) => Accounts)));
    this._readOnceFor(ProductLists.CARD_LIST_KEY, () => list.pipe(map(({ Cards }) => Cards)));
    this._readOnceFor(ProductLists.CREDIT_LIST_KEY, () => list.pipe(map(({ Credits }) => Credits)));
    this._readOnceFor(ProductLists.DEPOSIT_LIST_KEY, () => list.pipe(map(({ Deposits }) => Deposits)));
    return list.pipe(map((products) => ({ list: products, isComplete: true })));
  }

  private _loadSeparately(): Observable<LoadedList> {
    const failures = new Map<ProductTypes | undefined, unknown>();
    const read = <T>(list: Observable<T[] | null>, kind?: ProductTypes): Observable<T[]> => {
      if (kind && !this.isOffered(kind)) return of([]);
      return list.pipe(
        map((products) => products ?? []),
        catchError((error) => {
          failures.set(kind, error);
          return of([]);
        }),
      );
    };
    const catchErrors = false; // `read` handles the errors, to know which kind has failed
    return forkJoin([
      read(this.getCards({ catchErrors }), ProductTypes.Card),
      read(this.getAccounts({ catchErrors }), ProductTypes.Account),
      read(this.getCredits({ catchErrors }), ProductTypes.Credit),
      read(this.getDeposits({ catchErrors }), ProductTypes.Deposit),
      read(this.getCreditLines({ catchErrors }), ProductTypes.CreditLine),
      read(this.getVisiredAccounts()),
    ]).pipe(
      map(([cards, accounts, credits, deposits, creditLines, visiredAccounts]) => {
        const list = new ListProductModel();
        for (const [kind, failure] of failures) if (kind) list.Failures.set(kind, ErrorModel.safeCast(failure));
        list.Cards = cards;
        list.Accounts = accounts;
        list.Credits = credits;
        list.Deposits = deposits;
        list.setCreditLines(creditLines);
        list.VisiredAccounts = visiredAccounts;
        list.addBinding();
        return { list, isComplete: !failures.size, accountsError: failures.get(ProductTypes.Account) };
      }),
    );
  }

  private _getKind<T>(
    key: string,
    path: string,
    params: Record<string, boolean> | undefined,
    catchErrors: boolean,
    build: (data: unknown) => T[],
  ): Observable<T[]> {
    const read = () => this._request.getLocked(path, params && { params }).pipe(map(({ Data }) => build(Data)));
    return defer(() => this._readOnceFor(key, read)).pipe(catchError((error) => (catchErrors ? of<T[]>([]) : throwError(() => error))));
  }

  private _readOnceFor<T>(key: string, read: () => Observable<T>): Observable<T> {
    return this._data.runCached(ProductLists.getProductCacheKey(key), read);
  }

  private _toList(data?: ProductListDto | null): ListProductModel {
    const list = new ListProductModel({ credits: data?.credits, deposits: data?.deposits });
    list.Accounts = this._toAccounts(data?.accounts);
    list.Cards = toCards(data?.cards);
    list.addBinding();
    this.creditFieldProcessing(list);
    return list;
  }

  private _toAccounts(data: unknown): AccountModel[] {
    const { HideCurrencyAccounts } = ProductModuleOptions.Instance.ProductBasicOptions;
    const accounts = unwrapResponse<AccountDto>(data);
    const shown = HideCurrencyAccounts ? accounts.filter(({ currency }) => currency === 'RUB' || currency === 'RUR') : accounts;
    return AccountModel.prepareData(this.sortProduct(shown));
  }
}

interface LoadedList {
  list: ListProductModel;
  isComplete: boolean;
  accountsError?: unknown;
}

function ofCompany(clientId?: string): { headers?: HttpHeaders } {
  return clientId ? { headers: new HttpHeaders({ clientId }) } : {};
}

function withoutBlocked<T extends ProductBaseModel>(products: T[]): T[] {
  return products.filter(({ IsBlocked }) => !IsBlocked);
}

/** Leaves out plastic cards that the processing centre doesn't know yet. */
function toCards(data: unknown): CardModel[] {
  return CardModel.prepareData(unwrapResponse<CardDto>(data)).filter(
    ({ IsVirtualCard, ProcStatus }) => IsVirtualCard || ProcStatus !== CardProcStatus.Empty,
  );
}
