/*
 * Joins the groups of fields into one form and leaves the requests to the base class. The base
 * waits until the model reports that it is initialised. Then it compares the amount with the
 * payment limit, reads the contracts of a developer's account, has the payee checked and loads the
 * credits. The answers land in inherited fields or in the model, where the template can read them.
 * An `ngOnInit` or `ngOnDestroy` added here has to call the base's own, or the requests would not
 * start or would not be ended.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ControlsCounterControlComponent } from 'corvane/form-controls/components/counter/controls-counter-control.component';
import { ValidationMessagesComponent } from 'corvane/form-controls/components/messages/validation-messages.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CommissionButtonComponent } from 'corvane/payment-order/commission/commission-button.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { AccountCorrectionComponent } from 'src/app.mobile/custom.module/contragent/account-correction.component';
import { ContragentNalogFormComponent } from 'src/app.mobile/custom.module/contragent/payee-form/contragent-nalog-form.component';
import { ContragentTamozhFormComponent } from 'src/app.mobile/custom.module/contragent/payee-form/contragent-tamozh-form.component';
import { SelectedBankComponent } from 'src/app.mobile/custom.module/contragent/selected-bank.component';
import { ThirdPartyFieldsComponent } from 'src/app.mobile/custom.module/payment-order/third-party/third-party-fields.component';
import { PaymentRatingButtonComponent } from '../rating/payment-rating-button.component';
import { PaymentFilesFieldsComponent } from './payment-files-fields.component';
import { PaymentPurposeFieldsComponent } from './payment-purpose-fields.component';
import { PaymentServicesFieldsComponent } from './payment-services-fields.component';
import { PaymentSourceFieldsComponent } from './payment-source-fields.component';
import { SavePayeeAccountComponent } from './save-payee-account.component';
import { TransferPaymentOrderFormBaseComponent } from './transfer-payment-order-form-base.component';

/** A payment to the budget or to customs, with all the numbered fields of the paper order. */
@Component({
  selector: 'transfer-payment-order-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCorrectionComponent,
    AmountFormControlComponent,
    CommissionButtonComponent,
    ContragentNalogFormComponent,
    ContragentTamozhFormComponent,
    ControlsCounterControlComponent,
    CustomSelectFormControlComponent,
    ExpandableBlockComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    PaymentFilesFieldsComponent,
    PaymentPurposeFieldsComponent,
    PaymentRatingButtonComponent,
    PaymentServicesFieldsComponent,
    PaymentSourceFieldsComponent,
    SavePayeeAccountComponent,
    SelectedBankComponent,
    StringAutocompleteInputFormControlComponent,
    TextFormMobileControlComponent,
    ThirdPartyFieldsComponent,
    TranslatePipe,
    ValidationMessagesComponent,
  ],
  templateUrl: './transfer-payment-order-form.component.html',
  styleUrl: './transfer-payment-order-form.component.scss',
})
export class TransferPaymentOrderFormComponent extends TransferPaymentOrderFormBaseComponent {
  /**
   * Kept in the component and not in the model, so it is lost when the form is closed and never
   * becomes part of the payment.
   */
  isEditingPayeeAddress = false;

  changePayeeAddress(text: string): void {
    // The answer of `rename` decides whether editing goes on: a true answer closes the field, a
    // false one leaves it open so that the user can correct the text.
    this.isEditingPayeeAddress = !this.Model.Payer.rename(text);
  }
}
