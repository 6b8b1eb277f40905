/*
 * Adds the state of the payment tabs to the form for a regular payment. When the form begins, the
 * layout service is told to select the regular tab, and when the component is destroyed, that
 * choice is withdrawn.
 */
import { Directive, inject, OnDestroy } from '@angular/core';

import { PaymentLayoutMainTabs, PaymentLayoutService, PaymentlayoutsAdditionalTabs } from 'corvane/payment-order/payment-layout.service';
import { RegularPaymentsCreateComponent } from './regular-payments-create.component';

/** The claim for a regular payment as a tab beside the forms for single payments. */
@Directive()
export abstract class RegularPaymentsCreateBaseFormComponent extends RegularPaymentsCreateComponent implements OnDestroy {
  private readonly _layout = inject(PaymentLayoutService);

  override begin(): void {
    super.begin();
    this._layout.setPaymentlayoutConfig({
      mainTab: PaymentLayoutMainTabs.RUB_PLATPOR,
      additonalTab: PaymentlayoutsAdditionalTabs.PLATPOR_REGULAR,
    });
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // Names no additional tab, so the regular one doesn't stay selected for the form that follows.
    this._layout.setPaymentlayoutConfig({ mainTab: PaymentLayoutMainTabs.RUB_PLATPOR });
  }
}
