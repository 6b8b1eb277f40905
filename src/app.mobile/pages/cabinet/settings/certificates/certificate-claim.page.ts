/*
 * Carries a certificate claim from its form to the page of certificates. `begin` resumes a kept
 * form or reads a new one through `_fill`, and a subclass calls `_send` with its document type.
 * Sending creates the request, ends the form with the new document's id and then navigates.
 */
import { Directive, inject } from '@angular/core';
import { Observable, switchMap } from 'rxjs';

import type { KeptForm } from 'corvane/core/application/back/drafts';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';

/**
 * Derived from the parameter of `createCSR`, so a form must suit both that call and the keeping of
 * drafts.
 */
type ClaimForm = Parameters<CryptoFormManagerBaseService['createCSR']>[0] & KeptForm;

/** A claim for a certificate. After sending it, the user returns to the page of certificates. */
@Directive()
export abstract class CertificateClaimPage<TForm extends ClaimForm> extends KeptFormPage<TForm> {
  readonly reading = new Reading(() => this._fill(), { show: (form) => this.open(() => form), isFixed: true });

  protected readonly _manager = inject(CryptoFormManagerBaseService);

  override begin(): void {
    // A resumed form keeps what the user entered; reading anew would replace it.
    if (!this.resume()) this.reading.readAnew();
  }

  /** Creates the form with the data of the bank and of the user's tokens. */
  protected abstract _fill(): Observable<TForm>;

  protected _send(form: TForm, type: DocumentTypes): void {
    // Ignores a second tap while the claim is being sent, which would otherwise create another
    // request.
    if (form.isUnderWay) return;
    this.work(form, this._manager.createCSR(form))
      .pipe(
        switchMap((id) => {
          // Passed on as a function because the id is known only now, while `end` receives the
          // showing of the document as a step to run.
          const show = () => this._ending.show(new DocumentIdentity(DocumentModules.doc, type, id), 'sent');
          return this.end(form, 'sent', show);
        }),
      )
      .subscribe({
        next: () => this._ending.goOn(this._page, ['/cabinet/settings/certificates']),
        error: (failure) => this._modals.showError(failure),
      });
  }
}
