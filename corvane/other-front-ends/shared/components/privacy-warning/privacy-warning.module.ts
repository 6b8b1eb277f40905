/*
 * Lets code based on NgModules use the standalone warning component.
 */
import { NgModule } from '@angular/core';

import { PrivacyWarningComponent } from './privacy-warning.component';

@NgModule({ imports: [PrivacyWarningComponent], exports: [PrivacyWarningComponent] })
export class PrivacyWarningModule {}
