/*
 * Describes a restriction in a few lines for use inside links and lists. The interface has only
 * optional fields, so it fits both a restriction from the server and one rebuilt from texts. The
 * template fills the gaps: no positive amount means the whole balance, and an empty reason gets a
 * text.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { parseNumber } from 'corvane/core/utils/number.utils';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** The details of a restriction that every screen shows. They are texts when they come from the address. */
export interface StaySummary {
  Amount?: number | string;
  Currency?: string;
  /**
   * `DatePipe` accepts a date or an ISO text and shows nothing for an empty one.
   */
  BeginDate?: Date | string;
  Reason?: string;
  StayOrganization?: string;
}

/** A short description of a restriction: its amount, authority, date and reason. */
@Component({
  selector: 'stay-summary',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePipe, MoneyComponent, TranslatePipe],
  template: `
    <p class="amount">
      @if (hasAmount) {
        <kw-money [amount]="stay.Amount" [currency]="stay.Currency" />
      } @else {
        {{ 'На всю сумму остатка' | translate }}
      }
    </p>
    @if (stay.StayOrganization) {
      <p>{{ stay.StayOrganization }}</p>
    }
    @if (withReason) {
      <p>{{ stay.Reason || ('Нет информации' | translate) }}</p>
    }
    <p class="date">{{ stay.BeginDate | date: 'dd.MM.yyyy' }}</p>
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }

    p {
      font: var(--font-small);
    }

    .amount {
      font: var(--font-body-strong);
    }

    .date {
      color: var(--text-muted);
    }
  `,
})
export class StaySummaryComponent {
  @Input({ required: true }) stay!: StaySummary;
  /**
   * `AccountStayItemComponent` turns this off; `AccountLimitationComponent` keeps the default.
   */
  @Input() withReason = true;

  protected get hasAmount(): boolean {
    // `AccountStayInfoComponent` makes the same test. Change both together, or a list and its page
    // could disagree about the same restriction.
    return parseNumber(this.stay.Amount) > 0;
  }
}
