import { ChangeDetectionStrategy, Component } from '@angular/core';

import { TemplateTransferFormComponent } from 'corvane/template/template-transfer-form.component';
import { TemplateWarningComponent } from 'corvane/template/template-warning.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { TransferPaymentOrderFormComponent } from 'src/app.mobile/custom.module/payment-order/form/transfer-payment-order-form.component';
import { PaymentOrderBaseComponent } from './payment-order-base.component';

/** A payment to the tax authority, to customs or to another budget payee. */
@Component({
  selector: 'payment-order-budget',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentFormFrameComponent, TemplateTransferFormComponent, TemplateWarningComponent, TransferPaymentOrderFormComponent],
  templateUrl: './payment-order-budget.component.html',
  styles: ':host { display: contents; }',
})
export class PaymentOrderBudgetComponent extends PaymentOrderBaseComponent {}
