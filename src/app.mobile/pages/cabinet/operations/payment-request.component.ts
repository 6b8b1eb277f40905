/*
 * Shows the payment demand form inside the common form page, which receives this component itself
 * as its page input. The form appears once the inherited Model is set. This class adds the empty
 * model, the account taken from the address and the two notices; the base class and the form
 * manager do the rest.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { PaymentRequestFormManagerService } from 'corvane/payment-order/request/payment-request-form-manager.service';
import { PaymentRequestViewModel } from 'corvane/payment-order/request/payment-request.view-model';
import { TransferFormConfig } from 'corvane/payment-order/transfer-form-manager.service';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { PaymentRequestFormComponent } from 'src/app.mobile/custom.module/payment-order/request/payment-request-form.component';

/** A payment demand, which the bank sends to the payer's bank. */
@Component({
  selector: 'payment-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, PaymentRequestFormComponent],
  template: `
    <app-form-page title="Платёжное требование" [page]="this">
      @if (Model) {
        <payment-request-form [Model]="Model" />
      }
    </app-form-page>
  `,
})
export class PaymentRequestComponent extends DocumentFormPage<PaymentRequestViewModel, TransferFormConfig> {
  protected override readonly notices = {
    saved: 'Платёжное требование сохранено.',
    sent: 'Платёжное требование отправлено в банк.',
  };

  constructor(formManager: PaymentRequestFormManagerService) {
    super(formManager);
  }

  /**
   * The inherited settings are spread first, so srcId replaces a value of the same name. It comes
   * from the accId query parameter at the time of the call and is undefined when the address has
   * none.
   */
  protected override getConfig(): TransferFormConfig {
    return { ...super.getConfig(), srcId: this._route.snapshot.queryParams['accId'] };
  }

  protected createForm(): PaymentRequestViewModel {
    return new PaymentRequestViewModel();
  }
}
