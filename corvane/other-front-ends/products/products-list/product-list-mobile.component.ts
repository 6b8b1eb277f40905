import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';

import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductListVisibilityOptions } from 'corvane/products/core/models/product-list-visibility.options';
import { ProductService } from 'corvane/products/core/product.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { ProductListComponent } from './product-list.component';
import { ProductTableMobileComponent } from 'corvane/products/products-list/product-table-mobile.component';

/** All products of the company, including hidden ones, which can be made visible again here. */
@Component({
  selector: 'product-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoadStateComponent, ProductTableMobileComponent],
  template: `
    <div class="mainPage__block dashbord__productsBlock">
      <kw-load-state skeleton="accountsList" [of]="reading">
        <product-table [productInited]="onLoad" [products]="products" (selected)="selected.emit($event)" />
      </kw-load-state>
    </div>
  `,
})
export class ProductListMobileComponent extends ProductListComponent {
  @Output() readonly selected = new EventEmitter<ProductBaseModel>();

  constructor(productService: ProductService) {
    super(productService);
    const options = productService.getVisibilityOptions().Value ?? new ProductListVisibilityOptions();
    options.ShowBlocked = true;
    options.ShowHidden = { Accounts: true, Cards: true, Credits: true, Deposits: true };
    productService.updateVisibilityOptions(options);
  }
}
