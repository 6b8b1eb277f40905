/*
 * Lets the user set up notices about an account or change existing ones, with one form for both
 * tasks. The address decides which: its parameters become a config that tells the form manager the
 * account, the contact, the kind of claim and the title of the button. The base class runs the
 * form, while the overrides here add the conditions for sending it and the way out. An action gets
 * through only if the form has been changed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { SmsInformActions } from 'corvane/claims/informing/sms-inform-actions.enum';
import { SmsInformCreateCorporateFormManagerService } from 'corvane/claims/informing/sms-inform-create-corporate-form-manager.service';
import {
  InformingFormConfig,
  SmsInformCreateFormCorporateViewModel,
} from 'corvane/claims/informing/sms-inform-create-form-corporate.view-model';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { InformChannel, SmsInformPeriodsCorporate } from 'corvane/products/accounts/enums/sms-informing';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { TariffsLinkComponent } from 'src/app.mobile/shared/tariffs-link/tariffs-link.component';
import { pageAddresses } from '../page-addresses';

/** Sets up the notices about an account for a contact, or changes them. */
@Component({
  selector: 'sms-notifications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    ContainerWithShadowComponent,
    FormPageComponent,
    SegmentsComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TariffsLinkComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './sms-notifications.component.html',
  styleUrl: './sms-notifications.component.scss',
})
export class SmsNotificationsComponent extends DocumentFormPage<SmsInformCreateFormCorporateViewModel, InformingFormConfig> {
  readonly informing = pageAddresses.informing;
  readonly channels: Segment<InformChannel>[] = [
    { value: InformChannel.Sms, title: 'SMS' },
    { value: InformChannel.Email, title: 'Email' },
  ];
  readonly notificationPeriods: Segment<SmsInformPeriodsCorporate>[] = [
    { value: SmsInformPeriodsCorporate.Day, title: '1 раз в день' },
    { value: SmsInformPeriodsCorporate.Hour, title: '1 раз в час' },
    { value: SmsInformPeriodsCorporate.Everytime, title: 'По изменению остатка' },
  ];

  protected override readonly isShortEnd = true;

  constructor(
    formManager: SmsInformCreateCorporateFormManagerService,
    private readonly _router: Router,
  ) {
    super(formManager);
  }

  protected override getConfig(): InformingFormConfig {
    // Under "informing/create" the route has no parameters, so all three are undefined and the
    // form starts without a given account or contact.
    const { accId, id: contact, mode } = this._route.snapshot.params;
    // The mode's text isn't compared with anything; its presence alone means an edit.
    const isEdit = Boolean(mode);
    // The flag settles both the kind of claim and the button. For "informing/7/…/edit" the result
    // is Change with "Применить"; for "informing/create" it is On with "Отправить заявку".
    return {
      accId,
      contact,
      isEdit,
      actionMode: isEdit ? SmsInformActions.Change : SmsInformActions.On,
      saveButtonTitle: isEdit ? 'Применить' : 'Отправить заявку',
    };
  }

  override toAction(action: string): void {
    // The check covers every action that comes through here, not just sending. Without a Model,
    // CheckIsEdit reads as undefined, so the user gets the warning and the base class is not
    // called.
    if (this.Model?.CheckIsEdit) super.toAction(action);
    else this._modals.showWarning('Вы ничего не изменили');
  }

  /**
   * The new form knows nothing of the address. The account and contact reach it only by way of the
   * config from getConfig.
   */
  protected createForm(): SmsInformCreateFormCorporateViewModel {
    return new SmsInformCreateFormCorporateViewModel();
  }

  /** At least one kind of notice must be chosen, and a contact can't get notices about the same account twice. */
  protected override canApply(form: SmsInformCreateFormCorporateViewModel): boolean {
    // The checks stop at the first that fails, so the kinds and the channel are looked at only
    // once the base class accepts the form. An empty list from getOperType is enough to refuse it.
    return super.canApply(form) && form.getOperType().length > 0 && form.ValidateInfromChannel;
  }

  protected override leave(): void {
    // Replacing the entry in the history keeps the back button from returning to the form that was
    // just left.
    void this._router.navigateByUrl(this.informing, { replaceUrl: true });
  }
}
