import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/** Stands in a group of a payment's form: from where the money goes, and when. */
@Component({
  selector: 'payment-source-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    NotificationAlertComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-source-fields.component.html',
  styleUrl: './payment-fields.scss',
})
export class PaymentSourceFieldsComponent {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  /** Only payments to the state have a field for it; the single tax payment asks for the sum alone. */
  protected get dayOfOrder(): FormControlViewModel | undefined {
    const { ContragentRequisites, SingleTax } = this.Model;
    return SingleTax.isEnpPayment.value ? undefined : ContragentRequisites.getControl('DatePay');
  }
}
