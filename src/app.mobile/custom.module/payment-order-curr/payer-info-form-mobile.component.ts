import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { PayerInfoFormViewModel } from 'corvane/payment-order-curr/payer-info/payer-info-form.view-model';

/** The payer as banks abroad read it. */
@Component({
  selector: 'payer-info-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormControlsMobileModule, TranslatePipe],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group class="capitals">
      <h2>{{ 'Плательщик' | translate }}</h2>
      <text-control grows useScrollToControl [model]="fields.PayerName" [form]="model.Form" />
      <text-control grows useScrollToControl [model]="fields.PayerAddress" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.PayerPlace" [form]="model.Form" />
      <checkbox-control useScrollToControl [model]="fields.PayerInfoCheck" [form]="model.Form" />
    </kw-form-group>
  `,
  styles: `
    h2 {
      margin: 0;
      font: var(--font-subtitle);
    }
  `,
})
export class PayerInfoFormMobileComponent {
  @Input({ required: true }) model!: PayerInfoFormViewModel;
}
