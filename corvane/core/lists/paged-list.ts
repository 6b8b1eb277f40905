import { defer, expand, Observable, reduce, Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { looks$ } from 'corvane/core/http-requests/looks';
import type { ReadingState } from 'corvane/core/http-requests/reading';
import { factsChange$ } from 'corvane/core/storage/changes';

export interface PageRequest {
  /** Counted from 0. */
  number: number;
  size: number;
}

export interface PageAnswer<T> {
  items: T[];
  hasMore: boolean;
}

export interface PagedListOptions<T, TFilter> {
  load: (filter: TFilter, page: PageRequest) => Observable<PageAnswer<T>>;
  /** Identifies a row, as rows may move in the server's list between two pages. */
  idOf: (item: T) => unknown;
  size?: number;
  /** Whether the bank still works on the row. Then the shown rows are read again every few seconds. */
  isUnderWay?: (item: T) => boolean;
}

/**
 * A list that the server sends in pages. A new filter empties the list and begins at the first page. Late answers to a former filter are
 * dropped, and the list counts as empty only after an answer. While it is open, the shown rows are read again whenever data have changed. `<kw-load-state [of]>` draws the state of the first page, `<app-list-end>`
 * that of the others.
 */
export class PagedList<T, TFilter = void> implements ReadingState {
  Items: T[] = [];
  Loading = false;
  HasMore = false;
  /** Why the last page didn't come. `retry` asks for it again. */
  Error?: ErrorModel;

  private readonly _size: number;
  private _filter?: { value: TFilter };
  private _request?: Subscription;
  private _following?: Subscription;
  private _watching?: Subscription;
  /** How many rows of the server's list have been read. */
  private _position = 0;
  private _isAnswered = false;

  constructor(private readonly _options: PagedListOptions<T, TFilter>) {
    this._size = _options.size ?? 20;
  }

  get IsEmpty(): boolean {
    return this._isAnswered && !this.Loading && !this.HasMore && !this.Items.length;
  }

  /** The error, if there are no rows to show. */
  get error(): ErrorModel | undefined {
    return this.Items.length ? undefined : this.Error;
  }

  get isWaiting(): boolean {
    return this.Loading && !this.Items.length;
  }

  get isEmpty(): boolean {
    return this.IsEmpty;
  }

  read(): void {
    this.retry();
  }

  /** Asks for the first page. */
  open(filter: TFilter): void {
    this.clear();
    this._filter = { value: filter };
    this._following = factsChange$.subscribe(() => this.refresh());
    this._ask();
  }

  /** Starts again at the first page with the same filter. */
  reload(): void {
    if (this._filter) this.open(this._filter.value);
  }

  /** Reads the shown rows again. They stay on the screen meanwhile, so that an opened row stays open, and so does the text of an empty list. */
  refresh(): void {
    if (!this._filter || !(this.Items.length || this.IsEmpty)) return this.reload();
    this._request?.unsubscribe();
    // Begins to watch again, if the bank still works on a row.
    if (this._watching?.closed) this._watching = undefined;
    this.Loading = this.Items.length > 0;
    this._readShown(this._filter.value);
  }

  loadMore(): void {
    if (this.HasMore && !this.Loading) this._ask();
  }

  retry(): void {
    if (this.Error) this._ask();
  }

  /** Removes a row that the server no longer has: all later rows have moved up by one. */
  remove(item: T): void {
    const id = this._options.idOf(item);
    const rest = this.Items.filter((other) => this._options.idOf(other) !== id);
    this._position -= this.Items.length - rest.length;
    this.Items = rest;
  }

  /** Drops the rows, the filter and a running request. Also called when the page ends. */
  clear(): void {
    this._request?.unsubscribe();
    this._watching?.unsubscribe();
    this._following?.unsubscribe();
    this._filter = this._watching = undefined;
    this.Items = [];
    this.Loading = this.HasMore = this._isAnswered = false;
    this.Error = undefined;
    this._position = 0;
  }

  private _ask(): void {
    if (!this._filter) return;
    const { value } = this._filter;
    const first = Math.floor(this._position / this._size);
    // After a removal the next row is on a page that was already read, so that page and the one after it are read.
    const last = Math.ceil(this._position / this._size);

    this._request?.unsubscribe();
    this.Loading = true;
    this.Error = undefined;
    this._request = this._read(value, first, last).subscribe({
      next: (answer) => this._add(answer, (last + 1) * this._size),
      error: (error) => {
        this.Loading = false;
        this.Error = ErrorModel.safeCast(error);
      },
    });
  }

  private _readShown(filter: TFilter): void {
    const pages = Math.ceil(this._position / this._size);
    this._request = this._read(filter, 0, pages - 1).subscribe({
      next: (answer) => {
        this.Items = [];
        this._add(answer, pages * this._size);
      },
      // The old rows stay on the screen when they couldn't be read again.
      error: () => (this.Loading = false),
    });
  }

  private _watch(): void {
    const { isUnderWay } = this._options;
    if (isUnderWay && this.Items.some(isUnderWay)) {
      this._watching ??= looks$.subscribe(() => this._filter && this._request?.closed && this._readShown(this._filter.value));
    } else {
      this._watching?.unsubscribe();
      this._watching = undefined;
    }
  }

  /** Reads several pages and joins them into one answer. */
  private _read(filter: TFilter, first: number, last: number): Observable<PageAnswer<T>> {
    const ask = (number: number) => this._options.load(filter, { number, size: this._size });
    return defer(() => ask(first)).pipe(
      expand((answer, index) => (answer.hasMore && first + index < last ? ask(first + index + 1) : [])),
      reduce<PageAnswer<T>, PageAnswer<T>>((all, { hasMore, items }) => ({ items: [...all.items, ...items], hasMore }), {
        items: [],
        hasMore: false,
      }),
    );
  }

  private _add({ items, hasMore }: PageAnswer<T>, position: number): void {
    const { idOf } = this._options;
    const known = new Set(this.Items.map(idOf));
    this.Items = [...this.Items, ...items.filter((item) => !known.has(idOf(item)))];
    this._position = position;
    this.HasMore = hasMore;
    this.Loading = false;
    this._isAnswered = true;
    this._watch();
  }
}
