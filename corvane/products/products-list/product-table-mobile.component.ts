/*
 * Adapts the grouped product table to mobile screens, where cards appear under their accounts
 * instead of in a group. The base class builds the groups whenever `products` is set, and the
 * override then removes the one for cards. Direct selection is inherited and acts at once, while a
 * choice from a product's menu waits until the menu has closed. The remaining methods answer the
 * template's questions about missing kinds, card orders and the class of a product.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { CreditTableItemMobileComponent } from 'corvane/products/credits/components/credit-table-item-mobile.component';
import { DepositTableItemMobileComponent } from 'corvane/products/deposits/components/deposit-table-item-mobile.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { AccountTableItemMobileComponent } from './account-table-item-mobile.component';
import { ProductCreateButtonMobileComponent } from './product-create-button-mobile.component';
import { ProductTableGroupViewModel } from './product-table-group.view-model';
import { ProductTableComponent } from './product-table.component';

/** The time in milliseconds that the menu needs to close. The action runs after it, as it may change the list. */
const menuDelay = 300;

@Component({
  selector: 'product-table',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountTableItemMobileComponent,
    CreditTableItemMobileComponent,
    CustomIconComponent,
    DepositTableItemMobileComponent,
    ProductCreateButtonMobileComponent,
    TranslatePipe,
  ],
  animations: [getSoftHeightAnimation()],
  templateUrl: './product-table-mobile.component.html',
  styleUrl: './product-table-mobile.component.scss',
})
export class ProductTableMobileComponent extends ProductTableComponent {
  /**
   * `Titles` is static, so the new heading applies to account groups of other tables too. `Title`
   * looks it up on each read, which means that existing groups also change.
   */
  constructor(
    productAction: ProductActionService,
    globalEvents: GlobalEventService,
    private readonly _modal: IModalService,
  ) {
    super(productAction, globalEvents);
    ProductTableGroupViewModel.Titles['Account'] = 'Счета и карты';
  }

  /** Cards have no group of their own, as they are shown under their accounts. */
  override initProducts(products: ProductBaseModel[]): void {
    // The base method assigns `Groups` anew, so the filter has to come after it. It runs for each
    // new list, as the `products` setter calls this override.
    super.initProducts(products);
    this.Groups = this.Groups.filter(({ Type }) => Type !== ProductTypes.Card);
  }

  /**
   * True when the company has no product of the kind. Until `productInited` is set the answer is
   * false, so that a list still loading doesn't look like an empty one.
   */
  needProduct(productType: ProductTypes): boolean {
    return this.productInited && !this.Groups.some(({ Type, Items }) => Type === productType && Items.length);
  }

  /**
   * The model is captured now, so the delayed action gets it even if the list is replaced in the
   * meantime.
   */
  selectMenu(model: ProductBaseModel, action: string): void {
    setTimeout(() => this._productAction.handleProductAction(model, action), menuDelay);
  }

  inDevelop(): void {
    this._modal.showInfo('Раздел в разработке');
  }

  /**
   * There is no product to act on yet, hence the null.
   */
  createCardCallback(): void {
    this._productAction.handleProductAction(null, ProductActionTypes.create_card);
  }

  /** Whether the app has a page to order a card. */
  protected get canCreateCard(): boolean {
    // An unset flag counts as permission.
    return !this._productAction.WithoutCardOrder;
  }

  /**
   * This and the next two methods narrow a product to its class, so that the template can read
   * fields the base model lacks. Another class gives undefined.
   */
  protected asAccount(product: ProductBaseModel): AccountModel | undefined {
    return product instanceof AccountModel ? product : undefined;
  }

  protected asCredit(product: ProductBaseModel): CreditModel | undefined {
    return product instanceof CreditModel ? product : undefined;
  }

  protected asDeposit(product: ProductBaseModel): DepositModel | undefined {
    return product instanceof DepositModel ? product : undefined;
  }
}
