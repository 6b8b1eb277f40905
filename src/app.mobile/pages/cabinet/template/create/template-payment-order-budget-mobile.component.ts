import { ChangeDetectionStrategy, Component } from '@angular/core';

import { PaymentOrderBudgetComponent } from '../../operations/payment-order-budget.component';
import { TemplatePaymentOrderLayoutMobileComponent } from './template-payment-order-layout-mobile.component';

/** The form of a template for payments to the budget. */
@Component({
  selector: 'template-payment-order-budget',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PaymentOrderBudgetComponent, TemplatePaymentOrderLayoutMobileComponent],
  template: `
    <template-payment-order-layout title="Бюджетный платёж">
      <payment-order-budget />
    </template-payment-order-layout>
  `,
})
export class TemplatePaymentOrderBudgetMobileComponent {}
