/*
 * Draws the part of a payment's form about a third party, in two nested steps. Nothing is drawn
 * unless the view model offers the option; then the switch appears, and the payee, INN and KPP
 * follow when it is on, with a preview of how the payment's purpose will begin. The host has
 * `display: contents`, so the fields take part in the layout of the surrounding group as if this
 * component had no box.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';

/** Fields for paying on behalf of another company or person, in a group of a payment's form. Shown where the state allows that. */
@Component({
  selector: 'third-party-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SwitchToggleFormControlMobileComponent, TextAreaFormControlComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    @if (Model.ThirdParty.isOffered) {
      @let fields = Model.ControlsMap;
      <switch-toggle-control [model]="fields.ThirdPartyEnabled" [form]="Model.Form" />
      @if (Model.ThirdParty.isOn) {
        <textarea-control useScrollToControl [model]="fields.ThirdPartyPayee" [form]="Model.Form" />
        <text-control useScrollToControl [model]="fields.ThirdPartyInn" [form]="Model.Form" />
        <text-control useScrollToControl [model]="fields.ThirdPartyKpp" [form]="Model.Form" />
        <p>{{ 'Назначение начнётся так' | translate }}: {{ Model.ThirdParty.prefillPart }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      font: var(--font-small);
      color: var(--text-muted);
      overflow-wrap: anywhere;
    }
  `,
})
export class ThirdPartyFieldsComponent {
  /**
   * Both conditions and the preview text are read from ThirdParty, while the fields come from
   * ControlsMap and share the payment's one Form.
   */
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;
}
