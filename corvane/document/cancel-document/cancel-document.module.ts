import { NgModule } from '@angular/core';

import { SigningModule } from 'corvane/signing/form-manager/signing.module';
import { CancelDocumentCreateMobileComponent } from './cancel-document-create-mobile.component';
import { CancelDocumentComponent } from './cancel-document.component';

/** The revocation of a document, with the services for its signature. */
@NgModule({
  imports: [CancelDocumentComponent, CancelDocumentCreateMobileComponent, SigningModule],
  exports: [CancelDocumentComponent, CancelDocumentCreateMobileComponent],
})
export class CancelDocumentModule {}
