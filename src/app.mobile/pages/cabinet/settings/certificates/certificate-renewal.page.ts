/*
 * Offers the form for renewing a certificate and sends it as a claim of the renewal type.
 * CertificateClaimPage does the rest: it calls `_fill` when there is no kept form to resume, and
 * after sending it leads back to the certificates. This class therefore supplies just the kind of
 * form and the document type.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CryptoProviderRegenerateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-regenerate-csr.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { CertificateClaimPage } from './certificate-claim.page';

/** Requests a new certificate in place of one that expires. */
@Component({
  selector: 'certificate-renewal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    KeyValueComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './certificate-renewal.page.html',
  styleUrl: './certificates.scss',
})
export class CertificateRenewalPage extends CertificateClaimPage<CryptoProviderRegenerateCSRViewModel> {
  submit(): void {
    // Without a form, as before the reading has finished, submitting does nothing. The type
    // becomes part of the identity of the document shown after sending, so it has to match this
    // kind of claim.
    if (this.Model) this._send(this.Model, DocumentTypes.cert_regen_req);
  }

  protected _fill(): Observable<CryptoProviderRegenerateCSRViewModel> {
    // Hands the manager a new, empty view model at each call, so a repeated reading doesn't build
    // on values from an earlier one.
    return this._manager.setupRegenerateCSRModel(new CryptoProviderRegenerateCSRViewModel());
  }
}
