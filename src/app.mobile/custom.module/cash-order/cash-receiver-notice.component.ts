/*
 * Lets the user turn the notice on and say where it should go. The switch and the two text fields
 * edit controls of the same notice model and receive the same form group. Phone and e-mail are
 * drawn only while the notice reports itself enabled, so switching it off removes both fields from
 * the page.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { ReceiverNotice } from 'corvane/claims/cash-order/form/receiver-notice';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';

/** The person whom the bank informs when the cash is ready. */
@Component({
  selector: 'cash-receiver-notice',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormGroupMobileComponent, SwitchToggleFormControlMobileComponent, TextFormMobileControlComponent],
  template: `
    <kw-form-group>
      <switch-toggle-control [model]="notice.Enabled" [form]="form" />
      @if (notice.isEnabled) {
        <text-control useScrollToControl [model]="notice.Phone" [form]="form" />
        <text-control useScrollToControl [model]="notice.Email" [form]="form" />
      }
    </kw-form-group>
  `,
})
export class CashReceiverNoticeComponent {
  @Input({ required: true }) notice!: ReceiverNotice;
  /**
   * Handed on to the switch and to both text fields, so it has to be set before the first render.
   */
  @Input({ required: true }) form!: FormGroup;
}
