import { NgModule } from '@angular/core';

import { ProductListItemGenericComponent } from 'corvane/products/products-list/components/product-list-item-generic.component';
import { ProductCreateButtonMobileComponent } from 'corvane/products/products-list/product-create-button-mobile.component';
import { ProductInfoMobileComponent } from './product-info-mobile.component';
import { ProductInfoSendPersonalMobileComponent } from 'corvane/products/products-list/product-info-send-personal-mobile.component';
import { ProductListMobileComponent } from './product-list-mobile.component';
import { ProductMenuPersonalMobileComponent } from 'corvane/products/products-list/product-menu-personal-mobile.component';
import { ProductPlatesListMobileComponent } from 'corvane/products/products-list/product-plates-list-mobile.component';
import { ProductPlatesMobileComponent } from 'corvane/products/products-list/product-plates-mobile.component';
import { ProductTableMobileComponent } from 'corvane/products/products-list/product-table-mobile.component';

const lists = [
  ProductTableMobileComponent,
  ProductPlatesMobileComponent,
  ProductListItemGenericComponent,
  ProductMenuPersonalMobileComponent,
  ProductInfoMobileComponent,
  ProductInfoSendPersonalMobileComponent,
  ProductListMobileComponent,
  ProductPlatesListMobileComponent,
  ProductCreateButtonMobileComponent,
];

/** The lists of the company's products. */
@NgModule({ imports: lists, exports: lists })
export class ProductListMobileModule {}
