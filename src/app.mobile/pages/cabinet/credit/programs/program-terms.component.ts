import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { Amount2TextPipe } from './amount-2-text.pipe';

/** A programme in three facts. */
@Component({
  selector: 'program-terms',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [Amount2TextPipe, KeyValueComponent, TranslatePipe],
  template: `
    @if (credit.Rate; as rate) {
      <app-key-value key="Ставка">{{ 'от::rate' | translate }} {{ rate[1] }}</app-key-value>
    }
    @if (credit.MaxAmount) {
      <app-key-value key="Сумма">{{ 'до::rate' | translate }} {{ credit.MaxAmount | amount2text }} ₽</app-key-value>
    }
    @if (credit.MaxMonths) {
      <app-key-value key="Срок">{{ 'до::rate' | translate }} {{ credit.MaxMonths }} {{ 'мес.' | translate }}</app-key-value>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-6);
    }
  `,
})
export class ProgramTermsComponent {
  @Input({ required: true }) credit!: CreditProgramCorporateModel;
}
