import { defer, expand, Observable, reduce, Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { looks$ } from 'corvane/core/http-requests/looks';
import type { ReadingState } from 'corvane/core/http-requests/reading';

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
  /** What tells two rows apart: between two pages the server's list may move. */
  idOf: (item: T) => unknown;
  size?: number;
  /** The bank still works on it: the rows on show are then read anew every few seconds. */
  isUnderWay?: (item: T) => boolean;
}

/**
 * A list that the server hands out in pages. A new filter starts with an empty list at the first page; an answer to an
 * earlier question is dropped; "nothing found" is only said after an answer that says so. `<kw-load-state [of]>` draws the
 * first page's state, `<app-list-end>` that of the others.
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
  private _watching?: Subscription;
  /** How many rows of the server's list stand before the next one to ask for. */
  private _position = 0;
  private _isAnswered = false;

  constructor(private readonly _options: PagedListOptions<T, TFilter>) {
    this._size = _options.size ?? 20;
  }

  get IsEmpty(): boolean {
    return this._isAnswered && !this.Loading && !this.HasMore && !this.Items.length;
  }

  /** Why there is nothing to show. */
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
    this._ask();
  }

  /** The same question anew, from the first page. */
  reload(): void {
    if (this._filter) this.open(this._filter.value);
  }

  /** Reads the rows on show anew, and leaves them there meanwhile: what the user has opened among them stays open. */
  refresh(): void {
    if (!this._filter || !this.Items.length) return this.reload();
    this._request?.unsubscribe();
    // A new occasion to watch for what the bank still works on.
    if (this._watching?.closed) this._watching = undefined;
    this.Loading = true;
    this._readShown(this._filter.value);
  }

  loadMore(): void {
    if (this.HasMore && !this.Loading) this._ask();
  }

  retry(): void {
    if (this.Error) this._ask();
  }

  /** Takes a row out that the server no longer has: the rest of its list has moved up by one. */
  remove(item: T): void {
    const id = this._options.idOf(item);
    const rest = this.Items.filter((other) => this._options.idOf(other) !== id);
    this._position -= this.Items.length - rest.length;
    this.Items = rest;
  }

  /** Forgets rows and question; an answer on its way is dropped. For the end of a page, too. */
  clear(): void {
    this._request?.unsubscribe();
    this._watching?.unsubscribe();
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
    // After a removal the next row stands on a page that was read before: it is read again, and the one behind it too.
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
      // What is on the screen stays, although it couldn't be brought up to date.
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

  /** Several pages as one answer. */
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
