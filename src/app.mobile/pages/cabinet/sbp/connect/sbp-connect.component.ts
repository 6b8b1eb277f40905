/*
 * Supplies what the shared document form page needs for a connection claim: the form manager, a
 * new form model and the address that follows. The form's flow itself is inherited from
 * DocumentFormPage, and the fields are laid out in the template, which also has the trade point
 * form at hand. Changes to the claim's data therefore belong in the view model or the manager
 * rather than in this class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { MultiselectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SbpB2bConnectFormManagerService } from 'corvane/sbp-b2b/connect/sbp-b2b-connect-form-manager.service';
import { SbpConnectFormViewModel } from 'corvane/sbp-b2b/connect/sbp-connect-form.view-model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { sbpAddresses } from '../sbp-addresses';
import { SbpLogoComponent } from '../sbp-logo.component';
import { TradePointFormComponent } from './trade-point-form.component';

/** The claim to connect the company's accounts and trade points to faster payments. */
@Component({
  selector: 'sbp-connect',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    FormatAccountNumberPipe,
    FormPageComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    MultiselectProductFormControlComponent,
    SbpLogoComponent,
    SwitchToggleFormControlMobileComponent,
    TradePointFormComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-connect.component.html',
})
export class SbpConnectComponent extends DocumentFormPage<SbpConnectFormViewModel> {
  /** Until the bank has carried out the claim, this is the only page of the service. */
  protected override readonly nextPage = [sbpAddresses.applications];

  /**
   * The manager goes straight to the base class and isn't kept here, so inherited code is what
   * works with it. It has to handle the same SbpConnectFormViewModel that the class names as its
   * type argument.
   */
  constructor(formManager: SbpB2bConnectFormManagerService) {
    super(formManager);
  }

  /**
   * Builds a new model on each call, so accounts or trade points entered in an earlier form don't
   * carry over.
   */
  protected createForm(): SbpConnectFormViewModel {
    return new SbpConnectFormViewModel();
  }
}
