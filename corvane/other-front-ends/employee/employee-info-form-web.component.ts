import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { EmployeeInfoFormBase } from 'corvane/employee/components/info-form/employee-info-form-base';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from '../form-controls/date/date-picker-form-control.component';
import { SelectFormControlComponent } from '../form-controls/select/select-form-control.component';

/** The form of a person in the web style. The page around it shows the title and the loader, and asks for the addresses. */
@Component({
  selector: 'employee-info-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    DatePickerFormControlComponent,
    RadioButtonFormControlMobileComponent,
    SelectFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @if (model.Initialized) {
      @let fields = model.ControlsMap;
      @if (model.showEditMode) {
        <button type="button" (click)="model.toggleEditMode()">{{ (model.isEditMode ? 'Готово' : 'Дополнить') | translate }}</button>
      }
      <text-control [model]="fields.EmployeeFullname" [form]="model.Form" />
      <date-picker-control [model]="fields.EmployeeBirthday" [form]="model.Form" />
      @if (model.isShowBirthplace) {
        <text-control [model]="fields.EmployeeBirthplace" [form]="model.Form" />
      }
      <radio-button-control [model]="fields.EmployeeGender" [form]="model.Form" />
      @if (model.displayPhone) {
        <text-control [model]="fields.EmployeePhone" [form]="model.Form" />
      }
      <select-control [model]="fields.EmployeeCountry" [form]="model.Form" />
      <switch-toggle-control [model]="fields.EmployeeIsResident" [form]="model.Form" />

      @if (model.showDocTypeSelectControl) {
        <select-control [model]="fields.EmployeeDocType" [form]="model.Form" />
      }
      <h3>{{ (model.ownerIsResident ? 'Паспорт гражданина РФ' : 'Паспорт иностранного гражданина') | translate }}</h3>
      @if (model.isRussianPassport) {
        <text-control [model]="fields.EmployeeDocSer" [form]="model.Form" />
      }
      <text-control [model]="fields.EmployeeDocNum" [form]="model.Form" />
      <date-picker-control [model]="fields.EmployeeDocIssuedDate" [form]="model.Form" />
      <text-control [model]="fields.EmployeeDocIssuedBy" [form]="model.Form" />
      @if (model.isRussianPassport) {
        <text-control [model]="fields.EmployeeDocDepCode" [form]="model.Form" />
      }

      @if (model.needsRightOfStay) {
        <h3>{{ 'Документ, подтверждающий право пребывания' | translate }}</h3>
        <text-control [model]="fields.EmployeeMigrCardNum" [form]="model.Form" />
        <date-picker-control [model]="fields.EmployeeMigrCardIssueDate" [form]="model.Form" />
        <date-picker-control [model]="fields.EmployeeMigrCardEndDate" [form]="model.Form" />
      }
      <checkbox-control [model]="fields.ProcessingPersonalData" [form]="model.Form" />
    }
  `,
})
export class EmployeeInfoFormWebComponent extends EmployeeInfoFormBase {}
