/*
 * Draws the address fields of one employee as a single group, all bound to one form. Region, city,
 * street and house suggest values while the user types; the other fields are plain text. The four
 * short parts of the address stand in a grid of two columns, which gives two rows of two, and
 * `minmax(0, 1fr)` lets the columns shrink below the width of their content on a narrow screen.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SalaryAddressFormViewModel } from 'corvane/salary-project/card-register/salary-address-form.view-model';
import { AutocompleteInputDaDataControlMobileComponent } from 'corvane/form-controls/components/autocomplete/autocomplete-input-da-data-control-mobile.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';

/** The registered address of an employee. */
@Component({
  selector: 'salary-address-step',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AutocompleteInputDaDataControlMobileComponent, KwFormGroupMobileComponent, TextFormMobileControlComponent],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group isFirst [isLast]="model.isLastElement">
      <autocomplete-input-dadata-control-mobile useScrollToControl [model]="fields.AddressRegion" [form]="model.Form" />
      <text-control [model]="fields.AddressArea" [form]="model.Form" />
      <autocomplete-input-dadata-control-mobile useScrollToControl [model]="fields.AddressCity" [form]="model.Form" />
      <text-control [model]="fields.AddressElement" [form]="model.Form" />
      <autocomplete-input-dadata-control-mobile useScrollToControl [model]="fields.AddressStreet" [form]="model.Form" />
      <autocomplete-input-dadata-control-mobile useScrollToControl [model]="fields.AddressHouse" [form]="model.Form" />
      <div class="pairs">
        <text-control [model]="fields.AddressCorpus" [form]="model.Form" />
        <text-control [model]="fields.AddressBuilding" [form]="model.Form" />
        <text-control [model]="fields.AddressFlat" [form]="model.Form" />
        <text-control [model]="fields.AddressRoom" [form]="model.Form" />
      </div>
      <text-control useScrollToControl [model]="fields.AddressIndex" [form]="model.Form" />
    </kw-form-group>
  `,
  styles: `
    .pairs {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--space-4);
    }
  `,
})
export class SalaryAddressStepComponent {
  /**
   * It supplies the controls, the form and `isLastElement`, which tells the group whether it ends
   * the list of groups. The fields marked with useScrollToControl are region, city, street, house
   * and index; a field that should behave like them needs that attribute as well.
   */
  @Input({ required: true }) model!: SalaryAddressFormViewModel;
}
