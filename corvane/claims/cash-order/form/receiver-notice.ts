/*
 * Holds the switch, phone and e-mail for telling a receiver about the cash, for use inside a
 * larger form. The owning form calls start, which ties the two contact fields to the switch until
 * that form's takeUntil$ fires. The switch also decides what updateModel writes to the order.
 */
import { takeUntil } from 'rxjs';

import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { isSet } from 'corvane/core/utils/flag.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export type ReceiverNoticeControl = 'NotifyReceiverEnabled' | 'NotifyReceiverPhone' | 'NotifyReceiverEmail';

/** The person who is notified when the cash is ready. */
export class ReceiverNotice {
  readonly Enabled = new SwitchToggleFormControlViewModel('NotifyReceiverEnabled', false, { label: 'Сообщить получателю' });
  readonly Phone = new PhoneFormControlViewModel('NotifyReceiverPhone', '', { label: 'Телефон получателя', required: false });
  readonly Email = new TextFormControlViewModel('NotifyReceiverEmail', '', {
    label: 'E-mail получателя',
    required: false,
    inputMode: 'email',
    maxLength: 100,
    customValidators: ValidationService.emailValidator,
  });
  /**
   * These are the same instances as the fields above, so a form that shows them shares their
   * values and state.
   */
  readonly Controls: FormControlViewModel[] = [this.Enabled, this.Phone, this.Email];

  get isEnabled(): boolean {
    return Boolean(this.Enabled.CurrentValue);
  }

  start({ takeUntil$ }: FormBaseViewModel): void {
    // Applied once by hand, so the contact fields match the switch before the user first touches
    // it.
    this._follow();
    this.Enabled.ValueChanges.pipe(takeUntil(takeUntil$)).subscribe(() => this._follow());
  }

  fromModel({ NotifyReceiverEmail, NotifyReceiverEnabled, NotifyReceiverPhone }: DocumentCashOrderModel): void {
    this.Phone.setValue(NotifyReceiverPhone ?? '', true, false);
    this.Email.setValue(NotifyReceiverEmail ?? '', true, false);
    // Set after the contacts, so they already hold the stored values when the switch takes effect.
    this.Enabled.setValue(isSet(NotifyReceiverEnabled), true, false);
  }

  updateModel(order: DocumentCashOrderModel): void {
    order.NotifyReceiverEnabled = this.isEnabled;
    // Contacts are written as empty text while the switch is off, so something typed earlier
    // doesn't reach the order, even though the controls may still hold it.
    order.NotifyReceiverPhone = this.isEnabled ? this.Phone.CurrentValue : '';
    order.NotifyReceiverEmail = this.isEnabled ? this.Email.CurrentValue : '';
  }

  private _follow(): void {
    // The phone is required while the switch is on; the e-mail stays optional, but its format is
    // checked by its validator. Both updates pass emitEvent: false to keep this adjustment from
    // being announced as a change by the user.
    this.Phone.replaceOptions({ required: this.isEnabled }, { emitEvent: false });
    for (const control of [this.Phone, this.Email]) control.setDisabled(!this.isEnabled, { emitEvent: false });
  }
}
