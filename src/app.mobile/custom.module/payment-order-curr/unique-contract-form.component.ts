import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { UniqueContractFormViewModel } from 'corvane/payment-order-curr/form/unique-contract-form.view-model';

/** What a payment is for, and under which contract. */
@Component({
  selector: 'kw-unique-contract-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormControlsMobileModule, TranslatePipe],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group>
      <h2>{{ 'Валютный контроль' | translate }}</h2>
      <select-control useScrollToControl [model]="fields.OperCode" [form]="model.Form" />
      @if (!model.isSpecified) {
        <select-control useScrollToControl [model]="fields.UniqueContractId" [form]="model.Form" />
      }
      <switch-toggle-control [model]="fields.IsSpecifyContract" [form]="model.Form" />
      @if (model.isSpecified) {
        <text-control useScrollToControl [model]="fields.SpecifyContrNum" [form]="model.Form" />
        <date-picker-control useScrollToControl [model]="fields.SpecifyContrDate" [form]="model.Form" />
      }
      @if (model.needsDate) {
        <date-picker-control useScrollToControl [model]="fields.RepatriationEstimate" [form]="model.Form" />
      }
    </kw-form-group>
  `,
  styles: `
    h2 {
      margin: 0;
      font: var(--font-subtitle);
    }
  `,
})
export class UniqueContractFormComponent {
  @Input({ required: true }) model!: UniqueContractFormViewModel;
}
