/*
 * Imports the button module for itself and exports nothing to its importers.
 */
import { NgModule } from '@angular/core';

import { UiButtonModule } from './components/ui-button/ui-button.module';

@NgModule({ imports: [UiButtonModule] })
export class FormFlowMobileModule {}
