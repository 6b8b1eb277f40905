import { NgModule } from '@angular/core';

import { BlockInfoMobileComponent } from 'corvane/products/actions/block-info-mobile.component';
import { RenameExecutorMobileComponent } from 'corvane/products/actions/rename-executor-mobile.component';
import { NameGroupProductPipe } from 'corvane/other-front-ends/products/core/name-group-product.pipe';
import { ProductNumberFormatPipe } from 'corvane/other-front-ends/products/core/product-number-format.pipe';
import { ProductContextMenuMobileComponent } from 'corvane/products/products-list/components/product-context-menu-mobile.component';
import { ProductInfoTableComponent } from 'corvane/products/products-list/components/product-info-table.component';

const widgets = [
  BlockInfoMobileComponent,
  NameGroupProductPipe,
  ProductContextMenuMobileComponent,
  ProductInfoTableComponent,
  ProductNumberFormatPipe,
  RenameExecutorMobileComponent,
];

/** The common components for all kinds of products. */
@NgModule({ imports: widgets, exports: widgets })
export class ProductsMobileModule {}
