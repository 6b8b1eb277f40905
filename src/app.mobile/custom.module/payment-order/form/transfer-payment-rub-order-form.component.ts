import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { ControlsCounterControlComponent } from 'corvane/form-controls/components/counter/controls-counter-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { CommissionButtonComponent } from 'corvane/payment-order/commission/commission-button.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { PaymentRatingButtonComponent } from '../rating/payment-rating-button.component';
import { PayeeRequisitesComponent } from './payee-requisites.component';
import { PaymentFilesFieldsComponent } from './payment-files-fields.component';
import { PaymentPurposeFieldsComponent } from './payment-purpose-fields.component';
import { PaymentServicesFieldsComponent } from './payment-services-fields.component';
import { PaymentSourceFieldsComponent } from './payment-source-fields.component';
import { TransferPaymentOrderFormBaseComponent } from './transfer-payment-order-form-base.component';

/** A ruble payment to a company or a person. The page that shows it owns the form, saves it and sends it. */
@Component({
  selector: 'transfer-payment-rub-order-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CommissionButtonComponent,
    ControlsCounterControlComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    PayeeRequisitesComponent,
    PaymentFilesFieldsComponent,
    PaymentPurposeFieldsComponent,
    PaymentRatingButtonComponent,
    PaymentServicesFieldsComponent,
    PaymentSourceFieldsComponent,
    StringAutocompleteInputFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './transfer-payment-rub-order-form.component.html',
  styleUrl: './transfer-payment-rub-order-form.component.scss',
})
export class TransferPaymentRubOrderFormComponent extends TransferPaymentOrderFormBaseComponent {}
