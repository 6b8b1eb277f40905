import { ChangeDetectionStrategy, Component } from '@angular/core';

import { OwnTransferComponent } from '../../operations/my-accounts/own-transfer.component';
import { TemplatePaymentOrderLayoutMobileComponent } from './template-payment-order-layout-mobile.component';

/** The form of a template for transfers between the company's own accounts. */
@Component({
  selector: 'template-my-accounts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [OwnTransferComponent, TemplatePaymentOrderLayoutMobileComponent],
  template: `
    <template-payment-order-layout title="Между своими счетами">
      <own-transfer />
    </template-payment-order-layout>
  `,
})
export class TemplateMyAccountsMobileComponent {}
