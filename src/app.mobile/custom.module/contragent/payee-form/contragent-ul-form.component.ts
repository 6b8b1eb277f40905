/*
 * Asks for the name, INN and Kpp, and answers to two selectors, so a company and a sole proprietor
 * get exactly the same fields. Whether the name is shown depends on the model alone.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentRequisitesFormBaseViewModel } from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';

/** The requisites of a company or a sole proprietor. */
@Component({
  selector: 'kw-contragent-ul, kw-contragent-ip',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TextAreaFormControlComponent, TextFormMobileControlComponent],
  template: `
    @let fields = Model.ControlsMap;
    @if (Model.ShowFullName) {
      <textarea-control useScrollToControl [model]="fields.Fullname" [form]="Model.Form" />
    }
    <text-control useScrollToControl textFit [model]="fields.Inn" [form]="Model.Form" />
    <text-control useScrollToControl [model]="fields.Kpp" [form]="Model.Form" />
  `,
  styles: ':host { display: contents; }',
})
export class ContragentUlFormComponent {
  /**
   * A parent that has its own name field must switch ShowFullName off in the model, as there is no
   * fromPayment input here like the one in the individual's form.
   */
  @Input({ required: true }) Model!: ContragentRequisitesFormBaseViewModel;
}
