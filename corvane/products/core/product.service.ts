import { HttpHeaders } from '@angular/common/http';
import { Injectable, Optional } from '@angular/core';
import { catchError, defer, from, ignoreElements, map, merge, mergeMap, Observable, of, startWith, switchMap, tap, toArray } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { ValueContainer } from 'corvane/core/models/value-container';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { tellFactsChange } from 'corvane/core/storage/changes';
import { companySubject } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { LocalStorage } from 'corvane/core/storage/local-storage';
import { ProductAvaibleActionsService } from 'corvane/products/actions/product-avaible-actions.service';
import { hasAccounts } from './has-accounts';
import { ProductBaseModel } from './models/product-base.model';
import { ProductListVisibilityOptions } from './models/product-list-visibility.options';
import { ProductTypes } from './models/product-types.enum';
import { ProductImagesService } from './product-images.service';
import { ProductLists } from './product-lists';

/** The number of parallel requests that a browser sends to one host. */
const requestsAtOnce = 6;
const visibilityKey = 'product_visibility';

/**
 * The products of the active company. Lists are cached for each company. Call `updateProduct` after a product has changed;
 * `onProductChange` then informs the pages that show products.
 */
@Injectable({ providedIn: 'root' })
export class ProductService extends ProductLists {
  /** The number of documents that await a signature, of the account that was opened last. Null until they have been counted. */
  readonly notSignedCount = companySubject<number | null>(null);

  private readonly _storage = new LocalStorage();
  private readonly _visibility = new ValueContainer(
    new ProductListVisibilityOptions(this._storage.getValue<ProductListVisibilityOptions>(visibilityKey)),
  );

  constructor(
    request: AuthorizedRequestService,
    @Optional() private readonly _actions: ProductAvaibleActionsService | null,
    globalEvents: GlobalEventService,
    data: DataService,
    securityStorage: ISecurityStorageService,
    @Optional() private readonly _images?: ProductImagesService | null,
  ) {
    super(request, data, globalEvents, securityStorage);
  }

  getVisibilityOptions(): ValueContainer<ProductListVisibilityOptions> {
    return this._visibility;
  }

  /** Callers change the present options object and pass it back, so subscribers are informed even if it is the same object. */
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

  /** Hides an account or a credit line for the whole company. Call `updateProduct` afterwards. */
  changeAccountVisibility(number: string, hide: boolean): Observable<unknown> {
    return defer(() => this._request.putLocked(this._endPoints.PutProductVisibility, { number, hidden: hide })).pipe(
      map(readAnswer<unknown>),
    );
  }

  /** Hides the balance of an account. Set the product's `amountHiddenByClient` afterwards. */
  changeBalanceVisibility(number: string, hidden: boolean, company?: string): Observable<unknown> {
    const options = company ? { headers: new HttpHeaders({ clientId: company }) } : undefined;
    return defer(() => this._request.putLocked(this._endPoints.PutBalanceVisibility, { number, hidden }, options)).pipe(
      map(readAnswer<unknown>),
    );
  }

  /**
   * Hides or shows the balances of several accounts. All requests go to the company that is active at the call, as the user may switch
   * to another one meanwhile. Emits the errors when all requests have ended.
   */
  changeBalancesVisibility(numbers: string[], hidden: boolean): Observable<unknown[]> {
    const company = this._data.getPersonalKey();
    const change = (number: string) =>
      this.changeBalanceVisibility(number, hidden, company).pipe(
        ignoreElements(),
        catchError((error: unknown) => of(error)),
      );
    // Hundreds of parallel requests would slow down the phone.
    return from(numbers).pipe(mergeMap(change, requestsAtOnce), toArray());
  }

  /** Saves the user's own name of a product. Set the product's `Alias` afterwards. */
  changeAlias(productId: string, newAlias: string, productType?: ProductTypes): Observable<unknown> {
    const { PutCreditLinesAlias, PutProductAlias } = this._endPoints;
    const path = productType === ProductTypes.CreditLine ? PutCreditLinesAlias : PutProductAlias;
    return this._findKind(productId, productType).pipe(
      switchMap((kind) =>
        this._request.putLocked(path, { id: productId, alias: newAlias }).pipe(
          map(readAnswer<unknown>),
          tap(() => this.updateProduct(kind)),
        ),
      ),
    );
  }

  /** Marks the lists with this kind of products as changed: subscribers are informed, and the next request reads them again. */
  updateProduct(productType?: ProductTypes): void {
    const kind = productType === undefined ? undefined : listKeys[productType];
    if (!productType || productType === ProductTypes.Account) this._forgetAccountDetails();
    this._data.dataChange([ProductService.PRODUCT_LIST_KEY, ...(kind ? [kind] : [])]);
  }

  /** Marks all lists as changed. Pages then read each kind separately and can show it as soon as its answer comes. */
  updateAllKinds(): void {
    this._forgetAccountDetails();
    this._data.dataChange(allProductLists);
  }

  /** Reads all products again. Subscribers are informed when the new ones have been read. */
  updateAllProduct(): Observable<void> {
    this._registerKeys();
    this._forgetAccountDetails();
    const changes = this._data.dataChangeReset(allProductLists);
    return this.getList().pipe(
      map(() => {
        changes.forEach((change) => change.next(null));
        tellFactsChange();
      }),
    );
  }

  /** Emits after lists have been marked as changed and after a switch of the company. Subscribe again after a new login. */
  onProductChange(): Observable<unknown> {
    this._registerKeys();
    return this._data.onDataChange(allProductLists);
  }

  /** Whether the company has accounts. Emits the last known value at once, and again after each answer or switch of the company. */
  hasAccounts(): Observable<boolean> {
    const answers = defer(() => this.onProductChange()).pipe(
      startWith(undefined),
      switchMap(() => this.getAccounts({ catchErrors: true, withBlocked: true }).pipe(startWith(undefined))),
    );
    return merge(this._accountsFound, answers).pipe(map(() => hasAccounts()));
  }

  /** Adds the data that don't come from the server: visibility, picture and actions. */
  setProductsData(products: ProductBaseModel[]): Observable<unknown> {
    const hidden = new Set(this._visibility.Value?.HiddenProductIds);
    for (const product of products) {
      product.IsShow = !hidden.has(product.Id);
      if (this._images) product.ImageSrc = this._images.getProductImg(product);
    }
    return this._actions ? this._actions.updateActions(products) : of(null);
  }

  /** Undefined if the list can't be read: the product can be renamed without its kind. */
  private _findKind(id: string, type?: ProductTypes): Observable<ProductTypes | undefined> {
    if (type) return of(type);
    return this.getList({ catchErrors: true }).pipe(
      map(({ AllProducts }) => AllProducts.find((product) => product.Id === String(id))?.ProductType),
    );
  }

  private _forgetAccountDetails(): void {
    for (const tag of accountDetails) this._data.dataChangeTag(tag);
  }

  /** Registers the keys in the cache, which reports only changes of registered keys and forgets them at each logout. */
  private _registerKeys(): void {
    for (const key of allProductLists) this._data.getCacheKey(ProductService.getProductCacheKey(key));
  }
}

const listKeys: Record<ProductTypes, string> = {
  [ProductTypes.Account]: ProductService.ACCOUNT_LIST_KEY,
  [ProductTypes.Card]: ProductService.CARD_LIST_KEY,
  [ProductTypes.Credit]: ProductService.CREDIT_LIST_KEY,
  [ProductTypes.Deposit]: ProductService.DEPOSIT_LIST_KEY,
  [ProductTypes.CreditLine]: ProductService.CREDIT_LINES_KEY,
};

/** The cache keys of all product lists. */
export const allProductLists = [ProductService.PRODUCT_LIST_KEY, ...Object.values(listKeys)];

/** The cached details of accounts that become outdated together with the accounts. */
const accountDetails = [
  ProductService.ACCOUNT_CARD_INDEX,
  ProductService.ACCOUNT_STATEMENTS,
  ProductService.ACCOUNT_STAYS,
  ProductService.RKO_PACKAGES_KEY,
];
