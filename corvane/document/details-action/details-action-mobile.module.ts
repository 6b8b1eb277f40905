/*
 * Lets code built on NgModules import and use the standalone action strip.
 */
import { NgModule } from '@angular/core';

import { DetailsActionMobileComponent } from './details-action-mobile.component';

@NgModule({ imports: [DetailsActionMobileComponent], exports: [DetailsActionMobileComponent] })
export class DetailsActionMobileModule {}
