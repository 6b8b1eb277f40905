/*
 * Fills the common budget fields with the tax period, made of Tax1 and, when needed, Tax2 and
 * Tax3. With '0' in Tax1 the other two are hidden; another value, even an empty one, shows them.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentRequisitesFormBaseViewModel } from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { BudgetFieldsComponent } from './budget-fields.component';

/** The requisites of the tax authority or another budget payee. */
@Component({
  selector: 'kw-contragent-nalog',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BudgetFieldsComponent, CustomSelectFormControlComponent, TextFormMobileControlComponent],
  template: `
    @let fields = Model.ControlsMap;
    <budget-fields [Model]="Model">
      <select-control [model]="fields.Tax1" [form]="Model.Form" />
      @if (fields.Tax1.CurrentValue !== '0') {
        <div class="pair">
          <text-control [model]="fields.Tax2" [form]="Model.Form" />
          <text-control [model]="fields.Tax3" [form]="Model.Form" />
        </div>
      }
    </budget-fields>
  `,
  styleUrl: './pair.scss',
})
export class ContragentNalogFormComponent {
  /**
   * Passed on whole to the common fields and also used for the projected ones, so both parts write
   * to one form. Hiding Tax2 and Tax3 does not change their values here.
   */
  @Input({ required: true }) Model!: ContragentRequisitesFormBaseViewModel;
}
