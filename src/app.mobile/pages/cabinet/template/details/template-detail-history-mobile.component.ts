/*
 * Lists the operations of one template, found by the id in the route. The settings are built once
 * in the constructor, so they don't follow later changes of the route or the clock while this
 * component lives.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { HistoryListComponent } from 'corvane/history/lists/history-list.component';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';

/** The payments that were made with a template. */
@Component({
  selector: 'template-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryListComponent, KwNavigateBarModule],
  template: `
    <kw-content>
      <kw-navbar title="История операций" />
      <page-content>
        <history-list inverse [settings]="settings" />
      </page-content>
    </kw-content>
  `,
})
export class TemplateDetailHistoryMobileComponent {
  protected readonly settings: HistoryListSettings;

  constructor({ snapshot }: ActivatedRoute) {
    // The range covers the last three months by the bank's clock: opened on 15 May, it begins on
    // 15 February. A day that the earlier month lacks becomes its last day, so 31 May gives the
    // end of February.
    this.settings = {
      templateId: snapshot.params['id'],
      dateRange: new DateRangeModel({ from: dayjs(getBankNow()).subtract(3, 'month').toDate(), to: getBankNow() }),
      captionForEmptyList: 'По этому шаблону ещё не платили',
      showFilter: true,
      hideSearchBar: true,
    };
  }
}
