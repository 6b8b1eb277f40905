/*
 * Shows a table of rates and, if an exchange is possible, a button below it. Data comes in from
 * the opener, which calls `initialize` before opening and again whenever newer rates arrive, and
 * sets `canExchange`. The click goes the other way, through the `submit` inherited from the base
 * class. The opener then decides what follows, so this class neither closes itself nor navigates.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CurrencyPairRateModel } from 'corvane/currency-exchange/rates/currency-pair-rate.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';

/** The bank's selling and buying rates for all currencies. Emits `submit` when the user wants to exchange. */
@Component({
  selector: 'currency-exchange-rate-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, CustomButtonComponent, TranslatePipe],
  template: `
    <h2>{{ 'Курсы валют' | translate }}</h2>
    <table>
      <thead>
        <tr>
          <th scope="col">{{ 'Валюта' | translate }}</th>
          <th scope="col">{{ 'Банк продает' | translate }}</th>
          <th scope="col">{{ 'Банк покупает' | translate }}</th>
        </tr>
      </thead>
      <tbody>
        @for (rate of rates; track rate.CurrencyCode) {
          <tr>
            <th scope="row">{{ rate.Currency }}</th>
            <td>{{ write(rate.CourseBuy) }}</td>
            <td>{{ write(rate.CourseSell) }}</td>
          </tr>
        }
      </tbody>
    </table>
    @if (canExchange | async) {
      <app-custom-button (click)="btnExchangeClicked()">{{ 'Обменять' | translate }}</app-custom-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    table {
      width: 100%;
      border-collapse: collapse;
    }

    th,
    td {
      padding: var(--space-3) 0 var(--space-3) var(--space-2);
      font: var(--font-body);
      text-align: right;
    }

    th:first-child {
      padding-left: 0;
      text-align: left;
    }

    thead th {
      padding-top: 0;
      font: var(--font-small);
      color: var(--text-muted);
    }

    tbody tr {
      border-top: 1px solid var(--border);
    }

    tbody th {
      font: var(--font-body-strong);
    }
  `,
})
export class CurrencyExchangeRateModalMobileComponent extends ModalBaseComponent {
  /**
   * Starts as an empty list, so the template can loop over it even before `initialize`.
   */
  rates: CurrencyPairRateModel[] = [];
  /**
   * The button stays hidden while this is unset, and also until the observable has yielded true,
   * as the async pipe gives null in both cases.
   */
  canExchange?: Observable<boolean>;

  /**
   * Replaces the list instead of merging it: a currency that the new rates lack disappears from
   * the table. Rows are tracked by CurrencyCode, so those that remain keep their elements.
   */
  override initialize(rates: CurrencyPairRateModel[]): void {
    this.rates = rates;
  }

  /**
   * Carries no data, since the click is all that the opener needs to know.
   */
  btnExchangeClicked(): void {
    this.submit.next(undefined);
  }

  /**
   * Swaps the decimal point and leaves the digits alone, so '82.1427' becomes '82,1427'. The rate
   * has to be a string, as a number has no replace().
   */
  protected write(rate: string): string {
    return rate.replace('.', ',');
  }
}
