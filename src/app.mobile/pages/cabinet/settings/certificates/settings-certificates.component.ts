import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, forkJoin, Subject, takeUntil } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CertificatesListComponent } from 'corvane/security/crypto/certificates/certificates-list.component';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';

/** With what the user signs, and what they can do about it. */
@Component({
  selector: 'settings-certificates',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CertificatesListComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    KwNavigateBarModule,
    LoaderComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './settings-certificates.component.html',
  styleUrls: ['../settings-page.scss', './certificates.scss'],
})
export class SettingsCertificatesComponent implements OnDestroy {
  certificates?: CertificateModel[];
  canRequest = false;
  canRenew = false;
  loading = false;

  private readonly _left = new Subject<void>();

  constructor(
    private readonly _cryptoLib: CryptoLibService,
    private readonly _manager: CryptoFormManagerBaseService,
    private readonly _router: Router,
  ) {}

  /** The user may come back from a request. */
  ionViewWillEnter(): void {
    this.loading = !this.certificates;
    forkJoin([this._cryptoLib.getCryptoServicesList(), this._manager.checkCreateEnabled(), this._manager.checkRegenerateEnabled()])
      .pipe(
        finalize(() => (this.loading = false)),
        takeUntil(this._left),
      )
      .subscribe({
        next: ([certificates, canCreate, canRenew]) => {
          this.certificates = certificates ?? [];
          this.canRequest = canCreate;
          this.canRenew = canRenew && this.certificates.some(({ IsCrypto, RegenerateDisabled }) => IsCrypto && !RegenerateDisabled);
        },
        error: (failure) => NotificationsService.showError(failure),
      });
  }

  ionViewWillLeave(): void {
    this._left.next();
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }

  connectPayControl(): void {
    void this._router.navigateByUrl('/cabinet/settings/pay-control/info');
  }
}
