/*
 * Offers to tell the payee by phone or e-mail that the payment has been made. One switch controls
 * both contacts, and the follow method brings their state into line after a change of the switch
 * or the e-mail. The bank's options can turn the notice off, in which case the order is saved
 * without it.
 */
import { merge, startWith, takeUntil } from 'rxjs';

import { isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentOrderFormOptions } from './payment-order-form.options';

const contacts = ['NotifyReceiverPhone', 'NotifyReceiverEmail'] as const;

/** The notice to the payee that the payment has been made. */
export class NotifyReceiver extends PaymentOrderFormPart {
  get Notify(): boolean {
    return PaymentOrderFormOptions.Instance.Notify;
  }

  override getControls(): FormControlViewModel[] {
    return this.getNeedNotifyControl();
  }

  override start(): void {
    // The e-mail is followed as well, because the phone is required only while it is empty. The
    // initial null runs follow at once, so the contacts are already disabled before the user
    // touches anything. The controls must exist by then.
    merge(this._form.valueChanges('NotifyReceiverEnabled'), this._form.valueChanges('NotifyReceiverEmail'))
      .pipe(startWith(null), takeUntil(this._form.takeUntil$))
      .subscribe(() => this.follow());
  }

  /**
   * The contacts are set before the switch, so that the check run by the switch already sees the
   * document's e-mail.
   */
  override fromModel(order: DocumentPaymentOrderModel): void {
    this._form.setFormValue('NotifyReceiverPhone', order.NotifyReceiverPhone ?? '', true, false);
    this._form.setFormValue('NotifyReceiverEmail', order.NotifyReceiverEmail ?? '', true, false);
    // The form of a payment to the state has no notice.
    this._form.setFormValue('NotifyReceiverEnabled', !!order.NotifyReceiverEnabled && !isBudgetType(order.CorrType), true, false);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    // The option has the last word: if it is off, the order gets no notice even when the loaded
    // document had the switch on.
    const isEnabled = this.Notify && !!this._form.getFormValue('NotifyReceiverEnabled');
    order.NotifyReceiverEnabled = isEnabled;
    // Contacts are emptied together with the notice, so that those typed before the switch was
    // turned off don't reach the order.
    order.NotifyReceiverPhone = isEnabled ? this._form.getFormValue('NotifyReceiverPhone') : '';
    order.NotifyReceiverEmail = isEnabled ? this._form.getFormValue('NotifyReceiverEmail') : '';
  }

  getNeedNotifyControl(): FormControlViewModel[] {
    return [
      new SwitchToggleFormControlViewModel('NotifyReceiverEnabled', false, {
        label: 'Сообщить об исполнении',
        description: 'TransferPayment.NotifyReceiverFullHint',
      }),
      new PhoneFormControlViewModel('NotifyReceiverPhone', '', { label: 'SMS на телефон' }),
      new TextFormControlViewModel('NotifyReceiverEmail', '', {
        label: 'Уведомление на e-mail',
        inputMode: 'email',
        customValidators: ValidationService.getEmailValidatorForChangeEmail(),
      }),
    ];
  }

  /** Disables the hidden contacts, so that they don't make the form invalid. An active notice needs at least one contact. */
  private follow(): void {
    const isEnabled = !!this._form.getFormValue('NotifyReceiverEnabled');
    for (const name of contacts) {
      const contact = this._form.ControlsMap[name];
      // Equal values mean that the contact is in the wrong state: disabled with an active notice,
      // or enabled without one. The change is made without an event, because an event of the
      // e-mail would call this method again.
      if (contact.Disabled === isEnabled) contact.setDisabled(!isEnabled, { emitEvent: false });
    }
    // With the notice on and no e-mail the phone is required, and typing an e-mail lifts that.
    // With the notice off neither is needed.
    const required = isEnabled && !this._form.getFormValue('NotifyReceiverEmail');
    this._form.ControlsMap.NotifyReceiverPhone.replaceOptions({ required }, { emitEvent: false });
  }
}
