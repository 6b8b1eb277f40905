/*
 * Lists the operations with one counterparty over the last three months. The container supplies
 * the counterparty, and each matching record is turned into settings for the history list. Until
 * the container has a current record and the settings exist, the template shows the container's
 * loading or failure state instead.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import dayjs from 'dayjs';
import { filter, map, Observable } from 'rxjs';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { HistoryListComponent } from 'corvane/history/lists/history-list.component';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContragentContainerService } from './contragent-container.service';

/** The payments to a counterparty and from it. */
@Component({
  selector: 'contragent-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, HistoryListComponent, KwNavigateBarModule, LoadStateComponent],
  template: `
    <kw-content>
      <kw-navbar title="История операций" />
      <page-content>
        @if (container.current && (settings$ | async); as settings) {
          <history-list inverse [settings]="settings" />
        } @else {
          <kw-load-state failedText="Не удалось получить данные контрагента" [of]="container.reading" />
        }
      </page-content>
    </kw-content>
  `,
})
export class ContragentHistoryComponent {
  protected readonly settings$: Observable<HistoryListSettings | undefined>;
  private readonly _id: string;

  constructor(
    { snapshot }: ActivatedRoute,
    protected readonly container: ContragentContainerService,
  ) {
    this._id = snapshot.params['id'];
    // The container is shared with the detail page and may still hold the previous counterparty,
    // whose payments would appear here without the filter. A record without a Model gives
    // undefined, which keeps the template on the load state.
    this.settings$ = container.getContragent().pipe(
      filter(({ Id }) => Id === this._id),
      map(({ Model }) => (Model ? createSettings(Model) : undefined)),
    );
  }

  ionViewWillEnter(): void {
    // Coming from the same counterparty's detail page, the record is already there and no request
    // is made.
    if (this.container.current?.Id !== this._id) this.container.load(this._id);
  }
}

/** Persons without an INN are identified by their accounts. */
function createSettings({ Accounts, Inn }: ContragentModel): HistoryListSettings {
  // '0' stands for a missing INN just as an empty value does, so it must not be used as a search
  // key.
  const hasInn = !!Inn && Inn !== '0';
  // The list is searched by exactly one key: the INN or the account numbers. With Inn '0' and two
  // accounts, tgtAccPotentialNumbers gets two entries. The range counts in calendar months and
  // ends at the bank's present time; from 31 May it goes back to the last day of February, as
  // dayjs shortens the day to fit the month.
  return {
    ...(hasInn ? { inn: Inn } : { tgtAccPotentialNumbers: Accounts.map(({ CorrAccNumber }) => CorrAccNumber ?? '') }),
    dateRange: new DateRangeModel({ from: dayjs(getBankNow()).subtract(3, 'month').toDate(), to: getBankNow() }),
    showFilter: true,
    hideSearchBar: true,
  };
}
