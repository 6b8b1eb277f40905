import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { PayerInfoFormComponent } from 'corvane/payment-order-curr/payer-info/payer-info-form.component';

/** The payer's data for banks abroad. */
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
      @if (!fields.PayerInfoCheck.CurrentValue) {
        <button type="button" [disabled]="isReading" (click)="getPayerInfo()">{{ 'Заполнить по данным банка' | translate }}</button>
      }
    </kw-form-group>
  `,
  styles: `
    button {
      min-height: var(--touch-target);
      padding: 0;
      color: var(--link);
      text-align: start;
      background: none;
    }
  `,
})
export class PayerInfoFormMobileComponent extends PayerInfoFormComponent {}
