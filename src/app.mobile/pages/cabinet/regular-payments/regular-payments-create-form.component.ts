import { ChangeDetectionStrategy, Component, inject, OnDestroy, OnInit } from '@angular/core';

import { PaymentLayoutMainTabs, PaymentLayoutService, PaymentlayoutsAdditionalTabs } from 'corvane/payment-order/payment-layout.service';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { RegularPaymentFieldsComponent } from './regular-payment-fields.component';
import { RegularPaymentsCreateComponent } from './regular-payments-create.component';

/** The same claim beside the payments that are made once, on a tab of their frame. */
@Component({
  selector: 'regular-payments-create-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentFormFrameComponent, RegularPaymentFieldsComponent],
  template: `
    <document-form-frame [page]="this">
      @if (Model) {
        <regular-payment-fields [Model]="Model" />
      }
    </document-form-frame>
  `,
  styles: ':host { display: contents; }',
})
export class RegularPaymentsCreateFormComponent extends RegularPaymentsCreateComponent implements OnInit, OnDestroy {
  private readonly _layout = inject(PaymentLayoutService);

  override ngOnInit(): void {
    super.ngOnInit();
    this._layout.setPaymentlayoutConfig({
      mainTab: PaymentLayoutMainTabs.RUB_PLATPOR,
      additonalTab: PaymentlayoutsAdditionalTabs.PLATPOR_REGULAR,
    });
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this._layout.setPaymentlayoutConfig({ mainTab: PaymentLayoutMainTabs.RUB_PLATPOR });
  }
}
