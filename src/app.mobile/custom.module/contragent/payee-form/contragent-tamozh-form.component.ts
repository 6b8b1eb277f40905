/*
 * Reuses the common budget fields and adds Tax1 as one plain text field. Unlike the tax form, it
 * has no list of choices for Tax1 and never shows Tax2 or Tax3, as the customs payment needs a
 * single value there.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentRequisitesFormBaseViewModel } from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { BudgetFieldsComponent } from './budget-fields.component';

/** The requisites of customs. */
@Component({
  selector: 'kw-contragent-tamozh',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BudgetFieldsComponent, TextFormMobileControlComponent],
  template: `
    <budget-fields [Model]="Model">
      <text-control [model]="Model.ControlsMap.Tax1" [form]="Model.Form" />
    </budget-fields>
  `,
  styles: ':host { display: contents; }',
})
export class ContragentTamozhFormComponent {
  @Input({ required: true }) Model!: ContragentRequisitesFormBaseViewModel;
}
