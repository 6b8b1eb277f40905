/*
 * Asks for an individual's name and INN, and has no Kpp field. The name needs two permissions: the
 * model must want it and the form must not be inside a payment. The bare attribute fromPayment is
 * enough to hide it, because booleanAttribute reads an empty attribute as true.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentRequisitesFormBaseViewModel } from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';

/** The requisites of an individual. */
@Component({
  selector: 'kw-contragent-fl',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TextAreaFormControlComponent, TextFormMobileControlComponent],
  template: `
    @let fields = Model.ControlsMap;
    @if (Model.ShowFullName && !fromPayment) {
      <textarea-control useScrollToControl [model]="fields.Fullname" [form]="Model.Form" />
    }
    <text-control useScrollToControl [model]="fields.Inn" [form]="Model.Form" />
  `,
  styles: ':host { display: contents; }',
})
export class ContragentFlFormComponent {
  /**
   * The model is shared with the forms of other payees, so its ControlsMap holds more fields than
   * the two shown here.
   */
  @Input({ required: true }) Model!: ContragentRequisitesFormBaseViewModel;
  /** Hides the name field, as the payment's form has its own. */
  @Input({ transform: booleanAttribute }) fromPayment = false;
}
