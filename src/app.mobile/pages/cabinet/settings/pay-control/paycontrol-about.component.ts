import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { finalize, Subscription } from 'rxjs';

import { PaycontrolCertInfoModel } from 'corvane/pay-control/paycontrol-cert-info.model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PayControlService } from './pay-control.service';
import { PaycontrolCertificateComponent } from './paycontrol-certificate.component';

/** One certificate, by the id in the route. */
@Component({
  selector: 'paycontrol-about',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PageComponent, LoadStateComponent, PaycontrolCertificateComponent],
  template: `
    <app-page title="Сертификат PayControl">
      <kw-load-state failedText="Не удалось получить сертификат" [quantity]="1" [loading]="Loading" [failed]="failed" (retry)="read()">
        @if (PayControl) {
          <paycontrol-certificate [certificate]="PayControl" />
        }
      </kw-load-state>
    </app-page>
  `,
  styleUrl: '../settings-page.scss',
})
export class PaycontrolAboutComponent implements OnInit, OnDestroy {
  Loading = true;
  PayControl?: PaycontrolCertInfoModel;
  failed = false;

  private _reading?: Subscription;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _payControl: PayControlService,
  ) {}

  ngOnInit(): void {
    this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    this.failed = false;
    this.Loading = true;
    this._reading = this._payControl
      .getPayControlCertInfo(this._route.snapshot.params['id'], false)
      .pipe(finalize(() => (this.Loading = false)))
      .subscribe({ next: (certificate) => (this.PayControl = certificate), error: () => (this.failed = true) });
  }
}
