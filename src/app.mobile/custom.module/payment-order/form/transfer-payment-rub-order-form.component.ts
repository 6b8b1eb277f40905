import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentService } from 'corvane/contragent/contragent.service';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { ControlsCounterControlComponent } from 'corvane/form-controls/components/counter/controls-counter-control.component';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { CustomUploaderComponent } from 'corvane/mobile/uploader/custom-uploader.component';
import { CommissionButtonComponent } from 'corvane/payment-order/commission/commission-button.component';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { ProductService } from 'corvane/products/core/product.service';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { ThirdPartyFieldsComponent } from 'src/app.mobile/custom.module/payment-order/third-party/third-party-fields.component';
import { PayeeRequisitesComponent } from './payee-requisites.component';
import { TransferPaymentOrderFormBaseComponent } from './transfer-payment-order-form-base.component';

/** A ruble payment to a company or a person. The page that shows it owns the form, saves it and sends it. */
@Component({
  selector: 'transfer-payment-rub-order-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    AsyncPipe,
    AttachedFilesComponent,
    CheckboxFormControlMobileComponent,
    CommissionButtonComponent,
    ControlsCounterControlComponent,
    CustomSelectFormControlComponent,
    CustomUploaderComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    PayeeRequisitesComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    ThirdPartyFieldsComponent,
    TranslatePipe,
  ],
  animations: [getSoftHeightAnimation()],
  templateUrl: './transfer-payment-rub-order-form.component.html',
  styleUrl: './transfer-payment-rub-order-form.component.scss',
})
export class TransferPaymentRubOrderFormComponent extends TransferPaymentOrderFormBaseComponent {
  protected readonly tariffsLink = PaymentOrderFormOptions.Instance.TariffsLink;

  constructor(contragentService: ContragentService, productService: ProductService) {
    super(contragentService, productService);
  }

  /** The user's words go before the VAT that may stand there already. */
  protected startPurpose({ target }: Event): void {
    // The tap itself sets the caret right after this event; a fast typist has begun by then.
    setTimeout(() => {
      if (target instanceof HTMLTextAreaElement && !this.Model.Purpose.getOwnWords()) target.setSelectionRange(0, 0);
    });
  }
}
