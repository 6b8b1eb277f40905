import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CurrencyExchangeHistoryComponent } from 'corvane/currency-exchange/orders/currency-exchange-history.component';
import { HistoryListContentComponent } from 'corvane/history/lists/history-list-content.component';

/** The company's orders to exchange money, without tabs and filters. */
@Component({
  selector: 'currency-exchange-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryListContentComponent],
  template: `
    <history-list-content
      [model]="ListModel"
      [loading]="Loading"
      [failed]="hasFailed"
      [withoutGroups]="!!options.withoutGroups"
      [emptyText]="CaptionForEmptyList"
      (retry)="init()"
    />
  `,
})
export class CurrencyExchangeHistoryMobileComponent extends CurrencyExchangeHistoryComponent {}
