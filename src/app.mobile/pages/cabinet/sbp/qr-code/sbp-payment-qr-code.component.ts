/*
 * Sets up the form for a payment request to the company, with one component serving both kinds of
 * code. On begin the single parameter in the address picks the kind, which sets the title and goes
 * to the form manager as configuration. Before the form is applied, canApply adds a check of the
 * time interval to the inherited ones. At the end the outcome decides between the list of requests
 * and the accounts.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { toReadableNds } from 'corvane/payment-order/form/purpose/nds-text';
import {
  QrCodeFormConfig,
  SbpB2bPaymensQrCodeFormManagerService,
} from 'corvane/sbp-b2b/qr-code/sbp-b2b-paymens-qr-code-form-manager.service';
import { SbpPaymentQrCodeViewModel } from 'corvane/sbp-b2b/qr-code/sbp-payment-qr-code.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { sbpAddresses } from '../sbp-addresses';
import { SbpLogoComponent } from '../sbp-logo.component';

/** Creates a QR code with a link for payments to the company: for one payment or for many. */
@Component({
  selector: 'sbp-payment-qr-code',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomSelectFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    FormPageComponent,
    SbpLogoComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-payment-qr-code.component.html',
  styleUrl: './sbp-payment-qr-code.component.scss',
})
export class SbpPaymentQrCodeComponent extends DocumentFormPage<SbpPaymentQrCodeViewModel, QrCodeFormConfig> {
  formTitle = '';

  /**
   * Only 'sent' has its own text here; the other outcomes have no entry in this map.
   */
  protected override readonly notices = { sent: 'QR-код создан. Он и ссылка — в заявках' };
  /**
   * A template can reach only members of its class, so the imported function is exposed as a
   * field.
   */
  protected readonly toReadableNds = toReadableNds;

  constructor(formManager: SbpB2bPaymensQrCodeFormManagerService) {
    super(formManager);
  }

  override begin(): void {
    // Query values are text, so the comparison is with 'true' and not a boolean. The address with
    // single=true gives a one-time code; single=false, a missing parameter or any other text gives
    // a reusable one.
    const isSingle = this._route.snapshot.queryParams['single'] === 'true';
    this.formTitle = isSingle ? 'Одноразовый QR-код и ссылка' : 'Многоразовый QR-код и ссылка';
    // This override doesn't call the inherited begin, so it has to start the form itself. Without
    // isSingle the manager wouldn't learn which kind the title has announced.
    this.initialize({ isSingle });
  }

  protected createForm(): SbpPaymentQrCodeViewModel {
    return new SbpPaymentQrCodeViewModel();
  }

  protected override canApply(form: SbpPaymentQrCodeViewModel): boolean {
    // The inherited check comes first, and the interval is looked at only if that passes. Both
    // must hold, so this can only narrow what the base class allows.
    return super.canApply(form) && form.timeIntervalIsValid;
  }

  /** A signed request can't be changed here any more, so the list of requests opens, where it can still be sent. */
  protected override finish(form: SbpPaymentQrCodeViewModel, outcome: DocumentOutcome): void {
    // An unknown outcome is treated like an unsent one, so that the user lands where the request's
    // state can be seen.
    const isUnsent = outcome === 'not_sent' || outcome === 'unknown';
    // For 'not_sent' this gives the applications page with list=qr. For 'sent' the array has one
    // element, so params is undefined and the accounts open without a query.
    const [page, params] = isUnsent ? [sbpAddresses.applications, { list: 'qr' }] : [sbpAddresses.accounts];
    this.tellAndGoOn(this._describe(form, outcome), [page], params);
  }
}
