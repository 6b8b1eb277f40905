/*
 * Shows a pair of sums for each currency and opens the details of the one that is tapped. A change
 * of the accounts or the period starts a new reading in the shared analytics service, and the
 * totals are then copied from it. The details page uses the same service, so the period held there
 * may differ from the one shown here, which is checked before opening.
 */
import { ChangeDetectionStrategy, Component, Input, OnChanges, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import type { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CurrencyTotal, FinanceAnalyticsService } from 'corvane/statement/analytics/finance-analytics.service';

/** Income and expenses for the period of a list, by currency. */
@Component({
  selector: 'app-finance-analytics',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @for (total of totals; track total.currency) {
      <div class="currency">
        <button type="button" (click)="open(total.currency, 'credit')">
          <kw-money oneLine class="is-income" [amount]="total.credit" [currency]="total.currency" />
          <span>{{ 'Поступления' | translate }}</span>
        </button>
        <button type="button" (click)="open(total.currency, 'debit')">
          <kw-money oneLine [amount]="total.debit" [currency]="total.currency" />
          <span>{{ 'Списания' | translate }}</span>
        </button>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      overflow-x: auto;
      scrollbar-width: none;
    }

    .currency {
      display: grid;
      flex: 1 0 min(100%, 300px);
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--space-2);
    }

    button {
      display: grid;
      gap: var(--space-1);
      padding: var(--space-3);
      color: var(--text);
      text-align: start;
      background: var(--surface);
      border-radius: var(--radius-m);
      box-shadow: var(--shadow-1);
    }

    kw-money {
      font: var(--font-body-strong);
      overflow-wrap: anywhere;
    }

    .is-income {
      color: var(--accent-dark);
    }

    span {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class FinanceAnalyticsComponent implements OnChanges, OnDestroy {
  @Input() accounts?: ProductBaseModel[] | null;
  @Input() dateRange?: DateRangeModel | null;

  totals: CurrencyTotal[] = [];
  private _reading?: Subscription;

  constructor(
    private readonly _analytics: FinanceAnalyticsService,
    private readonly _router: Router,
  ) {}

  /** Shows no sums after a failure, as they would belong to another period. The list beside it shows the error. */
  ngOnChanges(): void {
    // Drops the reading for the former inputs, so its late answer can't replace the sums of the
    // new ones.
    this._reading?.unsubscribe();
    // Without accounts or a period there is nothing to sum, so the old totals are removed at once.
    // During an ordinary reading they stay until the answer comes.
    if (!this.accounts?.length || !this.dateRange) {
      this.totals = [];
      return;
    }
    this._reading = this._analytics.load(this.accounts, this.dateRange).subscribe({
      // The result is taken from the service and not from the emitted value, so the service has to
      // be filled by the time it emits.
      next: () => (this.totals = this._analytics.transactionsTotal),
      error: () => (this.totals = []),
    });
  }

  ngOnDestroy(): void {
    // Stops a reading that is still running when the component goes away.
    this._reading?.unsubscribe();
  }

  open(currency: string, type: 'credit' | 'debit'): void {
    // The details may have loaded another period meanwhile.
    if (this._analytics.period !== this.dateRange) this.ngOnChanges();
    // Doesn't wait for a reading that was just started. The details page takes the currency and
    // the direction from these two segments and compares the direction with "credit", so the words
    // must stay the same in both places.
    void this._router.navigate(['/cabinet/documents/finance-analytics', currency, type]);
  }
}
