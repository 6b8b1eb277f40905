import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { PaymentRequestFormManagerService } from 'corvane/payment-order/request/payment-request-form-manager.service';
import { PaymentRequestViewModel } from 'corvane/payment-order/request/payment-request.view-model';
import { TransferFormConfig } from 'corvane/payment-order/transfer-form-manager.service';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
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
export class PaymentRequestComponent extends DocumentFormPage<PaymentRequestViewModel, TransferFormConfig> implements OnInit {
  protected override readonly notices = {
    saved: 'Платёжное требование сохранено.',
    sent: 'Платёжное требование отправлено в банк.',
  };

  constructor(
    private readonly _route: ActivatedRoute,
    modals: IModalService,
    formManager: PaymentRequestFormManagerService,
    routing: RoutingState,
    goBack: GoBackService,
    ending: DocumentEndingService,
  ) {
    super(formManager, ending, modals, routing, goBack);
  }

  ngOnInit(): void {
    const { data, params, queryParams } = this._route.snapshot;
    this.initialize({ docId: params['docId'], editMode: Boolean(data['editMode']), srcId: queryParams['accId'] });
  }

  protected createForm(): PaymentRequestViewModel {
    return new PaymentRequestViewModel();
  }
}
