import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';

import { SigningFormManagerService } from 'corvane/signing/form-manager/signing-form-manager.service';
import { SigningService } from 'corvane/signing/signing.service';
import { SharedMobileModule } from './shared-mobile.module';
import { SharedModule } from './shared.module';

/** Gives every feature that imports it its own signing services. */
@NgModule({
  imports: [FormsModule, ReactiveFormsModule, SharedMobileModule, SharedModule],
  providers: [SigningFormManagerService, SigningService],
})
export class SharedComponentsModule {}
