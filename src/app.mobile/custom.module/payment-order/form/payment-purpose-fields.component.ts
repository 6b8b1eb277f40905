import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { toReadableNds } from 'corvane/payment-order/form/purpose/nds-text';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { ThirdPartyFieldsComponent } from 'src/app.mobile/custom.module/payment-order/third-party/third-party-fields.component';
import { NdsAttentionComponent } from './nds-attention.component';

/** The purpose of the payment and its VAT, for a group of a payment's form. */
@Component({
  selector: 'payment-purpose-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    DatePickerFormControlComponent,
    CustomSelectFormControlComponent,
    NdsAttentionComponent,
    NotificationAlertComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    ThirdPartyFieldsComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-purpose-fields.component.html',
  styleUrl: './payment-fields.scss',
})
export class PaymentPurposeFieldsComponent {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  protected readonly toReadableNds = toReadableNds;

  /** Puts the caret where the user's own text belongs: before the VAT text and behind what stands in front. */
  protected startPurpose({ target }: Event): void {
    // Waits, as the tap sets the caret right after this event. A fast typist may have begun to write by then.
    setTimeout(() => {
      const { written } = this.Model.Purpose;
      if (target instanceof HTMLTextAreaElement && !written.takeOff()) target.setSelectionRange(written.start, written.start);
    });
  }
}
