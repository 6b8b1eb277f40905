/*
 * Shows the price of a package in roubles, followed by the length and translated unit of its
 * period if getTerm returns something truthy. The term is nested in the price check, so a zero or
 * missing ZonePrice leaves the element empty, term included.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { RkoTariffModel } from 'corvane/rko/rko-tariff.model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** What a package costs, and for how long: "2 000 ₽ за 1 месяц". */
@Component({
  selector: 'tariff-price',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @if (tariff.ZonePrice) {
      <b><kw-money cutValue currency="RUB" [amount]="tariff.ZonePrice" /></b>
      @if (tariff.getTerm()) {
        {{ 'за::period' | translate }} {{ tariff.ServicePeriod }} {{ tariff.ServiceType ?? '' | translate }}
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    b {
      color: var(--accent-dark);
    }
  `,
})
export class TariffPriceComponent {
  @Input({ required: true }) tariff!: RkoTariffModel;
}
