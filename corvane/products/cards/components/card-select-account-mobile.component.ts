/*
 * Shows a product picker bound to the `ProductNumber` control of the parent's form, after writing
 * the parent's label into that control.
 */
import { ChangeDetectionStrategy, Component, Input, OnInit } from '@angular/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';

/** The field to select the account of a card. */
@Component({
  selector: 'card-select-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SelectProductFormControlComponent],
  template: `<select-product-control [model]="model.ControlsMap.ProductNumber" [form]="model.Form" />`,
})
export class CardSelectAccountMobileComponent implements OnInit {
  @Input({ required: true }) model!: Pick<FormBaseViewModel<unknown, 'ProductNumber'>, 'ControlsMap' | 'Form'>;
  @Input() productNumberLabel = '';

  ngOnInit(): void {
    // Angular sets the inputs before `ngOnInit`, so the label is known here. `emitEvent: false` is
    // passed because only the label changes, not the chosen account.
    this.model.ControlsMap.ProductNumber.replaceOptions({ label: this.productNumberLabel }, { emitEvent: false });
  }
}
