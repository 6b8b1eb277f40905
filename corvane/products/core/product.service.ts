import { HttpHeaders } from '@angular/common/http';
import { Injectable, Optional } from '@angular/core';
import { BehaviorSubject, catchError, defer, finalize, forkJoin, map, Observable, of, shareReplay, switchMap, tap, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { Money } from 'corvane/core/models/money';
import { ValueContainer } from 'corvane/core/models/value-container';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { CacheKeyDescription } from 'corvane/core/storage/cache-key';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { LocalStorage } from 'corvane/core/storage/local-storage';
import { Constants } from 'corvane/core/utils/constants';
import { ProductAvaibleActionsService } from 'corvane/products/actions/product-avaible-actions.service';
import { CardProcStatus } from 'corvane/products/cards/enums/card-proc-status.enum';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { ProductServiceOptions } from 'corvane/products/options/product-service.options';
import { AccountModel } from './models/account.model';
import { CardModel } from './models/card.model';
import { CreditLineModel } from './models/credit-line.model';
import { CreditModel } from './models/credit.model';
import { DepositModel } from './models/deposit.model';
import { ListProductModel } from './models/list-product.model';
import { ProductBaseModel } from './models/product-base.model';
import { ProductListVisibilityOptions } from './models/product-list-visibility.options';
import { ProductTypes } from './models/product-types.enum';
import { AccountDto, CardDto, ProductListDto } from './models/product.dto';
import { ProductDetailsRequests } from './product-details-requests';
import { ProductImagesService } from './product-images.service';

export interface ProductListOptions {
  /** A list that can't be read counts as empty. */
  catchErrors?: boolean;
  /** One request for each kind instead of one for all. */
  separately?: boolean;
  /** The server reads anew from the bank's core system. */
  sync?: boolean;
  withBlocked?: boolean;
  withCreditLines?: boolean;
}

/** A list with a hole in it is shown but not kept: the next reader asks again. It passes the cache as a failure. */
class IncompleteList {
  constructor(readonly List: ListProductModel) {}
}

const visibilityKey = 'product_visibility';
const visiredCompaniesKey = 'VISIRED_COMPANIES_LIST';

/**
 * What the active company keeps with the bank. Lists are read once and kept for each company; whoever changes a product says
 * so with `updateProduct`, and whoever shows products listens to `onProductChange`.
 */
@Injectable({ providedIn: 'root' })
export class ProductService extends ProductDetailsRequests {
  static readonly PRODUCT_LIST_KEY = 'PRODUCT_LIST';
  static readonly ACCOUNT_LIST_KEY = 'ACCOUNT_LIST';
  static readonly CARD_LIST_KEY = 'CARD_LIST';
  static readonly CREDIT_LIST_KEY = 'CREDIT_LIST';
  static readonly DEPOSIT_LIST_KEY = 'DEPOSIT_LIST';
  static readonly CREDIT_LINES_KEY = 'CREDIT_LINES_LIST';

  /** How many documents wait for a signature, once somebody has counted them. */
  readonly notSignedCount = new BehaviorSubject<number | null>(null);

  private readonly _storage = new LocalStorage();
  private readonly _visibility = new ValueContainer(
    new ProductListVisibilityOptions(this._storage.getValue<ProductListVisibilityOptions>(visibilityKey)),
  );
  /** Grows with every load: only the end of the last one ends the loading. */
  private _load = 0;

  constructor(
    request: AuthorizedRequestService,
    @Optional() private readonly _actions: ProductAvaibleActionsService | null,
    private readonly _globalEvents: GlobalEventService,
    data: DataService,
    private readonly _securityStorage: ISecurityStorageService,
    @Optional() private readonly _images?: ProductImagesService | null,
  ) {
    super(request, data);
  }

  static getProductCacheKey(key: string): CacheKeyDescription {
    return { type: CacheTypes.Personal, key };
  }

  private get _options(): ProductServiceOptions {
    return ProductModuleOptions.Instance.ProductServiceOptions;
  }

  /** All products of the company, accounts with their cards and overdrafts. */
  getList(options?: ProductListOptions): Observable<ListProductModel> {
    const { catchErrors, separately, sync } = this.getProductListOptions(options);
    return defer(() => this._readOnceFor(ProductService.PRODUCT_LIST_KEY, () => this._loadList(separately, sync))).pipe(
      catchError((error) => {
        if (error instanceof IncompleteList) return of(error.List);
        return catchErrors ? of(new ListProductModel()) : throwError(() => error);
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
    return this._getKind(ProductService.ACCOUNT_LIST_KEY, this._endPoints.GetAccounts, params, catchErrors, (data) =>
      this._toAccounts(data),
    ).pipe(map((accounts) => (isWithBlocked ? accounts : withoutBlocked(accounts))));
  }

  getCards(options?: ProductListOptions): Observable<CardModel[]> {
    const { catchErrors, sync, withBlocked } = this.getProductListOptions(options);
    const { SyncCards, CardsWithBlocked } = this._options;
    const isWithBlocked = withBlocked || CardsWithBlocked;
    const params = { sync_cards: sync || SyncCards, with_blocked: isWithBlocked };
    return this._getKind(ProductService.CARD_LIST_KEY, this._endPoints.GetCards, params, catchErrors, toCards).pipe(
      map((cards) => (isWithBlocked ? cards : withoutBlocked(cards))),
    );
  }

  getCredits(options?: ProductListOptions): Observable<CreditModel[]> {
    const { catchErrors, sync } = this.getProductListOptions(options);
    const params = { sync_credits: sync || this._options.SyncCredits };
    return this._getKind(ProductService.CREDIT_LIST_KEY, this._endPoints.GetCredits, params, catchErrors, (data) =>
      CreditModel.prepareData(unwrapResponse(data)),
    );
  }

  getDeposits(options?: ProductListOptions): Observable<DepositModel[]> {
    const { catchErrors, sync, withBlocked } = this.getProductListOptions(options);
    const { SyncDeposits, DepositsWithBlocked } = this._options;
    const params = { sync_deposits: sync || SyncDeposits, with_blocked: withBlocked || DepositsWithBlocked };
    return this._getKind(ProductService.DEPOSIT_LIST_KEY, this._endPoints.GetDeposits, params, catchErrors, (data) =>
      DepositModel.prepareData(unwrapResponse(data)),
    ).pipe(map((deposits) => (withBlocked ? deposits : withoutBlocked(deposits))));
  }

  /** Nothing for a bank without credit lines. */
  getCreditLines(options?: ProductListOptions): Observable<CreditLineModel[] | null> {
    const { catchErrors, withCreditLines } = this.getProductListOptions(options);
    const path = this._endPoints.GetCreditLines;
    if (!withCreditLines || !path) return of(null);
    return this._getKind(ProductService.CREDIT_LINES_KEY, path, undefined, catchErrors, (data) =>
      CreditLineModel.prepareData(unwrapResponse(data)),
    );
  }

  /** The accounts of the companies for which the user only approves documents. */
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

  getProductById(id: string): Observable<ProductBaseModel | undefined> {
    return this.getList().pipe(map(({ AllProducts }) => AllProducts.find((product) => product.Id === String(id))));
  }

  /** Roubles first; the others stay in their order. */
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

  getVisibilityOptions(): ValueContainer<ProductListVisibilityOptions> {
    return this._visibility;
  }

  /** Callers change the held options and hand them back, so everybody is told of an equal object too. */
  updateVisibilityOptions(options: ProductListVisibilityOptions): void {
    this._storage.setValue(visibilityKey, options);
    this._visibility.update(options, true);
  }

  /** Hides a product on this device, or shows it again. */
  toggleVisibility(product: ProductBaseModel, visible: boolean): void {
    const options = this._visibility.Value ?? new ProductListVisibilityOptions();
    const others = options.HiddenProductIds.filter((id) => id !== product.Id);
    options.HiddenProductIds = visible ? others : [...others, product.Id];
    product.IsShow = visible;
    this._actions?.updateVisibilityActions([product]);
    this.updateVisibilityOptions(options);
  }

  /** Hides an account or a credit line for the whole company. Callers then say so with `updateProduct`. */
  changeAccountVisibility(number: string, hide: boolean): Observable<unknown> {
    return defer(() => this._request.putLocked(this._endPoints.PutProductVisibility, { number, hidden: hide })).pipe(
      map(({ Data }) => Data),
    );
  }

  /** Hides the balance of an account. Callers then set the product's `amountHiddenByClient`. */
  changeBalanceVisibility(number: string, hidden: boolean): Observable<unknown> {
    return defer(() => this._request.putLocked(this._endPoints.PutBalanceVisibility, { number, hidden })).pipe(map(({ Data }) => Data));
  }

  /** Gives a product a name of the user's own; callers set the product's `Alias`. */
  changeAlias(productId: string, newAlias: string, productType?: ProductTypes): Observable<unknown> {
    const { PutCreditLinesAlias, PutProductAlias } = this._endPoints;
    const path = productType === ProductTypes.CreditLine ? PutCreditLinesAlias : PutProductAlias;
    return this._findProduct(productId, productType).pipe(
      switchMap((product) =>
        this._request.putLocked(path, { id: productId, alias: newAlias }).pipe(
          map(({ Data }) => Data),
          tap(() => this.updateProduct(product?.ProductType ?? productType)),
        ),
      ),
    );
  }

  /** The lists that hold the kind are out of date: they are read again when somebody asks, and their listeners are told. */
  updateProduct(productType?: ProductTypes): void {
    const kind = productType === undefined ? undefined : listKeys[productType];
    this._data.dataChange([ProductService.PRODUCT_LIST_KEY, ...(kind ? [kind] : [])]);
  }

  /** Reads all products anew; their listeners are told once the new ones are there. */
  updateAllProduct(): Observable<void> {
    this._registerKeys();
    const changes = this._data.dataChangeReset(allKeys);
    return this.getList().pipe(map(() => changes.forEach((change) => change.next(null))));
  }

  /** Yields after lists were marked as changed, and after a switch of the company. Listen anew after a log-in. */
  onProductChange(): Observable<unknown> {
    this._registerKeys();
    return this._data.onDataChange(allKeys);
  }

  /** Completes products with what doesn't come from the server: their visibility, picture and actions. */
  setProductsData(products: ProductBaseModel[]): Observable<unknown> {
    const hidden = new Set(this._visibility.Value?.HiddenProductIds);
    for (const product of products) {
      product.IsShow = !hidden.has(product.Id);
      if (this._images) product.ImageSrc = this._images.getProductImg(product);
    }
    return this._actions ? this._actions.updateActions(products) : of(null);
  }

  /** Where all products come at once, each credit learns what money is there to repay it. */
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
      switchMap(({ list, isComplete }) =>
        this.setProductsData(list.AllProducts).pipe(
          catchError(() => of(null)),
          map(() => {
            if (!isComplete) throw new IncompleteList(list);
            return list;
          }),
        ),
      ),
      finalize(() => load === this._load && this._globalEvents.loadProducts(true)),
    );
  }

  /** The kinds' own lists come with the answer, unless they are known or being read already. */
  private _loadAtOnce(sync: boolean): Observable<LoadedList> {
    const list = this._request.getLocked(this._endPoints.GetProducts, { params: { with_blocked: true, sync } }).pipe(
      map(({ Data }) => this._toList(Data as ProductListDto)),
      shareReplay(1),
    );
    this._readOnceFor(ProductService.ACCOUNT_LIST_KEY, () => list.pipe(map(({ Accounts }) => Accounts)));
    this._readOnceFor(ProductService.CARD_LIST_KEY, () => list.pipe(map(({ Cards }) => Cards)));
    this._readOnceFor(ProductService.CREDIT_LIST_KEY, () => list.pipe(map(({ Credits }) => Credits)));
    this._readOnceFor(ProductService.DEPOSIT_LIST_KEY, () => list.pipe(map(({ Deposits }) => Deposits)));
    return list.pipe(map((products) => ({ list: products, isComplete: true })));
  }

  private _loadSeparately(): Observable<LoadedList> {
    const { CatchErrors, OffGetAccounts, OffGetCards, OffGetCredits, OffGetDeposits } = this._options;
    let isComplete = true;
    const read = <T>(kind: Observable<T[] | null>, isOff = false): Observable<T[]> => {
      if (isOff) return of([]);
      return kind.pipe(
        map((products) => products ?? []),
        catchError((error) => {
          isComplete = false;
          return CatchErrors ? of([]) : throwError(() => error);
        }),
      );
    };
    const catchErrors = false; // here, to know of them
    return forkJoin([
      read(this.getCards({ catchErrors }), OffGetCards),
      read(this.getAccounts({ catchErrors }), OffGetAccounts),
      read(this.getCredits({ catchErrors }), OffGetCredits),
      read(this.getDeposits({ catchErrors }), OffGetDeposits),
      read(this.getCreditLines({ catchErrors })),
      read(this.getVisiredAccounts()),
    ]).pipe(
      map(([cards, accounts, credits, deposits, creditLines, visiredAccounts]) => {
        const list = new ListProductModel();
        list.Cards = cards;
        list.Accounts = accounts;
        list.Credits = credits;
        list.Deposits = deposits;
        list.setCreditLines(creditLines);
        list.VisiredAccounts = visiredAccounts;
        list.addBinding();
        return { list, isComplete };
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
    return this._data.runCached(ProductService.getProductCacheKey(key), read);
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

  /** Products of different kinds may share an id. Without its list a product can still be renamed. */
  private _findProduct(id: string, type?: ProductTypes): Observable<ProductBaseModel | undefined> {
    return this.getList({ catchErrors: true }).pipe(
      map(({ AllProducts }) => AllProducts.find((product) => product.Id === String(id) && (!type || product.ProductType === type))),
    );
  }

  /** The cache tells only of changes to keys that it knows, and forgets them at each log-out. */
  private _registerKeys(): void {
    for (const key of allKeys) this._data.getCacheKey(ProductService.getProductCacheKey(key));
  }
}

interface LoadedList {
  list: ListProductModel;
  isComplete: boolean;
}

const listKeys: Record<ProductTypes, string> = {
  [ProductTypes.Account]: ProductService.ACCOUNT_LIST_KEY,
  [ProductTypes.Card]: ProductService.CARD_LIST_KEY,
  [ProductTypes.Credit]: ProductService.CREDIT_LIST_KEY,
  [ProductTypes.Deposit]: ProductService.DEPOSIT_LIST_KEY,
  [ProductTypes.CreditLine]: ProductService.CREDIT_LINES_KEY,
};

const allKeys = [ProductService.PRODUCT_LIST_KEY, ...Object.values(listKeys)];

function withoutBlocked<T extends ProductBaseModel>(products: T[]): T[] {
  return products.filter(({ IsBlocked }) => !IsBlocked);
}

/** A physical card is shown once its processing has begun. */
function toCards(data: unknown): CardModel[] {
  return CardModel.prepareData(unwrapResponse<CardDto>(data)).filter(
    ({ IsVirtualCard, ProcStatus }) => IsVirtualCard || ProcStatus !== CardProcStatus.Empty,
  );
}
