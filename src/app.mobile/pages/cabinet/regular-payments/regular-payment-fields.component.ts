/*
 * Gathers the controls for a regular payment, so that the separate page and the tab among the
 * payment forms can share them. Both import this component, and a change here shows in both. It
 * keeps no form state of its own: the controls work on the model that the host passes in. The host
 * element has display: contents and thus no box, so a margin on it has no effect; the tab form
 * sets display: block for that reason.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { RegularPaymentsCreateViewModel } from 'corvane/regular-payment/regular-payments-create.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { AccountCorrectionComponent } from 'src/app.mobile/custom.module/contragent/account-correction.component';
import { ContragentCheckRatingMobileComponent } from 'src/app.mobile/custom.module/contragent/rating/contragent-check-rating.component';
import { SelectedBankComponent } from 'src/app.mobile/custom.module/contragent/selected-bank.component';
import { NdsAttentionComponent } from 'src/app.mobile/custom.module/payment-order/form/nds-attention.component';

/** The payee, the sum, the purpose and the schedule. */
@Component({
  selector: 'regular-payment-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCorrectionComponent,
    AmountFormControlComponent,
    ContragentCheckRatingMobileComponent,
    CustomSelectFormControlComponent,
    KwFormGroupMobileComponent,
    NdsAttentionComponent,
    NotificationAlertComponent,
    SelectedBankComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './regular-payment-fields.component.html',
  styles: ':host { display: contents; }',
})
export class RegularPaymentFieldsComponent {
  /**
   * The host owns this object, and it arrives by reference, so what the controls write is seen by
   * the host at once. The tab form renders the fields inside a check for Model, and another host
   * needs the same if its model can be absent at the first render.
   */
  @Input({ required: true }) Model!: RegularPaymentsCreateViewModel;

  /**
   * Read once per instance, so the module options must be set before the form opens, and a later
   * change isn't noticed here.
   */
  protected readonly tariffUrl = RegularPaymentModuleOptions.instance.regularPaymentOptions.tariffUrl;
}
