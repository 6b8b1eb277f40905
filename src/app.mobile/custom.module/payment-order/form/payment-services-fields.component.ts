/*
 * Passes the payment's view model and the bank's tariffs link to the template and runs no logic of
 * its own. The model belongs to the parent and is shared by reference, so this group works on the
 * same object as the rest of the form.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { TariffsLinkComponent } from 'src/app.mobile/shared/tariffs-link/tariffs-link.component';

/** Additional services of the bank and the user's consents, for a group of a payment's form. */
@Component({
  selector: 'payment-services-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SwitchToggleFormControlMobileComponent, TariffsLinkComponent, TextFormMobileControlComponent],
  animations: [getSoftHeightAnimation()],
  templateUrl: './payment-services-fields.component.html',
  styleUrl: './payment-fields.scss',
})
export class PaymentServicesFieldsComponent {
  /**
   * Bound by the parent, so it is still undefined in the constructor and in field initialisers.
   */
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  /**
   * Read once, when the component is created. A link that changes in the options later does not
   * reach a component that already exists.
   */
  protected readonly tariffsLink = PaymentOrderFormOptions.Instance.TariffsLink;
}
