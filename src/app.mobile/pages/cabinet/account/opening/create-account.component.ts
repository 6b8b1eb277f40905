/*
 * Shows the form for opening an account in roubles or in foreign currency and sends or saves the
 * resulting document. The form manager is provided by the component, so each instance of the page
 * has its own. The type comes from the loaded model, else from the user's choice, else from the
 * address. When the user switches the type, chooseType stores the new type and the office, then
 * begins a new form; getConfig hands the stored type to it, and follow puts the office back. After
 * sending, the list of products is updated.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { OfficeFormControlComponent } from 'corvane/form-controls/components/office/office-form-control.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { AccountFormType } from 'corvane/products/accounts/enums/account-form-type.enum';
import {
  CreateAccountConfig,
  CreateAccountFormManagerService,
} from 'corvane/products/accounts/opening/create-account-form-manager.service';
import { CreateAccountFormViewModel } from 'corvane/products/accounts/opening/create-account-form.view-model';
import { ProductService } from 'corvane/products/core/product.service';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { ClientProfileComponent } from 'src/app.mobile/pages/cabinet/user/profile/client-profile.component';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { TariffsLinkComponent } from 'src/app.mobile/shared/tariffs-link/tariffs-link.component';
import { PackageOptionComponent } from '../../tariffs/package-option.component';

/** The claim to open one more account. */
@Component({
  selector: 'create-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClientProfileComponent,
    CustomButtonComponent,
    CustomModalComponent,
    CustomSelectFormControlComponent,
    FormPageComponent,
    GenericControlComponent,
    KwFormGroupMobileComponent,
    MoneyComponent,
    NotificationAlertComponent,
    OfficeFormControlComponent,
    PackageOptionComponent,
    RadioButtonFormControlMobileComponent,
    RequiredComponent,
    SegmentsComponent,
    SelectProductFormControlComponent,
    TariffsLinkComponent,
    TranslatePipe,
  ],
  providers: [CreateAccountFormManagerService],
  templateUrl: './create-account.component.html',
  styleUrl: './create-account.component.scss',
})
export class CreateAccountComponent extends DocumentFormPage<CreateAccountFormViewModel, CreateAccountConfig> {
  showClientInfoModal = false;

  /**
   * A template can't reach an imported enum by itself, so the class exposes it as a field.
   */
  protected readonly formTypes = AccountFormType;
  protected readonly segments: Segment<AccountFormType>[] = [
    { value: AccountFormType.RUB, title: 'В рублях' },
    { value: AccountFormType.CURR, title: 'В валюте' },
  ];

  /**
   * Outlives the form that is being replaced and stays set from then on, which is why it takes
   * precedence over the address in getConfig.
   */
  private _chosenType?: AccountFormType;
  /** The chosen office is kept when the user changes the currency, as it serves all of them. */
  private _chosenOffice?: FormValue;

  constructor(
    protected readonly _manager: CreateAccountFormManagerService,
    private readonly _translate: TranslateService,
    private readonly _products: ProductService,
  ) {
    // The base class gets the same manager instance that the class keeps as _manager.
    super(_manager);
  }

  /**
   * The model has the last word once it exists. Before that the user's choice counts, and with
   * neither the page shows roubles, even if the address asks for currency.
   */
  get formType(): AccountFormType {
    return this.Model?.FormType ?? this._chosenType ?? AccountFormType.RUB;
  }

  /** Only some packages have options. */
  get ShowAditionalOptions(): boolean {
    // Without a model the length is undefined, which gives false just as an empty list does.
    return Boolean(this.Model?.ServicePackageOptions.length);
  }

  protected override getConfig(): CreateAccountConfig {
    // Only the value of CURR is accepted from the address. Anything else, a missing parameter
    // included, becomes undefined and leaves the type open.
    const asked = this._route.snapshot.queryParamMap.get('formType') === AccountFormType.CURR ? AccountFormType.CURR : undefined;
    // If the page was opened with the type CURR and the user then picks RUB, _chosenType is RUB
    // and wins, so the address can't bring the old type back.
    return { formType: this._chosenType ?? asked };
  }

  submit(): void {
    this.toAction(DocumentActions.save_and_sign);
  }

  save(): void {
    this.toAction(DocumentActions.only_save);
  }

  toggleClientInfoModal(): void {
    this.showClientInfoModal = !this.showClientInfoModal;
  }

  /** Each kind of account has its own form, so the user begins a new one. */
  protected chooseType(formType: AccountFormType): void {
    // Before the model exists there is no form to replace, and choosing the type already shown
    // would throw away what the user has entered.
    if (!this.Model || formType === this.formType) return;
    this._chosenType = formType;
    // Type and office have to be stored before beginAnew, since the office is read from the form
    // that is about to be replaced.
    this._chosenOffice = this.Model.getFormValue('Office');
    this.beginAnew();
  }

  protected createForm(): CreateAccountFormViewModel {
    return new CreateAccountFormViewModel('request_open_acc', this._translate);
  }

  protected override follow(form: CreateAccountFormViewModel): undefined {
    // On the first form nothing has been stored, so the office stays as the form itself has it.
    if (this._chosenOffice) form.choose('Office', this._chosenOffice);
    // The office is handed over once. Left in place, it would also be forced on a later form that
    // didn't come from a change of type.
    this._chosenOffice = undefined;
  }

  /** The bank may open the account at once, so the products are read again. */
  protected override followUp(_model: CreateAccountFormViewModel, outcome: DocumentOutcome): void {
    // A document that was merely saved opens no account, so other outcomes leave the products as
    // they are.
    if (outcome === 'sent') this._products.updateAllKinds();
  }
}
