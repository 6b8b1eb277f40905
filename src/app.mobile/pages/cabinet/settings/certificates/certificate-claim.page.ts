import { Directive, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { Observable, Subject, switchMap, takeUntil } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

type ClaimForm = Parameters<CryptoFormManagerBaseService['createCSR']>[0] & { unsubscribeFromChanges(): void };

/** A claim to the bank for a certificate; once it is sent, the user is back at their certificates. */
@Directive()
export abstract class CertificateClaimPage<TForm extends ClaimForm> implements OnDestroy {
  readonly reading = new Reading(() => this._fill(), { show: (form) => this._open(form), isFixed: true });
  form?: TForm;

  protected readonly _left = new Subject<void>();

  constructor(
    protected readonly _manager: CryptoFormManagerBaseService,
    private readonly _router: Router,
    private readonly _ending: DocumentEndingService,
  ) {}

  ionViewWillEnter(): void {
    this.reading.readAnew();
  }

  /** The page may be kept: who comes back begins anew. */
  ionViewDidLeave(): void {
    this.reading.end();
    this._left.next();
    this.form?.unsubscribeFromChanges();
    this.form = undefined;
  }

  ngOnDestroy(): void {
    this.ionViewDidLeave();
  }

  /** A new form, with what the bank and the user's tokens say. */
  protected abstract _fill(): Observable<TForm>;

  protected _open(form: TForm): void {
    this.form = form;
  }

  protected _send(form: TForm, type: DocumentTypes): void {
    this._manager
      .createCSR(form)
      .pipe(
        switchMap((id) => this._ending.show(new DocumentIdentity(DocumentModules.doc, type, id), 'sent')),
        takeUntil(this._left),
      )
      .subscribe({
        next: () => void this._router.navigateByUrl('/cabinet/settings/certificates'),
        error: (failure) => NotificationsService.showError(failure),
      });
  }
}
