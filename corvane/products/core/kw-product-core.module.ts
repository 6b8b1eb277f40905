import { NgModule } from '@angular/core';

import { AppProductActionService } from 'corvane/products/actions/app-product-action.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';

/** Provides the app's product actions to the pages of the cabinet. */
@NgModule({ providers: [{ provide: ProductActionService, useExisting: AppProductActionService }] })
export class KwProductCoreModule {}
