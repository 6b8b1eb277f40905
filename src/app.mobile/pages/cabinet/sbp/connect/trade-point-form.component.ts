/*
 * Draws the inputs of one trade point, binding them to the controls of a view model that the
 * parent passes in. The component keeps no copy of the values: what the user enters goes into
 * Model.Form, where the parent can read it. Two fields for the line of business are shown in
 * either mode, while activityOnly hides the name, address and contacts. Removal is only announced
 * through remove, so the parent has to take the point out of its own list.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AutocompleteInputDaDataControlMobileComponent } from 'corvane/form-controls/components/autocomplete/autocomplete-input-da-data-control-mobile.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { SbpPaymentTcpViewModel } from 'corvane/sbp-b2b/connect/sbp-payment-tcp.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The fields of a trade point, or with `activityOnly` only its line of business. */
@Component({
  selector: 'trade-point-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AutocompleteInputDaDataControlMobileComponent,
    CustomSelectFormControlComponent,
    IconButtonComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    StringAutocompleteInputFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = Model.ControlsMap;
    <kw-form-group>
      @if (title) {
        <header>
          <h2>{{ title }}</h2>
          @if (canRemove) {
            <button type="button" icon-button="bin" [attr.aria-label]="'Удалить' | translate" (click)="remove.emit()"></button>
          }
        </header>
      }
      @if (!activityOnly) {
        <text-control useScrollToControl [model]="fields.NameTSP" [form]="Model.Form" />
        <autocomplete-input-dadata-control-mobile useScrollToControl [model]="fields.AddressTsp" [form]="Model.Form" />
      }
      <select-control useScrollToControl [model]="fields.ActivitySphere" [form]="Model.Form" />
      <select-control useScrollToControl [model]="fields.ActivityType" [form]="Model.Form" />
      @if (Model.mccText && fields.ActivitySphere.CurrentValue) {
        <kw-notification-alert type="default">{{ Model.mccText }}</kw-notification-alert>
      }
      @if (!activityOnly) {
        <text-control useScrollToControl [model]="fields.ContactPersonTSP" [form]="Model.Form" />
        <text-control useScrollToControl [model]="fields.ContactPhoneTSP" [form]="Model.Form" />
        <string-autocomplete-input-control useScrollToControl [model]="fields.ContactMail" [form]="Model.Form" />
      }
    </kw-form-group>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch-target);
    }

    button {
      color: var(--text-muted);
    }
  `,
})
export class TradePointFormComponent {
  /**
   * The inputs take their controls from ControlsMap and their form from Form, so both have to
   * belong to the same model. Its mccText appears as a notice only once ActivitySphere has a
   * value.
   */
  @Input({ required: true }) Model!: SbpPaymentTcpViewModel;
  /**
   * With an empty title the whole header is left out, and the remove button with it.
   */
  @Input() title = '';
  /**
   * Takes effect only together with a title, because the button stands inside the header. Thanks
   * to booleanAttribute the bare attribute canRemove counts as true, and the text "false" as
   * false.
   */
  @Input({ transform: booleanAttribute }) canRemove = false;
  /**
   * Hides inputs but doesn't touch the form: the controls of the hidden fields stay in Model.Form
   * with whatever validation the model gives them.
   */
  @Input({ transform: booleanAttribute }) activityOnly = false;
  /**
   * Carries no value, so a parent with several trade points must know from its own binding which
   * one is meant.
   */
  @Output() readonly remove = new EventEmitter<void>();
}
