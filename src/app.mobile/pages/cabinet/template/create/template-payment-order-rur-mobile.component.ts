import { ChangeDetectionStrategy, Component } from '@angular/core';

import { PaymentOrderRurComponent } from '../../operations/payment-order-rur.component';
import { TemplatePaymentOrderLayoutMobileComponent } from './template-payment-order-layout-mobile.component';

/** The form of a template for payments to a company or a person. */
@Component({
  selector: 'template-payment-order-rur',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PaymentOrderRurComponent, TemplatePaymentOrderLayoutMobileComponent],
  template: `
    <template-payment-order-layout title="Рублевый платёж">
      <payment-order-rur />
    </template-payment-order-layout>
  `,
})
export class TemplatePaymentOrderRurMobileComponent {}
