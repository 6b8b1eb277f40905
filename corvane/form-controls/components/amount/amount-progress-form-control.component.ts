/*
 * Shows how much of MaxAmount the entered amount takes up. The nested amount-control receives the
 * same model and form and does the editing, so the bar and the rest follow the shared model
 * without any events between the two components.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { AmountFormControlBaseComponent } from './amount-form-control-base.component';
import { AmountFormControlComponent } from './amount-form-control.component';

/** A part of a whole amount: a bar shows the part, and a line the rest. */
@Component({
  selector: 'amount-progress-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AmountFormControlComponent, BalanceFormatDirective, CurrencySignDirective, TranslatePipe],
  template: `
    @if (model) {
      <amount-control [model]="model" [form]="form" />
      @if (!hideProgress) {
        <div class="track"><div class="fill" [style.width]="percent + '%'"></div></div>
        <p>{{ 'Остаток:' | translate }} <span [balanceFormat]="rest"></span>&nbsp;<span [currencySign]="model.Currency ?? 'RUB'"></span></p>
      }
    }
  `,
  styleUrl: './amount-progress-form-control.component.scss',
})
export class AmountProgressFormControlComponent extends AmountFormControlBaseComponent {
  /**
   * With MaxAmount missing or 0 there is no whole to compare with, so both the bar and the rest
   * are hidden.
   */
  get hideProgress(): boolean {
    return !this.model?.MaxAmount;
  }

  get percent(): number {
    const { CurrentValue = 0, MaxAmount = 0 } = this.model ?? {};
    // 250 of 1000 gives 25. An amount of 1200 would give 120 and is cut to 100, so the fill stays
    // inside its track. The check for 0 avoids a division by zero.
    return MaxAmount ? Math.min(100, (100 * CurrentValue) / MaxAmount) : 0;
  }

  get rest(): number {
    // 250 of 1000 leaves 750; an amount above the maximum leaves 0 and not a negative rest.
    return Math.max(0, (this.model?.MaxAmount ?? 0) - (this.model?.CurrentValue ?? 0));
  }
}
