/*
 * Runs the form for a transfer to a card, and also creates, edits and deletes templates of such
 * transfers. The route's data decides which of these it is, and createForm writes the decision
 * into the form as flags. After an action, getNotice and finish read the flags again to choose the
 * text and the next page. Work on templates ends at the list of templates, while a plain transfer
 * ends as the base class decides. Deleting takes its own path and doesn't go through the base
 * class's handling of actions.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CardTransferConfig, PaymentOrderB2cFormManagerService } from 'corvane/payment-order/card/payment-order-b2c-form-manager.service';
import { TransferPaymentB2COrderMobileViewModel } from 'corvane/payment-order/card/transfer-payment-b2c-order-mobile.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { TemplateCreateFormComponent } from 'corvane/template/template-create-form.component';
import { TemplateWarningComponent } from 'corvane/template/template-warning.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { pageAddresses } from '../../page-addresses';
import { paymentNotices } from '../payment-notices';

/** The notices about a new template and the transfer that was made with it. */
const templateNotices: Partial<Record<DocumentOutcome, string>> = {
  saved: 'Шаблон создан',
  signed: 'Шаблон создан. Платёж подписан',
  sent: 'Шаблон создан. Платеж отправлен',
  not_sent: 'Шаблон создан. Платёж подписан, но не отправлен',
};

/** A transfer from a business card to the card with a given number, or a template of one. */
@Component({
  selector: 'payment-b2c',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    FormPageComponent,
    KwFormGroupMobileComponent,
    MoneyComponent,
    NotificationAlertComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TemplateCreateFormComponent,
    TemplateWarningComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-b2c.component.html',
  styleUrl: './payment-b2c.component.scss',
})
export class PaymentB2cComponent extends DocumentFormPage<TransferPaymentB2COrderMobileViewModel, CardTransferConfig> {
  /**
   * Used for plain transfers; when a template is being created, getNotice looks in templateNotices
   * instead.
   */
  protected override readonly notices: Partial<Record<DocumentOutcome, string>> = paymentNotices;

  constructor(
    formManager: PaymentOrderB2cFormManagerService,
    private readonly _documents: ITemplateRouteResolver,
  ) {
    super(formManager);
  }

  protected override getConfig(): CardTransferConfig {
    const { params, queryParams } = this._route.snapshot;
    // The two ids come after the spread, so they replace values of the same name from the base
    // config, even when the address lacks them and they are undefined.
    return { ...super.getConfig(), templateId: params['templateId'], cardId: queryParams['cardId'] };
  }

  protected createForm(): TransferPaymentB2COrderMobileViewModel {
    const { data, params } = this._route.snapshot;
    // Only the route for a new template sets this data. Elsewhere it is undefined, and the form
    // gets no request to create one.
    const form = new TransferPaymentB2COrderMobileViewModel({ createTemplate: data['createTemplate'] });
    // Both parts are needed. "repeat/12/…" has a templateId but no editMode, so it stays a new
    // transfer, while ":templateId/:docType" under the template routes has both and edits the
    // template.
    form.EditTemplate = Boolean(data['editMode'] && params['templateId']);
    form.DocType = data['docType'] ?? form.DocType;
    return form;
  }

  override toAction(action: string): void {
    // Delete is caught before the base class sees it, because here it means removing the template
    // and not acting on a payment.
    if (action === DocumentActions.delete) this.deleteTemplate();
    else super.toAction(action);
  }

  deleteTemplate(): void {
    // The form must be loaded and have an Id before this is called, as neither is checked. Keeping
    // the form in a constant makes the callback end the draft of the form whose deletion was
    // requested, even if Model has changed by then.
    const form = this.Model!;
    // Ending the draft and leaving the page wait for the answer, so if the deletion fails, the
    // draft and the page stay as they are.
    this._documents.deleteTemplate(form.Id!).subscribe(() => {
      this._drafts.end(form);
      this._ending.goOn(this._page, [pageAddresses.templates]);
    });
  }

  protected override getNotice(outcome: DocumentOutcome, model: TransferPaymentB2COrderMobileViewModel): string | undefined {
    // An edit has one text whatever the outcome, so this test must come before the lookup by
    // outcome.
    if (model.EditTemplate) return 'Шаблон изменен';
    // Both tables are partial, so an outcome without an entry gives undefined. For a new template,
    // "signed" gives "Шаблон создан. Платёж подписан"; a plain transfer takes its text from
    // paymentNotices.
    return (model.CreateTemplate ? templateNotices : this.notices)[outcome];
  }

  protected override finish(model: TransferPaymentB2COrderMobileViewModel, outcome: DocumentOutcome): void {
    // The flags are read from the model that was passed in, so the notice and the next page are
    // chosen for the same form.
    if (model.EditTemplate || model.CreateTemplate) this.tellAndGoOn(this._describe(model, outcome), [pageAddresses.templates]);
    else super.finish(model, outcome);
  }
}
