import { Directive, Input } from '@angular/core';

import { CashOrderBaseViewModel } from 'corvane/claims/cash-order/form/cash-order-base.view-model';

/** The fields of a claim about cash, one step at a time. */
@Directive()
export abstract class CashOrderFormBaseComponent<TForm extends CashOrderBaseViewModel> {
  @Input({ required: true }) Model!: TForm;
  @Input() currentStep = 1;
}
