/*
 * Ties the form for a change to the common flow of a document page. The manager goes to the base
 * class, which drives the form; this class supplies an empty view model, the enum of change types
 * for the template and the page that follows. One form covers both a change and the end of the
 * connection, so the chosen change type tells them apart. No state of its own is kept here: what
 * the user enters belongs in the view model.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { AutocompleteInputDaDataControlMobileComponent } from 'corvane/form-controls/components/autocomplete/autocomplete-input-da-data-control-mobile.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { IChangeType } from 'corvane/sbp-b2b/change/change-type.enum';
import { SbpB2bClaimForChangeFormManagerService } from 'corvane/sbp-b2b/change/sbp-b2b-claim-for-change-form-manager.service';
import { SbpConnectClaimForChangeViewModel } from 'corvane/sbp-b2b/change/sbp-connect-claim-for-change.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { TradePointFormComponent } from '../connect/trade-point-form.component';
import { sbpAddresses } from '../sbp-addresses';
import { SbpLogoComponent } from '../sbp-logo.component';

/** The claim to change the company's connection to faster payments, or to end it. */
@Component({
  selector: 'sbp-connect-claim-for-change',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AutocompleteInputDaDataControlMobileComponent,
    ContainerWithShadowComponent,
    CustomSelectFormControlComponent,
    ExpandableBlockComponent,
    FormPageComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    SbpLogoComponent,
    SelectProductFormControlComponent,
    TextFormMobileControlComponent,
    TradePointFormComponent,
  ],
  templateUrl: './sbp-connect-claim-for-change.component.html',
})
export class SbpConnectClaimForChangeComponent extends DocumentFormPage<SbpConnectClaimForChangeViewModel> {
  /**
   * A template sees only the members of its class and not the imports, so the enum has to be a
   * field to be compared there.
   */
  protected readonly types = IChangeType;

  /** The sent claim is shown there until the bank has carried it out. */
  protected override readonly nextPage = [sbpAddresses.applications];

  /**
   * The declared type tells Angular which manager to inject. The parameter has no modifier, since
   * nothing in this class uses the manager after it has been passed on.
   */
  constructor(formManager: SbpB2bClaimForChangeFormManagerService) {
    super(formManager);
  }

  /**
   * Gives a new view model on each call, so two forms never share an instance. No id or type of
   * change is set at this point.
   */
  protected createForm(): SbpConnectClaimForChangeViewModel {
    return new SbpConnectClaimForChangeViewModel();
  }
}
