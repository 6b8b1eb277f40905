import { Directive, inject, OnInit } from '@angular/core';
import { EMPTY, Observable, switchMap } from 'rxjs';

import type { KeptForm } from 'corvane/core/application/back/drafts';
import { Reading } from 'corvane/core/http-requests/reading';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { describeSending } from 'corvane/document/form/document-outcome';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { KeptFormPage } from 'src/app.mobile/shared/kept-form.page';

type ClaimForm = Parameters<CryptoFormManagerBaseService['createCSR']>[0] & KeptForm;

/** A claim for a certificate. After sending it, the user returns to the page of certificates. */
@Directive()
export abstract class CertificateClaimPage<TForm extends ClaimForm> extends KeptFormPage<TForm> implements OnInit {
  readonly reading = new Reading(() => this._fill(), { show: (form) => this.open(() => form), isFixed: true });

  protected readonly _manager = inject(CryptoFormManagerBaseService);

  ngOnInit(): void {
    if (!this.resume()) this.reading.readAnew();
  }

  /** Creates the form with the data of the bank and of the user's tokens. */
  protected abstract _fill(): Observable<TForm>;

  /** If the user is on another page when the claim is sent, they get a short notice and stay there. */
  protected _send(form: TForm, type: DocumentTypes): void {
    if (form.isUnderWay) return;
    this.work(form, this._manager.createCSR(form))
      .pipe(
        switchMap((id) => {
          const isSeen = this._drafts.isSeen(form);
          this._drafts.end(form);
          if (isSeen) return this._ending.show(new DocumentIdentity(DocumentModules.doc, type, id), 'sent');
          NotificationsService.showMessage(describeSending('sent', true));
          return EMPTY;
        }),
      )
      .subscribe({
        next: () => this._ending.goOn(this._page, ['/cabinet/settings/certificates']),
        error: (failure) => this._modals.showError(failure),
      });
  }
}
