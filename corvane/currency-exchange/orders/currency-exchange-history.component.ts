import { Directive } from '@angular/core';
import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { HistoryListBaseComponent } from 'corvane/history/lists/history-list-base.component';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { exchangeTypes } from '../exchange-types';

/** The company's orders to exchange money, without tabs and filters. */
@Directive()
export class CurrencyExchangeHistoryComponent extends HistoryListBaseComponent {
  override getHistoryDefaultOptions(): HistoryListSettings {
    return {
      ...super.getHistoryDefaultOptions(),
      docParams: exchangeTypes.map((type) => new DocumentIdentity(DocumentModules.rozuvoz_curr, type)),
      // The page has no filter, and there are few such orders, so it shows all of them.
      dateRange: new DateRangeModel({ from: dayjs(getBankNow()).subtract(10, 'year').toDate(), to: getBankNow() }),
      statementDisable: true,
      hasCheckBox: false,
      isCurrencyExchange: true,
      captionForEmptyList: 'Вы ещё не меняли валюту',
    };
  }
}
