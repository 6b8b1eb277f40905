/*
 * Lays out the mobile fields of a claim for a salary project in two groups, one about the company
 * and one about its contact person. The component keeps no values of its own and sends nothing: it
 * takes a ready view model and hands each control its entry from ControlsMap together with the
 * shared form. The page that created the view model reads the result from it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { SalaryProjectCreateFormViewModel } from 'corvane/salary-project/connection/salary-project-create-form.view-model';

/**
 * The names read from fields are keys of ControlsMap, so a key renamed in the view model has to be
 * renamed in this template too.
 */
@Component({
  selector: 'kw-salary-project-create-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomSelectFormControlComponent,
    KwFormGroupMobileComponent,
    SelectProductFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group isFirst>
      <h2>{{ 'Данные компании' | translate }}</h2>
      <text-control useScrollToControl [model]="fields.ClientCount" [form]="model.Form" />
      <amount-control useScrollToControl [model]="fields.WageFund" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.PaymentDates" [form]="model.Form" />
      <select-product-control useScrollToControl [model]="fields.AccId" [form]="model.Form" />
      <select-control useScrollToControl [model]="fields.Office" [form]="model.Form" />
    </kw-form-group>
    <kw-form-group>
      <h2>{{ 'Данные контактного лица' | translate }}</h2>
      <text-control useScrollToControl [model]="fields.ResponsibleEmployee" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.Phone" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.Email" [form]="model.Form" />
    </kw-form-group>
  `,
})
export class SalaryProjectCreateFormComponent {
  @Input({ required: true }) model!: SalaryProjectCreateFormViewModel;
}
