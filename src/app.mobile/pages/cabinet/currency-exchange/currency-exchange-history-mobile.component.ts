import { ChangeDetectionStrategy, Component } from '@angular/core';
import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { exchangeTypes } from 'corvane/currency-exchange/exchange-types';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { HistoryListBaseComponent } from 'corvane/history/lists/history-list-base.component';
import { HistoryListContentComponent } from 'corvane/history/lists/history-list-content.component';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';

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
export class CurrencyExchangeHistoryMobileComponent extends HistoryListBaseComponent {
  override getHistoryDefaultOptions(): HistoryListSettings {
    return {
      ...super.getHistoryDefaultOptions(),
      docParams: exchangeTypes.map((type) => new DocumentIdentity(DocumentModules.rozuvoz_curr, type)),
      // The page has no filter: there are few such orders, and all of them are here.
      dateRange: new DateRangeModel({ from: dayjs().subtract(10, 'year').toDate(), to: new Date() }),
      statementDisable: true,
      hasCheckBox: false,
      isCurrencyExchange: true,
      captionForEmptyList: 'Вы ещё не меняли валюту',
    };
  }
}
