/*
 * Draws one reference of an order and leaves the list of references to the parent. The view model,
 * the options and the position come in as inputs; a wish to delete goes out as an event, and
 * nothing is removed here. The only state that the component keeps for itself is whether the
 * template is shown.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { EnquiryDeliveryTime } from 'corvane/claims/enquiry/data/enquiry.enums';
import { agreementControls } from 'corvane/claims/enquiry/enquiry-controls';
import { EnquiryViewModel } from 'corvane/claims/enquiry/enquiry.view-model';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { AutocompleteInputDaDataControlMobileComponent } from 'corvane/form-controls/components/autocomplete/autocomplete-input-da-data-control-mobile.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { OfficeFormControlComponent } from 'corvane/form-controls/components/office/office-form-control.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomUploaderComponent } from 'corvane/mobile/uploader/custom-uploader.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { TariffsLinkComponent } from 'src/app.mobile/shared/tariffs-link/tariffs-link.component';

/** One reference of an order, as a card that can be folded. */
@Component({
  selector: 'enquiry-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AskAgainComponent,
    IconButtonComponent,
    AmountFormControlComponent,
    AutocompleteInputDaDataControlMobileComponent,
    CheckboxFormControlMobileComponent,
    CustomIconComponent,
    CustomModalComponent,
    CustomSelectFormControlComponent,
    CustomUploaderComponent,
    DatePickerFormControlComponent,
    DateRangePickerFormControlComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    MoneyComponent,
    NotificationAlertComponent,
    OfficeFormControlComponent,
    RadioButtonFormControlMobileComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TariffsLinkComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './enquiry-form.component.html',
  styleUrl: './enquiry-form.component.scss',
})
export class EnquiryFormComponent {
  /**
   * Angular sets the input after the constructor has run, so it can't be read in a constructor or
   * field initializer. That is why `files` is a getter.
   */
  @Input({ required: true }) Model!: EnquiryViewModel;
  /**
   * The parent binds `EnquiryFormOptions` of the order to each form, so whether removing is
   * forbidden is decided for the order and not per card. The default, which doesn't forbid it,
   * applies only when the input isn't bound.
   */
  @Input() options = { isForbiddenRemoving: false };
  /**
   * The position counted from zero, not a lasting identity: when the first of three references is
   * deleted, the card with index 2 stays and gets index 1.
   */
  @Input() index = 0;
  /**
   * Carries no value, because the parent knows the position and passes its own `$index` to
   * `deleteEnquiry`.
   */
  @Output() readonly clickDelete = new EventEmitter<void>();

  /**
   * Belongs to this card and not to the view model, so it starts as false again whenever the
   * component is created anew.
   */
  showTemplate = false;

  /**
   * A template reaches only the members of its component, so the imported enum and the agreement
   * controls are exposed as fields.
   */
  protected readonly DeliveryTimeCodes = EnquiryDeliveryTime;
  protected readonly agreements = agreementControls;

  protected get files(): FileUploaderControlViewModel {
    // The cast only informs the compiler and checks nothing at run time. If another kind of
    // control stood under `Files`, the mistake would show only where the uploader's members are
    // used.
    return this.Model.ControlsMap.Files as FileUploaderControlViewModel;
  }

  /**
   * Works as a switch: the first call shows the template, the next one hides it.
   */
  openEnquiryTemplate(): void {
    this.showTemplate = !this.showTemplate;
  }
}
