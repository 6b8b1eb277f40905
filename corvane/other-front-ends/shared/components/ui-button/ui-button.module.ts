/*
 * Lets code based on NgModules use the standalone button component.
 */
import { NgModule } from '@angular/core';

import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

@NgModule({ imports: [KwUiButtonComponent], exports: [KwUiButtonComponent] })
export class UiButtonModule {}
