/*
 * Makes the standalone details action component available to code that imports an NgModule.
 */
import { NgModule } from '@angular/core';

import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';

@NgModule({ imports: [DetailsActionMobileComponent], exports: [DetailsActionMobileComponent] })
export class DetailsActionMobileModule {}
