import { NgModule } from '@angular/core';

import { SigningModule } from 'corvane/other-front-ends/signing/form-manager/signing.module';
import { CancelDocumentCreateMobileComponent } from 'corvane/document/cancel-document/cancel-document-create-mobile.component';
import { CancelDocumentComponent } from 'corvane/document/cancel-document/cancel-document.component';

/** The revocation of a document, with the services for its signature. */
@NgModule({
  imports: [CancelDocumentComponent, CancelDocumentCreateMobileComponent, SigningModule],
  exports: [CancelDocumentComponent, CancelDocumentCreateMobileComponent],
})
export class CancelDocumentModule {}
