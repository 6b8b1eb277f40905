/*
 * Lays out the fields that budget payments share, all bound to the controls and the form of one
 * model. Projected content goes between Ground and TaxCodeNum, and there the tax and customs forms
 * each put their own version of Tax1. The name appears only if the model asks for it, while the
 * other fields are always drawn.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentRequisitesFormBaseViewModel } from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';

/** The fields of a payment to the budget, in the order of the paper form. Field 107 depends on the payee, so the caller puts it inside. */
@Component({
  selector: 'budget-fields',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
  ],
  template: `
    @let fields = Model.ControlsMap;
    @let form = Model.Form;
    @if (Model.ShowFullName) {
      <textarea-control useScrollToControl [model]="fields.Fullname" [form]="form" />
    }
    <div class="pair">
      <text-control textFit [model]="fields.Inn" [form]="form" />
      <text-control [model]="fields.Kpp" [form]="form" />
    </div>
    <select-control [model]="fields.Stat" [form]="form" />
    <string-autocomplete-input-control [model]="fields.Kbk" [form]="form" />
    <text-control [model]="fields.Okato" [form]="form" />
    <select-control [model]="fields.Ground" [form]="form" />
    <ng-content />
    <text-control [model]="fields.TaxCodeNum" [form]="form" />
    <text-control [model]="fields.TaxCodeDate" [form]="form" />
  `,
  styleUrl: './pair.scss',
})
export class BudgetFieldsComponent {
  /**
   * A parent that projects fields into this component should bind them to this same model. With
   * another one, the projected field would belong to a different form than its neighbours, and
   * checking either form would miss a part of the payment.
   */
  @Input({ required: true }) Model!: ContragentRequisitesFormBaseViewModel;
}
