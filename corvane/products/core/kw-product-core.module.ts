import { NgModule } from '@angular/core';

import { AppProductActionService } from 'corvane/products/actions/app-product-action.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';

/** For the cabinet's routes: wherever product actions are asked for, the app's own answer. */
@NgModule({ providers: [{ provide: ProductActionService, useExisting: AppProductActionService }] })
export class KwProductCoreModule {}
