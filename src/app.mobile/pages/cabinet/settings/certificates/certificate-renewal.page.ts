import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, takeUntil } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CryptoProviderRegenerateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-regenerate-csr.view-model';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';

/** Asks the bank for a new certificate in the place of one that ends. */
@Component({
  selector: 'certificate-renewal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    KeyValueComponent,
    KwNavigateBarModule,
    LoaderComponent,
    TranslatePipe,
  ],
  templateUrl: './certificate-renewal.page.html',
  styleUrls: ['../settings-page.scss', './certificates.scss'],
})
export class CertificateRenewalPage implements OnDestroy {
  form?: CryptoProviderRegenerateCSRViewModel;

  private readonly _left = new Subject<void>();

  constructor(
    private readonly _manager: CryptoFormManagerBaseService,
    private readonly _router: Router,
  ) {}

  ionViewWillEnter(): void {
    this._manager
      .setupRegenerateCSRModel(new CryptoProviderRegenerateCSRViewModel())
      .pipe(takeUntil(this._left))
      .subscribe({
        next: (form) => (this.form = form),
        error: (failure) => {
          NotificationsService.showError(failure);
          void this._router.navigateByUrl('/cabinet/settings/certificates');
        },
      });
  }

  /** The page may be kept: who comes back begins anew. */
  ionViewDidLeave(): void {
    this._left.next();
    this.form?.unsubscribeFromChanges();
    this.form = undefined;
  }

  ngOnDestroy(): void {
    this.ionViewDidLeave();
  }

  submit(): void {
    if (!this.form) return;
    this._manager
      .createCSR(this.form)
      .pipe(takeUntil(this._left))
      .subscribe({
        next: () => {
          NotificationsService.showSuccess('Заявка на перевыпуск отправлена в банк');
          void this._router.navigateByUrl('/cabinet/settings/certificates');
        },
        error: (failure) => NotificationsService.showError(failure),
      });
  }
}
