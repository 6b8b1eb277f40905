import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { finalize, Subscription } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { PaycontrolCertInfoModel } from 'corvane/pay-control/paycontrol-cert-info.model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { PayControlService } from './pay-control.service';
import { PaycontrolCertificateComponent } from './paycontrol-certificate.component';

/** One certificate, by the id in the route. */
@Component({
  selector: 'paycontrol-about',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, LoaderComponent, PaycontrolCertificateComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Сертификат PayControl" />
      <page-content>
        @if (PayControl) {
          <paycontrol-certificate [certificate]="PayControl" />
        }
      </page-content>
      <loader [loading]="Loading" />
    </kw-content>
  `,
  styleUrl: '../settings-page.scss',
})
export class PaycontrolAboutComponent implements OnInit, OnDestroy {
  Loading = true;
  PayControl?: PaycontrolCertInfoModel;

  private _reading?: Subscription;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _payControl: PayControlService,
    private readonly _modalService: IModalService,
  ) {}

  ngOnInit(): void {
    this._reading = this._payControl
      .getPayControlCertInfo(this._route.snapshot.params['id'], false)
      .pipe(finalize(() => (this.Loading = false)))
      .subscribe({
        next: (certificate) => (this.PayControl = certificate),
        error: (error: unknown) => this._modalService.showError(error),
      });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}
