/*
 * Shows the user's certificates and works out which actions are open to them. One reading joins
 * three requests, the list and two permission checks, and fills the fields only when all three
 * have answered, so the list and the flags belong together. The enter and leave hooks of the page
 * resume and end this reading.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CertificatesListComponent } from 'corvane/security/crypto/certificates/certificates-list.component';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The user's certificates for signing, with their actions. */
@Component({
  selector: 'settings-certificates',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CertificatesListComponent, ContainerWithArrowComponent, ContainerWithShadowComponent, PageComponent, RouterLink, TranslatePipe],
  templateUrl: './settings-certificates.component.html',
  styleUrl: './certificates.scss',
})
export class SettingsCertificatesComponent {
  certificates: CertificateModel[] = [];
  canRequest = false;
  canRenew = false;
  readonly reading = new Reading(
    () => forkJoin([this._cryptoLib.getCryptoServicesList(), this._manager.checkCreateEnabled(), this._manager.checkRegenerateEnabled()]),
    {
      show: ([certificates, canCreate, canRenew]) => {
        // A missing list becomes an empty one, as some() is called on it below.
        this.certificates = certificates ?? [];
        this.canRequest = canCreate;
        // Permission alone isn't enough: at least one certificate must have IsCrypto set and
        // RegenerateDisabled unset. For an empty list some() gives false, so there is nothing to
        // renew.
        this.canRenew = canRenew && this.certificates.some(({ IsCrypto, RegenerateDisabled }) => IsCrypto && !RegenerateDisabled);
      },
    },
  );

  constructor(
    private readonly _cryptoLib: CryptoLibService,
    private readonly _manager: CryptoFormManagerBaseService,
    private readonly _router: Router,
  ) {}

  /** Reads again, as the user may come back from a request. */
  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  /**
   * Further arguments become path segments: toPayControl('a') opens
   * "/cabinet/settings/pay-control/a".
   */
  protected toPayControl(...page: string[]): void {
    void this._router.navigate(['/cabinet/settings/pay-control', ...page]);
  }
}
