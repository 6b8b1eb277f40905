import { ChangeDetectionStrategy, Component } from '@angular/core';

import { TemplateTransferFormComponent } from 'corvane/template/template-transfer-form.component';
import { TemplateWarningComponent } from 'corvane/template/template-warning.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { TransferPaymentRubOrderFormComponent } from 'src/app.mobile/custom.module/payment-order/form/transfer-payment-rub-order-form.component';
import { PaymentOrderBaseComponent } from './payment-order-base.component';

/** A payment to a company or a person. */
@Component({
  selector: 'payment-order-rur',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentFormFrameComponent, TemplateTransferFormComponent, TemplateWarningComponent, TransferPaymentRubOrderFormComponent],
  templateUrl: './payment-order-rur.component.html',
  styles: ':host { display: contents; }',
})
export class PaymentOrderRurComponent extends PaymentOrderBaseComponent {}
