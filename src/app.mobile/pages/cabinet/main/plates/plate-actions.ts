/*
 * Carries out what the user does on the plates, changing the shared product models and telling the
 * bank. Switching all balances runs through hideBalances, _changeBalances and endHiding, and
 * followSwitch applies the same choice to products that arrive later. Hiding a product goes
 * through _move, which lets the subclass sort the plates again by _show. The subclass also has to
 * keep groupedAccounts up to date, as the switch works on that list.
 */
import { Directive, NgZone } from '@angular/core';
import { catchError, EMPTY, finalize, Observable, take, takeUntil, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { ProductContextMenuItemCorporateViewModel } from 'corvane/products/products-list/components/product-context-menu-item-corporate.view-model';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { getPlateKey, SmallPlatesHost } from 'corvane/products/products-list/components/small-plates-host';
import { ProductMenuPersonalMobileComponent } from 'corvane/products/products-list/product-menu-personal-mobile.component';
import { isHiddenByClient } from './build-plates';
import { PlateDataLoaders } from './plate-data-loaders';

const kindsWithPage = [ProductTypes.Account, ProductTypes.Deposit, ProductTypes.Credit, ProductTypes.CreditLine];

/** The user's actions on the plates: hiding and showing products and balances, renaming, copying requisites. */
@Directive()
export abstract class PlateActions extends PlateDataLoaders implements SmallPlatesHost {
  /**
   * Holds the key of one plate, so closing another plate leaves this one as it is.
   */
  swipedPlate?: string;
  /** The products whose balances are hidden and shown together. */
  groupedAccounts: ProductBaseModel[] = [];
  /**
   * During a switch this keeps the state from before it, and isTotalHidden inverts it.
   */
  hasAccountWithHidden = false;
  hiddingLoader = false;

  /**
   * Identifies the running switch: a fresh object for each one, undefined once it has ended.
   */
  private _switching?: object;
  /** The last choice of the user for all balances. */
  private _areHidden?: boolean;

  constructor(
    productService: ProductService,
    creditService: CreditService,
    protected readonly _modal: IModalService,
    protected readonly _zone: NgZone,
  ) {
    super(productService, creditService);
  }

  /** The total changes at once, like the single balances, without waiting for the bank. */
  get isTotalHidden(): boolean {
    // With hidden balances and no switch running, true !== false gives true. Once the switch to
    // show them starts, true !== true gives false, so the total appears before the bank has
    // answered.
    return this.hasAccountWithHidden !== this.hiddingLoader;
  }

  checkHiddenAccounts(): void {
    this.hasAccountWithHidden = this.groupedAccounts.some(({ amountHiddenByClient }) => amountHiddenByClient);
  }

  hideBalances(): void {
    // Has to come before _changeBalances, which overwrites the flags that are read here.
    this.checkHiddenAccounts();
    this.hiddingLoader = true;
    // One hidden balance is enough for the switch to show them all; they are hidden only if none
    // was hidden before.
    this._areHidden = !this.hasAccountWithHidden;
    // An answer to an earlier switch holds another object, fails the comparison below and so can't
    // end this one.
    const switching = (this._switching = {});
    this._changeBalances(this.groupedAccounts, this._areHidden, () => {
      // The plates may show another company by now.
      if (switching === this._switching) this.endHiding(!this.hasAccountWithHidden);
    });
  }

  /** Changes the plate itself, so the list needn't be read again. */
  hideBalance(product: ProductBaseModel, hidden: boolean): Observable<unknown> {
    // finalize also runs after a refusal or when the caller unsubscribes, so the product takes the
    // new state in these cases too.
    return this._productService.changeBalanceVisibility(getVisibilityNumber(product), hidden).pipe(
      catchError((error) => this._reportError(error)),
      finalize(() => (product.amountHiddenByClient = hidden)),
    );
  }

  /** The plate changes its place at once, and back if the bank refuses. */
  hide(product: ProductBaseModel, hide: boolean, id: string): void {
    this._move(product, hide);
    // The error branch of tap has to stand before catchError, which turns the error into an empty
    // end; after it, the plate wouldn't move back. finalize runs on success, on refusal and when
    // the component is destroyed.
    this._productService
      .changeAccountVisibility(getVisibilityNumber(product), hide)
      .pipe(
        tap({
          next: () =>
            this._modal.showSuccess(hide ? 'Скрыто. Показать снова можно в разделе «Скрытые счета»' : 'Снова на главной странице'),
          error: () => this._move(product, !hide),
        }),
        catchError((error) => this._reportError(error)),
        takeUntil(this._destroyed),
        finalize(() => {
          this._productService.updateProduct(product.ProductType);
          this.closeSlidingItem(id);
        }),
      )
      .subscribe();
  }

  closeSlidingItem(id: string): void {
    if (this.swipedPlate === id) this.swipedPlate = undefined;
  }

  canOpen({ ProductType }: ProductBaseModel): boolean {
    return kindsWithPage.includes(ProductType);
  }

  isHidden(product: ProductBaseModel): boolean {
    return isHiddenByClient(product);
  }

  toggleHidden(product: ProductBaseModel): void {
    // The key lets hide close the swiped plate at the end, as it is compared with swipedPlate.
    this.hide(product, !this.isHidden(product), getPlateKey(product));
  }

  openMenu(plate: ProductListItemBaseComponent): void {
    const product = plate.model?.Model;
    if (!product) return;
    const visibility = this.isHidden(product) ? ProductActionTypes.show : ProductActionTypes.hide;
    const copies = [ProductActionTypes.copyReqDetails, ProductActionTypes.copySwiftRequisites];
    // Renaming comes first and the visibility last; the copy actions between them appear only if
    // the product allows them. With copySwiftRequisites alone, the menu has three entries.
    const actions = [ProductActionTypes.rename, ...copies.filter((action) => product.AvaibleActions.includes(action)), visibility];

    const container = this._modal.showModal(ProductMenuPersonalMobileComponent);
    const menu = container.InnerComponent.instance;
    menu.initialize(actions.map((action) => ProductContextMenuItemCorporateViewModel.createModel(action)));
    menu.submit.pipe(take(1)).subscribe(({ Action }) => {
      // The visibility is changed here, while other actions go to the plate's own component.
      if (Action === visibility) this.toggleHidden(product);
      else plate.selectMenu(Action);
    });
    menu.cancel.pipe(take(1)).subscribe(() => container.close());
    void container.open();
  }

  /** Products that come after the user has hidden or shown all balances follow that choice. */
  protected followSwitch(late: ProductBaseModel[]): void {
    // Undefined before the first switch. No Boolean equals that, so others then holds all late
    // products, and the check for undefined has to stop them from being changed.
    const hidden = this._areHidden;
    const others = late.filter(({ amountHiddenByClient }) => Boolean(amountHiddenByClient) !== hidden);
    if (hidden === undefined || !others.length) return;
    this._changeBalances(others, hidden);
    // While a switch is running the old state has to stay, because hideBalances inverts it when
    // the answer comes.
    if (!this.hiddingLoader) this.checkHiddenAccounts();
  }

  protected endHiding(hasHidden: boolean): void {
    // An answer that is still on its way no longer matches after this, so its end callback does
    // nothing.
    this._switching = undefined;
    this.hiddingLoader = false;
    this.hasAccountWithHidden = hasHidden;
  }

  /** Sorts the plates into their blocks again. */
  protected abstract _show(): void;

  /** The new state is shown at once, also if the bank refuses some of the changes. */
  private _changeBalances(products: ProductBaseModel[], hidden: boolean, end = () => {}): void {
    for (const product of products) product.amountHiddenByClient = hidden;
    // Runs inside the zone again, so that Angular notices the end. Of several failures only the
    // first is shown.
    const finish = (failures: unknown[]) => {
      if (failures.length) this._modal.showError(failures[0]);
      end();
    };
    // Outside Angular's zone: otherwise each of hundreds of answers would redraw the page.
    this._zone.runOutsideAngular(() =>
      this._productService
        .changeBalancesVisibility(products.map(getVisibilityNumber), hidden)
        .subscribe((failures) => this._zone.run(() => finish(failures))),
    );
  }

  private _move(product: ProductBaseModel, hidden: boolean): void {
    // Kept as the text 'true' or 'false', unlike the boolean amountHiddenByClient.
    product.hiddenByClient = String(hidden);
    this._show();
  }

  private _reportError(error: unknown): Observable<never> {
    this._zone.run(() => this._modal.showError(error));
    // Ends the stream without a value, so a subscriber sees a normal completion instead of an
    // error.
    return EMPTY;
  }
}

/**
 * Credit lines are addressed by their formatted number, other products by the plain one.
 */
function getVisibilityNumber(product: ProductBaseModel): string {
  return product instanceof CreditLineModel ? product.FormattedNumber : product.Number;
}
