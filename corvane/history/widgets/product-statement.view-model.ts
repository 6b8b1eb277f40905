/*
 * Groups statement lines by their time stamp, newest first, and narrows them by a search text.
 * fromDto fills allList, and filtering derives List from it, both after new data and on each
 * change of the search. The owner must call destroy at the end to stop listening to the search
 * form.
 */
import dayjs from 'dayjs';
import { Subscription } from 'rxjs';

import { DateRangeFormViewModel } from 'corvane/core/forms/date-range/date-range-form.view-model';
import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import { groupBy } from 'corvane/core/utils/array.utils';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import type { TransactionModel } from 'corvane/history/data/transaction.model';

type Line = Pick<TransactionModel, 'Details' | 'TimeStamp'>;

interface StatementGroup {
  Date: string;
  List: Line[];
}

/** The lines of a product's statement by date, with a search in their purposes. */
export class ProductStatementViewModel {
  readonly Filter = new SearchFormViewModel();
  readonly DateRange = new DateRangeFormViewModel(() => dayjs(getBankNow()).subtract(1, 'month').toDate());
  allList: StatementGroup[] = [];
  /** The groups that match the search; copies, so that `allList` stays complete. */
  List: StatementGroup[] = [];
  private readonly _search: Subscription;

  constructor(lines?: Line[] | null) {
    this._search = this.Filter.OnChangeSearch.subscribe((text) => this.filtering(text));
    this.fromDto(lines);
  }

  fromDto(lines?: Line[] | null): void {
    // Null keeps the groups already loaded, while an empty array clears them.
    if (!lines) return;
    this.allList = groupBy(lines, ({ TimeStamp }) => TimeStamp ?? '')
      .map(({ Key, Values }) => ({ Date: Key, List: Values }))
      .sort((one, other) => dayjs(other.Date).valueOf() - dayjs(one.Date).valueOf());
    // Applies the current search to the new lines, so reloading doesn't undo it.
    this.filtering(this.Filter.getFormValue('Search'));
  }

  filtering(text?: string | null): void {
    const wanted = (text ?? '').toUpperCase();
    // Starting from allList brings lines back when the search text gets shorter. Case is ignored,
    // an empty text matches every line, and groups left without lines are dropped.
    this.List = (JSON.parse(JSON.stringify(this.allList)) as StatementGroup[])
      .map((group) => ({ ...group, List: group.List.filter(({ Details }) => (Details ?? '').toUpperCase().includes(wanted)) }))
      .filter(({ List }) => List.length);
  }

  destroy(): void {
    this._search.unsubscribe();
  }
}
