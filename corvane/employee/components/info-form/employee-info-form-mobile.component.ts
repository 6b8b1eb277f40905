import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AddressFormMobileComponent } from 'corvane/employee/components/address-form/address-form-mobile.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { EmployeeInfoFormBase } from './employee-info-form-base';

/** The form of an employee: personal data, identity document and addresses. */
@Component({
  selector: 'employee-info-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AddressFormMobileComponent,
    CheckboxFormControlMobileComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    LoaderComponent,
    RadioButtonFormControlMobileComponent,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './employee-info-form-mobile.component.html',
  styles: `
    .title {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
    }

    .edit {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class EmployeeInfoFormMobileComponent extends EmployeeInfoFormBase {}
