/*
 * Shows a programme's rate, amount and term, and leaves out each fact whose value is missing or
 * zero. The short form gives only the upper limits of amount and term, while the exact form adds
 * the lower ones where they exist.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { Amount2TextPipe } from './amount-2-text.pipe';

/** A programme in three facts; where the user decides, with the least that can be had and to the rouble. */
@Component({
  selector: 'program-terms',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [Amount2TextPipe, KeyValueComponent, MoneyComponent, TranslatePipe],
  template: `
    @if (credit.Rate; as rate) {
      <app-key-value key="Ставка">{{ 'от::rate' | translate }} {{ rate[1] }}</app-key-value>
    }
    @if (credit.MaxAmount) {
      <app-key-value key="Сумма">
        @if (isExact) {
          @if (credit.MinAmount) {
            {{ 'от::rate' | translate }} <kw-money [amount]="credit.MinAmount" [currency]="credit.Currency" [cutValue]="true" />
          }
          {{ 'до::rate' | translate }} <kw-money [amount]="credit.MaxAmount" [currency]="credit.Currency" [cutValue]="true" />
        } @else {
          {{ 'до::rate' | translate }} {{ credit.MaxAmount | amount2text | translate }} ₽
        }
      </app-key-value>
    }
    @if (credit.MaxMonths) {
      <app-key-value key="Срок">
        @if (isExact && credit.MinMonths) {
          {{ 'от::rate' | translate }} {{ credit.MinMonths }}
        }
        {{ 'до::rate' | translate }} {{ credit.MaxMonths }} {{ 'мес.' | translate }}
      </app-key-value>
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
  /**
   * Rate is read by index, and its second element is the one shown after "от".
   */
  @Input({ required: true }) credit!: CreditProgramCorporateModel;
  /**
   * Works as a bare attribute, since booleanAttribute turns an empty string into true. For a
   * maximum of 1500000 the short form says "1 млн.", as the pipe cuts off the rest, while the
   * exact form passes the full amount to the money component.
   */
  @Input({ transform: booleanAttribute }) isExact = false;
}
