import { Group } from 'corvane/core/utils/array.utils';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { PagedList, PagedListOptions } from './paged-list';

type Days<T> = Group<Date | undefined, T>[];

/** A list in pages whose rows are grouped by day. */
export class DayList<T, TFilter> extends PagedList<T, TFilter> {
  private _grouped?: { items: T[]; days: Days<T> };

  constructor(
    options: PagedListOptions<T, TFilter>,
    private readonly _dateOf: (item: T) => Date | undefined,
  ) {
    super(options);
  }

  get Days(): Days<T> {
    if (this._grouped?.items !== this.Items) this._grouped = { items: this.Items, days: groupByDay(this.Items, this._dateOf) };
    return this._grouped.days;
  }
}

/** `total` is the number of pages here. An empty answer has no page. */
export function hasNextPage(page?: { number: number; total: number } | null): boolean {
  return !!page && Number(page.number) < Number(page.total) - 1;
}
