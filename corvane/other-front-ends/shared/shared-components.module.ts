import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';

import { SharedMobileModule } from './shared-mobile.module';
import { SharedModule } from './shared.module';

/** For front ends that are built of modules. The cabinet provides the signing, once for all features. */
@NgModule({ exports: [FormsModule, ReactiveFormsModule, SharedMobileModule, SharedModule] })
export class SharedComponentsModule {}
