/*
 * Runs the payment form for a code whose id comes from the route, on top of the shared document
 * form page. The class builds the model from that id and adds its own ending for two cases. A
 * failure with an error code opens a dialog whose button leads back to the payments, while one
 * without a code is left to the base class. A finished payment leads to the result page with the
 * document's id in the address.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ActionButton } from 'corvane/core/modals/action-button';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { SbpB2bOutgoingFormManagerService } from 'corvane/sbp-b2b/outgoing/sbp-b2b-outgoing-form-manager.service';
import { SbpOutgoingPaymentViewModel } from 'corvane/sbp-b2b/outgoing/sbp-outgoing-payment.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { NdsAttentionComponent } from 'src/app.mobile/custom.module/payment-order/form/nds-attention.component';
import { paymentNotices } from '../../operations/payment-notices';
import { sbpAddresses } from '../sbp-addresses';
import { SbpLogoComponent } from '../sbp-logo.component';
import { SbpErrorModalComponent } from './sbp-error-modal.component';

/** Pays by a QR code or a link, whose id is in the address. */
@Component({
  selector: 'sbp-outgoing-payment',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    ContainerWithShadowComponent,
    CustomSelectFormControlComponent,
    FormPageComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    MoneyComponent,
    NdsAttentionComponent,
    NotificationAlertComponent,
    SbpLogoComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-outgoing-payment.component.html',
  styleUrl: './sbp-outgoing-payment.component.scss',
})
export class SbpOutgoingPaymentComponent extends DocumentFormPage<SbpOutgoingPaymentViewModel> {
  /**
   * The type is partial, so an outcome may have no text of its own here.
   */
  protected override readonly notices: Partial<Record<DocumentOutcome, string>> = paymentNotices;

  constructor(
    private readonly _router: Router,
    formManager: SbpB2bOutgoingFormManagerService,
  ) {
    super(formManager);
  }

  protected createForm(): SbpOutgoingPaymentViewModel {
    // The id is taken from the snapshot at the time of the call, so a model that already exists
    // doesn't follow a later change of the address. The other arguments start out empty.
    return new SbpOutgoingPaymentViewModel([], {}, [], this._route.snapshot.params['id']);
  }

  home(): void {
    void this._router.navigateByUrl('/cabinet/payments');
  }

  /** If the bank has refused the code itself, the page doesn't offer to try again. */
  protected override fail(failure: ErrorModel): void {
    // Keep this first: the inherited handling runs for every failure, and the text in this.failure
    // is used for the dialog below.
    super.fail(failure);
    // An absent, empty or zero code ends here, and no dialog is opened.
    if (!failure.ErrorCode) return;
    const button = new ActionButton(' Ок');
    // The dialog calls this before it emits on cancel, so the way home starts first and the
    // container closes next. The arrow function keeps this bound to the page.
    button.onClick = () => this.home();
    const container = this._modals.showModal(SbpErrorModalComponent);
    const { instance } = container.InnerComponent;
    // The button has to be the third argument, as the dialog ignores the second. Passed as the
    // second, it would leave the user without a button.
    instance.initialize('Ошибка', undefined, button, this.failure);
    // The dialog only reports that it is done; without this subscription pressing the button would
    // leave it open. It is set up before opening, so no early press is lost.
    instance.cancel.subscribe(() => container.close());
    void container.open();
  }

  /** The result of the payment has its own page. */
  protected override finish(model: SbpOutgoingPaymentViewModel, outcome: DocumentOutcome): void {
    // Replaces the inherited ending for all outcomes, including those in which the payment wasn't
    // sent. The last segment must be the id of the saved document, not that of the QR code,
    // because SbpPaymentInfoComponent looks the payment up by it.
    this.tellAndGoOn(this._describe(model, outcome), [sbpAddresses.paymentInfo, model.Id]);
  }
}
