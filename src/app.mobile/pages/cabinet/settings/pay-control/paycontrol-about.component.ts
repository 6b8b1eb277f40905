/*
 * Joins the inherited page logic to the PayControl service. `find` turns an id into a request,
 * `app-page` follows the inherited `reading`, and the certificate is drawn once `record` has a
 * value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Observable } from 'rxjs';

import { PaycontrolCertInfoModel } from 'corvane/pay-control/paycontrol-cert-info.model';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { PayControlService } from './pay-control.service';
import { PaycontrolCertificateComponent } from './paycontrol-certificate.component';

/** The certificate whose id is in the route. */
@Component({
  selector: 'paycontrol-about',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PageComponent, PaycontrolCertificateComponent],
  template: `
    <app-page title="Сертификат PayControl" failedText="Не удалось получить сертификат" [of]="reading">
      @if (PayControl) {
        <paycontrol-certificate [certificate]="PayControl" />
      }
    </app-page>
  `,
})
export class PaycontrolAboutComponent extends RecordPage<PaycontrolCertInfoModel> {
  constructor(private readonly _payControl: PayControlService) {
    super();
  }

  /**
   * While this is undefined the template leaves out the certificate component, which reads its
   * input without a check.
   */
  get PayControl(): PaycontrolCertInfoModel | undefined {
    return this.record;
  }

  /**
   * Supplies just the request; the certificate comes back to this class through `record`.
   */
  protected override find(id: string): Observable<PaycontrolCertInfoModel> {
    return this._payControl.getPayControlCertInfo(id);
  }
}
