/*
 * Puts the reorganisation question and the consent checkbox below the ordinary express form. The
 * same model goes to the inner form and to the controls here, so both halves fill one form group.
 * The template asks model.isReorganized whether to draw the three fields about the former
 * organisation, so the model decides this and not the component.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CreditExpressFormViewModel } from 'corvane/products/credits/express/credit-express-form.view-model';
import { CreditExpressFormComponent } from './credit-express-form.component';

/** The newer form for an express credit: it also asks about a reorganisation and for the consent to inquiries about the company. */
@Component({
  selector: 'app-credit-express-nkk-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    CreditExpressFormComponent,
    KwFormGroupMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = model.ControlsMap;
    <app-credit-express-form [model]="model" />
    <kw-form-group>
      <checkbox-control [model]="fields.Reorg" [form]="model.Form" />
      @if (model.isReorganized) {
        <h2>{{ 'Сведения об организации, передавшей права' | translate }}</h2>
        <text-control useScrollToControl [model]="fields.ReorgFullName" [form]="model.Form" />
        <text-control useScrollToControl [model]="fields.ReorgShortName" [form]="model.Form" />
        <text-control useScrollToControl [model]="fields.ReorgOgrn" [form]="model.Form" />
      }
      <checkbox-control useScrollToControl [model]="fields.agreeWithReports" [form]="model.Form" />
    </kw-form-group>
  `,
})
export class CreditExpressNkkFormComponent {
  /**
   * Must be the same instance for both halves, since a second model would split the answers
   * between two forms. The details of the former organisation appear only while isReorganized is
   * true, but the consent checkbox stands outside that condition and is drawn in either case.
   */
  @Input({ required: true }) model!: CreditExpressFormViewModel;
}
