/*
 * Offers the standalone `kw-ui-button` to code that imports Angular modules.
 */
import { NgModule } from '@angular/core';

import { KwUiButtonComponent } from './kw-ui-button.component';

@NgModule({ imports: [KwUiButtonComponent], exports: [KwUiButtonComponent] })
export class UiButtonModule {}
