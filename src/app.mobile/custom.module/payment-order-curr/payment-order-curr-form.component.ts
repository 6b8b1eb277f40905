/*
 * Adds the saving of payment purposes to the base form, which holds the model. The text comes from
 * the purpose control: `canSavePurpose` compares it with the items of that control, and
 * `savePurpose` hands it to the description service. Both read the control through `Model` each
 * time, so they follow the model if it is replaced.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { DescriptionActionTypes } from 'corvane/dictionary/enums/description-action-types.enum';
import { PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { DescriptionActionService } from 'corvane/dictionary/services/description-action.service';
import { AppDescriptionActionService } from 'corvane/form-controls/components/autocomplete/app-description-action.service';
import { DescriptionEditMobileComponent } from 'corvane/form-controls/components/autocomplete/description-edit-mobile.component';
import { StringAutocompleteWithDictionaryFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-with-dictionary-form-control.component';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { CustomUploaderComponent } from 'corvane/mobile/uploader/custom-uploader.component';
import { PaymentOrderCurrFormBaseComponent } from 'corvane/payment-order-curr/form/payment-order-curr-form-base.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { AccountCorrectionComponent } from 'src/app.mobile/custom.module/contragent/account-correction.component';
import { TariffsLinkComponent } from 'src/app.mobile/shared/tariffs-link/tariffs-link.component';
import { PayerInfoFormMobileComponent } from './payer-info-form-mobile.component';
import { UniqueContractFormComponent } from './unique-contract-form.component';

/** A payment in a foreign currency. */
@Component({
  selector: 'payment-order-curr-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCorrectionComponent,
    CustomUploaderComponent,
    KwFormControlsMobileModule,
    MoneyComponent,
    NotificationAlertComponent,
    PayerInfoFormMobileComponent,
    StringAutocompleteWithDictionaryFormControlComponent,
    TariffsLinkComponent,
    TranslatePipe,
    UniqueContractFormComponent,
  ],
  providers: [{ provide: DescriptionActionService, useClass: AppDescriptionActionService }],
  animations: [getSoftHeightAnimation()],
  templateUrl: './payment-order-curr-form.component.html',
  styleUrl: './payment-order-curr-form.component.scss',
})
export class PaymentOrderCurrFormComponent extends PaymentOrderCurrFormBaseComponent {
  /**
   * Kept as a field so that the object stays the same between change detection runs.
   */
  protected readonly savedPurposes = { withEditAction: true, withDeleteAction: true };

  /**
   * Resolved from the component's own `providers`, so this is an `AppDescriptionActionService`
   * that belongs to this form and its children.
   */
  constructor(private readonly _purposes: DescriptionActionService) {
    super();
  }

  /**
   * The cast isn't checked at run time. `canSavePurpose` needs the control to have `items`.
   */
  protected get purpose(): AutocompleteInputFormControlViewModel {
    return this.Model.ControlsMap.Description as AutocompleteInputFormControlViewModel;
  }

  /** Only a purpose that the company hasn't saved yet can be saved. */
  protected get canSavePurpose(): boolean {
    // With 'Goods' among the items, ' goods ' becomes GOODS on both sides and can't be saved
    // again. Blank text and an invalid control are refused as well. The comparison covers only the
    // items that the control holds at this moment.
    const text = toComparable(this.purpose.getValue());
    return !!text && this.purpose.Control.valid && !this.purpose.items.some(({ Name }) => toComparable(Name) === text);
  }

  /**
   * Doesn't check the text itself, so it should be offered only while `canSavePurpose` is true.
   * The spaces around the text are cut, but its case is kept, unlike in the comparison.
   */
  protected savePurpose(): void {
    const purpose = new PaymentPurposeModel({ purpose: textOf(this.purpose.getValue()).trim() }, 'purpose_fc');
    this._purposes.handleContragentAction(DescriptionActionTypes.update, purpose, DescriptionEditMobileComponent);
  }

  protected get files() {
    return this.Model.ControlsMap.Files.ControlOptions;
  }
}

/** Compares without case, as the form turns everything into capitals. */
function toComparable(text: unknown): string {
  // Trims only the ends: two texts that differ in the spaces between words count as different
  // purposes.
  return textOf(text).trim().toUpperCase();
}
