/*
 * Turns the current route into a form for moving money between own accounts. The base class
 * TransferFormPage is given two parts here: getConfig gathers ids and preset values from the
 * address, and createForm builds an empty view model with its template flags. The template hands
 * the component itself to the frame as its page and draws the form's parts once Model is set.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TransferPaySelfCorporateViewModel } from 'corvane/payment-order/own-accounts/transfer-pay-self-corporate.view-model';
import {
  OwnTransferConfig,
  TransferSelfCorporateFormManagerService,
} from 'corvane/payment-order/own-accounts/transfer-self-corporate-form-manager.service';
import { TemplateTransferFormComponent } from 'corvane/template/template-transfer-form.component';
import { TemplateWarningComponent } from 'corvane/template/template-warning.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { TransferSelfFormCorporateComponent } from 'src/app.mobile/custom.module/payment-order/own-accounts/transfer-self-form.component';
import { TransferFormPage } from '../transfer-form.page';

/** The form for a transfer between the company's own accounts, or for a template of such a transfer. */
@Component({
  selector: 'own-transfer',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DocumentFormFrameComponent,
    KwFormGroupMobileComponent,
    TemplateTransferFormComponent,
    TemplateWarningComponent,
    TransferSelfFormCorporateComponent,
  ],
  template: `
    <document-form-frame skeleton="paymentToSelf" [page]="this">
      @if (Model) {
        <template-warning [template]="Model.TemplateModel" />
        <transfer-self-form [Model]="Model" />
        <kw-form-group>
          <kw-template-transfer-form [model]="Model.TemplateForm" />
        </kw-form-group>
      }
    </document-form-frame>
  `,
  styles: ':host { display: contents; }',
})
export class OwnTransferComponent extends TransferFormPage<TransferPaySelfCorporateViewModel, OwnTransferConfig> {
  constructor(protected override readonly _formManager: TransferSelfCorporateFormManagerService) {
    super(_formManager);
  }

  /**
   * Path parameters name the stored item, query parameters preset the fields. A value that the
   * address lacks stays undefined, and the amount arrives as text, not as a number.
   */
  protected override getConfig(): OwnTransferConfig {
    const { data, params, queryParams } = this._route.snapshot;
    // With "template/15" the templateId is "15". A route without that parameter may carry the
    // template's id as "id" instead. Editing a template counts as edit mode, just as editing a
    // document does.
    return {
      docId: params['docId'],
      templateId: params['templateId'] ?? params['id'],
      editMode: Boolean(data['editMode'] || data['editTemplate']),
      srcId: queryParams['accId'],
      tgtId: queryParams['corrAccId'],
      tgtAccNum: queryParams['tgtNumber'],
      amount: queryParams['amount'],
      urgentType: queryParams['urgentType'],
    };
  }

  protected createForm(): TransferPaySelfCorporateViewModel {
    const { createTemplate, editTemplate } = this._route.snapshot.data;
    const form = new TransferPaySelfCorporateViewModel(Boolean(createTemplate), Boolean(createTemplate));
    // Routes that don't set this flag leave it undefined, which becomes false here.
    form.EditTemplate = Boolean(editTemplate);
    return form;
  }
}
