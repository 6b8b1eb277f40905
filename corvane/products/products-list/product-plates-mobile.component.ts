/*
 * Gives the inherited product list a carousel look, with separate item components for accounts,
 * cards, credits and deposits. It adds no logic of its own: the base class keeps the products in
 * `Items` and handles their selection.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { AccountPlatesItemMobileComponent } from 'corvane/products/accounts/components/account-plates-item-mobile.component';
import { CardPlatesItemMobileComponent } from 'corvane/products/cards/components/card-plates-item-mobile.component';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { CreditPlatesItemMobileComponent } from 'corvane/products/credits/components/credit-plates-item-mobile.component';
import { DepositPlatesItemMobileComponent } from 'corvane/products/deposits/components/deposit-plates-item-mobile.component';
import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';
import { ProductPlatesComponent } from './product-plates.component';

/** The products as slides. */
@Component({
  selector: 'product-plates',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountPlatesItemMobileComponent,
    CardPlatesItemMobileComponent,
    CarouselComponent,
    CreditPlatesItemMobileComponent,
    DepositPlatesItemMobileComponent,
  ],
  templateUrl: './product-plates-mobile.component.html',
  styleUrl: './product-plates-mobile.component.scss',
})
export class ProductPlatesMobileComponent extends ProductPlatesComponent {
  /**
   * A template can reach only members of its class, not imported names, so the enum is exposed as
   * a field for comparing product kinds there.
   */
  protected readonly types = ProductTypes;
}
