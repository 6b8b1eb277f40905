/*
 * Shows an amount field for a card's limit, bound to the LimitAmount control of a form that the
 * parent owns.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';

/** A spending limit of a card. */
@Component({
  selector: 'card-limit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AmountFormControlComponent],
  template: `<amount-control [model]="model.ControlsMap.LimitAmount" [form]="model.Form" />`,
})
export class CardLimitMobileComponent {
  /**
   * Needs only these two members, so a form with more controls fits as long as it has LimitAmount.
   */
  @Input({ required: true }) model!: Pick<FormBaseViewModel<unknown, 'LimitAmount'>, 'ControlsMap' | 'Form'>;
}
