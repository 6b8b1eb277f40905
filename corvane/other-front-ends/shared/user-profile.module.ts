/*
 * Imports the shared module for itself and exports nothing to its importers.
 */
import { NgModule } from '@angular/core';

import { SharedModule } from './shared.module';

@NgModule({ imports: [SharedModule] })
export class UserProfileModule {}
