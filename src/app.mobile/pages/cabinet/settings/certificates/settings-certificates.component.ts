import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, Subject, takeUntil } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CertificatesListComponent } from 'corvane/security/crypto/certificates/certificates-list.component';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** With what the user signs, and what they can do about it. */
@Component({
  selector: 'settings-certificates',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CertificatesListComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    PageComponent,
    LoadStateComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './settings-certificates.component.html',
  styleUrls: ['../settings-page.scss', './certificates.scss'],
})
export class SettingsCertificatesComponent implements OnDestroy {
  canRequest = false;
  canRenew = false;
  /** Nothing is known, not even from before. */
  failed = false;

  /** The page may be kept while the user goes on to another company. */
  private readonly _known = keepForCompany<CertificateModel[] | undefined>(() => undefined);
  private readonly _left = new Subject<void>();

  constructor(
    private readonly _cryptoLib: CryptoLibService,
    private readonly _manager: CryptoFormManagerBaseService,
    private readonly _router: Router,
  ) {}

  get certificates(): CertificateModel[] | undefined {
    return this._known.value;
  }

  /** The user may come back from a request. */
  ionViewWillEnter(): void {
    this.read();
  }

  read(): void {
    this.failed = false;
    forkJoin([this._cryptoLib.getCryptoServicesList(), this._manager.checkCreateEnabled(), this._manager.checkRegenerateEnabled()])
      .pipe(takeUntil(this._left))
      .subscribe({
        next: ([certificates, canCreate, canRenew]) => {
          this._known.value = certificates ?? [];
          this.canRequest = canCreate;
          this.canRenew = canRenew && this._known.value.some(({ IsCrypto, RegenerateDisabled }) => IsCrypto && !RegenerateDisabled);
        },
        error: () => (this.failed = !this.certificates),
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
