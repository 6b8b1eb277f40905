/*
 * Gives the template the payment's view model and works out one control that only some payments
 * have. The model comes from the parent and is the same object that the other groups of the form
 * use. Nothing is stored or subscribed to here, so the answer follows the model's state at the
 * moment of reading.
 */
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

/** The account that pays and the date, for a group of a payment's form. */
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

  /** Only payments to the budget have this field, except the single tax payment, which only asks for the sum. */
  protected get dayOfOrder(): FormControlViewModel | undefined {
    // Taken from the model anew at each read, because the requisites object can be replaced while
    // the form is open. A reference kept in a field could go on pointing to the old one.
    const { ContragentRequisites, SingleTax } = this.Model;
    // The single tax flag is tested first, so with it on the result is undefined even if the
    // requisites do have a `DatePay` control.
    return SingleTax.isEnpPayment.value ? undefined : ContragentRequisites.getControl('DatePay');
  }
}
