/*
 * Shows the fields of a payment request from a view model that the parent passes in. The class
 * keeps no state and emits nothing, so what the user enters reaches the page through that shared
 * view model. The template can use just the components in the imports list: a new kind of control
 * has to be added there first, or its tag won't be recognised.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { PaymentRequestViewModel } from 'corvane/payment-order/request/payment-request.view-model';
import { AccountCorrectionComponent } from 'src/app.mobile/custom.module/contragent/account-correction.component';
import { ContragentUlFormComponent } from 'src/app.mobile/custom.module/contragent/payee-form/contragent-ul-form.component';
import { NdsAttentionComponent } from 'src/app.mobile/custom.module/payment-order/form/nds-attention.component';

/** A demand for payment. The page that shows it owns the form, saves it and sends it. */
@Component({
  selector: 'payment-request-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCorrectionComponent,
    AmountFormControlComponent,
    ContragentUlFormComponent,
    CustomSelectFormControlComponent,
    KwFormGroupMobileComponent,
    NdsAttentionComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
  ],
  templateUrl: './payment-request-form.component.html',
})
export class PaymentRequestFormComponent {
  /**
   * A parent template that leaves this out doesn't compile. The `!` merely quiets the strict
   * check, since Angular sets inputs after construction: the value is still undefined in a
   * constructor or a field initializer.
   */
  @Input({ required: true }) Model!: PaymentRequestViewModel;
}
