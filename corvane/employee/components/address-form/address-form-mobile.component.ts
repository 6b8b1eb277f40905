/*
 * Draws the fields of an `AddressFormViewModel` on a phone, in one group or two. A single template
 * serves both addresses: it gets `Reg` or `Fact` as its implicit context and asks
 * `model.getFields` for the controls of that side. The second group needs `withFactAddress`, and
 * while the addresses are the same it shows the switch without the fields. `getFields` makes new
 * wrapper objects on every call, so the loop tracks the control itself to keep the inputs in
 * place.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AddressFormViewModel } from 'corvane/employee/view-models/address-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';

/** Where an employee is registered, and where they live. */
@Component({
  selector: 'address-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    KwFormGroupMobileComponent,
    NgTemplateOutlet,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    <kw-form-group>
      <h3>{{ 'Адрес регистрации' | translate }}</h3>
      <ng-container *ngTemplateOutlet="address; context: { $implicit: 'Reg' }" />
    </kw-form-group>
    @if (model.withFactAddress) {
      <kw-form-group>
        <h3>{{ 'Адрес фактического проживания' | translate }}</h3>
        <switch-toggle-control [model]="model.ControlsMap.IsRegAndFactAddressSome" [form]="model.Form" />
        @if (!model.isSame) {
          <ng-container *ngTemplateOutlet="address; context: { $implicit: 'Fact' }" />
        }
      </kw-form-group>
    }

    <ng-template #address let-side>
      <div class="fields">
        @for (field of model.getFields(side); track field.control) {
          <text-control useScrollToControl [class.is-short]="field.isShort" [model]="field.control" [form]="model.Form" />
        }
      </div>
    </ng-template>
  `,
  styles: `
    .fields {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--space-4);
      align-items: start;
    }

    text-control:not(.is-short) {
      grid-column: 1 / -1;
    }
  `,
})
export class AddressFormMobileComponent {
  /**
   * The default has both addresses and counts them as the same, so a page that binds no model
   * starts with the switch on and the second set of fields hidden.
   */
  @Input() model = new AddressFormViewModel();
}
