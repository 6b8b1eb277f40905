import { HttpHeaders } from '@angular/common/http';
import { Injectable, Optional } from '@angular/core';
import { catchError, defer, from, ignoreElements, map, mergeMap, Observable, of, startWith, switchMap, tap, toArray } from 'rxjs';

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
import { ProductBaseModel } from './models/product-base.model';
import { ProductListVisibilityOptions } from './models/product-list-visibility.options';
import { ProductTypes } from './models/product-types.enum';
import { ProductImagesService } from './product-images.service';
import { hasAccountsKey, ProductLists } from './product-lists';

/** As many as a browser sends to one host. */
const requestsAtOnce = 6;
const visibilityKey = 'product_visibility';

/**
 * What the active company keeps with the bank. Lists are read once and kept for each company; whoever changes a product says
 * so with `updateProduct`, and whoever shows products listens to `onProductChange`.
 */
@Injectable({ providedIn: 'root' })
export class ProductService extends ProductLists {
  /** How many documents wait for a signature, once somebody has counted them. */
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
      map(readAnswer<unknown>),
    );
  }

  /** Hides the balance of an account. Callers then set the product's `amountHiddenByClient`. */
  changeBalanceVisibility(number: string, hidden: boolean, company?: string): Observable<unknown> {
    const options = company ? { headers: new HttpHeaders({ clientId: company }) } : undefined;
    return defer(() => this._request.putLocked(this._endPoints.PutBalanceVisibility, { number, hidden }, options)).pipe(
      map(readAnswer<unknown>),
    );
  }

  /**
   * Hides or shows the balances of a whole list for the company that is active now: the user may go on to another meanwhile.
   * Yields what failed, once all have been asked for.
   */
  changeBalancesVisibility(numbers: string[], hidden: boolean): Observable<unknown[]> {
    const company = this._data.getPersonalKey();
    const change = (number: string) =>
      this.changeBalanceVisibility(number, hidden, company).pipe(
        ignoreElements(),
        catchError((error: unknown) => of(error)),
      );
    // Hundreds of requests at a time would hold up the phone.
    return from(numbers).pipe(mergeMap(change, requestsAtOnce), toArray());
  }

  /** Gives a product a name of the user's own; callers set the product's `Alias`. */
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

  /** The lists that hold the kind are out of date: they are read again when somebody asks, and their listeners are told. */
  updateProduct(productType?: ProductTypes): void {
    const kind = productType === undefined ? undefined : listKeys[productType];
    if (!productType || productType === ProductTypes.Account) this._forgetAccountDetails();
    this._data.dataChange([ProductService.PRODUCT_LIST_KEY, ...(kind ? [kind] : [])]);
  }

  /** Everything is out of date. Who shows products reads each kind anew, and has it as soon as the bank has answered. */
  updateAllKinds(): void {
    this._forgetAccountDetails();
    this._data.dataChange(allProductLists);
  }

  /** Reads all products anew; their listeners are told once the new ones are there. */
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

  /** Yields after lists were marked as changed, and after a switch of the company. Listen anew after a log-in. */
  onProductChange(): Observable<unknown> {
    this._registerKeys();
    return this._data.onDataChange(allProductLists);
  }

  /** Whether the company has accounts: as far as that is known, and again with each answer, also after a switch. */
  hasAccounts(): Observable<boolean> {
    return defer(() => this.onProductChange()).pipe(
      startWith(undefined),
      switchMap(() => this.getAccounts({ catchErrors: true, withBlocked: true }).pipe(startWith(undefined))),
      map(() => localStorage.getItem(hasAccountsKey) === 'true'),
    );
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

  /** Without its list a product can still be renamed. */
  private _findKind(id: string, type?: ProductTypes): Observable<ProductTypes | undefined> {
    if (type) return of(type);
    return this.getList({ catchErrors: true }).pipe(
      map(({ AllProducts }) => AllProducts.find((product) => product.Id === String(id))?.ProductType),
    );
  }

  private _forgetAccountDetails(): void {
    for (const tag of accountDetails) this._data.dataChangeTag(tag);
  }

  /** The cache tells only of changes to keys that it knows, and forgets them at each log-out. */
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

/** All that the products are kept under. */
export const allProductLists = [ProductService.PRODUCT_LIST_KEY, ...Object.values(listKeys)];

/** What is kept of single accounts and goes out of date with them. */
const accountDetails = [
  ProductService.ACCOUNT_CARD_INDEX,
  ProductService.ACCOUNT_STATEMENTS,
  ProductService.ACCOUNT_STAYS,
  ProductService.RKO_PACKAGES_KEY,
];
