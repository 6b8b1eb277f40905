/*
 * Bundles the components of the mobile product lists, so that an Angular module that imports this
 * one can use them in its templates. The module declares nothing itself and only passes the
 * components on.
 */
import { NgModule } from '@angular/core';

import { ProductListItemGenericComponent } from 'corvane/products/products-list/components/product-list-item-generic.component';
import { ProductCreateButtonMobileComponent } from './product-create-button-mobile.component';
import { ProductInfoMobileComponent } from './product-info-mobile.component';
import { ProductInfoSendPersonalMobileComponent } from './product-info-send-personal-mobile.component';
import { ProductListMobileComponent } from './product-list-mobile.component';
import { ProductMenuPersonalMobileComponent } from './product-menu-personal-mobile.component';
import { ProductPlatesListMobileComponent } from './product-plates-list-mobile.component';
import { ProductPlatesMobileComponent } from './product-plates-mobile.component';
import { ProductTableMobileComponent } from './product-table-mobile.component';

/**
 * One array serves as both imports and exports, because Angular lets a module export a standalone
 * component only if it also imports it. A component added here becomes available to importing
 * modules at once.
 */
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
