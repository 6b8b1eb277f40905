import { DestroyRef, inject } from '@angular/core';
import { defer, Observable, Subscription } from 'rxjs';

import { getErrorText } from 'corvane/core/modals/error-text';
import { factsChange$ } from 'corvane/core/storage/changes';
import { looks$ } from './looks';
import { ErrorModel } from './models/error.model';
import { isTrouble } from './until-answered';

export interface ReadingOptions<T> {
  /** Called with each answer, also after a quiet request, so that the page can process it. */
  show?: (answer: T) => void;
  /** Whether the bank still works on it. Then it is read again every few seconds, so the answer must not come from a cache. */
  watch?: (answer: T) => boolean;
  /** Read again only when the page asks: for answers that the user goes on to edit, as in a form. */
  isFixed?: boolean;
  /** When to read again, if not after every change. */
  changes$?: Observable<unknown>;
  /** The user is choosing among what is shown, so it must not change now. The page calls `refresh` afterwards. */
  isHeld?: () => boolean;
}

/**
 * What a page or component reads from the bank: the wait, the answer, or the reason why there is none. `<kw-load-state [of]>` draws it.
 *
 * `_ask` has to make a new request at each call: a stream made only once would repeat its first failure.
 *
 * Only the newest request counts. From the first one until `end`, the answer is read again quietly after each act of the user. When a
 * `Reading` is a component's field, it ends with the component.
 */
export class Reading<T> {
  /** The last answer. */
  value?: T;
  /** Why there is nothing to show. */
  error?: ErrorModel;

  private _isKnown = false;
  /** The user has asked for it and waits for the result. */
  private _isAwaited = false;
  private _isAsking = false;
  /** The user has left the page, so nothing is read any more. */
  private _isLeft = false;
  /** The component is gone, so the user can't come back to it. */
  private _isOver = false;
  private _question?: Subscription;
  private _following?: Subscription;
  private _watching?: Subscription;

  constructor(
    private readonly _ask: () => Observable<T>,
    private readonly _options: ReadingOptions<T> = {},
  ) {
    findOwner()?.onDestroy(() => {
      this.end();
      this._isOver = true;
    });
  }

  /** There is nothing to show yet. */
  get isWaiting(): boolean {
    return !this._isKnown && !this.error;
  }

  /** The bank has answered that there is none. */
  get isEmpty(): boolean {
    return this._isKnown && (this.value === undefined || this.value === null || (Array.isArray(this.value) && !this.value.length));
  }

  /** The bank's reason as a text, or the app's own text when the bank gave none. Empty when nothing has failed. */
  get failure(): string {
    return this.error ? getErrorText(this.error) || 'Не удалось загрузить данные' : '';
  }

  /** Reads for the user. The former answer stays on the screen meanwhile; a failure replaces it. */
  read(): void {
    if (this._isOver) return;
    this._isLeft = false;
    this.error = undefined;
    this._isAwaited = true;
    this._follow();
    this.refresh();
  }

  /** Drops the former answer and reads, as for another period. */
  readAnew(): void {
    this._forget();
    this.read();
  }

  /** For each time the user comes to the page: the former answer stays on the screen, also when reading fails. */
  resume(): void {
    if (this._isOver) return;
    if (!this._isKnown) return this.read();
    this._isLeft = false;
    this._follow();
    this.refresh();
  }

  /** Reads quietly: the former answer stays on the screen until the new one has come, also when reading fails. */
  refresh(): void {
    if (this._isLeft) return;
    // Begins to watch again, if the bank still works on it.
    if (this._watching?.closed) this._watching = undefined;
    this._askBank();
  }

  /** Called when the user leaves the page. */
  end(): void {
    this._isLeft = true;
    this._isAwaited = false;
    for (const subscription of [this._question, this._following, this._watching]) subscription?.unsubscribe();
    this._following = this._watching = undefined;
  }

  private _askBank(): void {
    this._question?.unsubscribe();
    this._isAsking = true;
    this._question = defer(this._ask).subscribe({
      next: (answer) => this._take(answer),
      error: (failure) => this._fail(failure),
      complete: () => this._finish(),
    });
  }

  private _take(answer: T): void {
    this._isAsking = false;
    if (this._options.isHeld?.()) return;
    this.value = answer;
    this.error = undefined;
    this._isKnown = true;
    this._isAwaited = false;
    this._watch(!!this._options.watch?.(answer));
    this._options.show?.(answer);
  }

  private _fail(failure: unknown): void {
    this._isAsking = false;
    if (this._isKnown && !this._isAwaited) {
      // Tries again by itself, as the user doesn't know that the data is out of date. What the bank refuses, it will refuse again.
      if (isTrouble(failure) && !this._options.isFixed) this._watch(true);
      return;
    }
    this._forget();
    this._isAwaited = false;
    this.error = ErrorModel.safeCast(failure);
  }

  /** The stream may end without an answer. */
  private _finish(): void {
    this._isAsking = false;
    this._isKnown ||= !this.error;
  }

  private _forget(): void {
    this.value = undefined;
    this._isKnown = false;
  }

  private _follow(): void {
    const { changes$ = factsChange$, isFixed } = this._options;
    if (!isFixed) this._following ??= changes$.subscribe(() => this.refresh());
  }

  private _watch(isUnderWay: boolean): void {
    if (!isUnderWay) {
      this._watching?.unsubscribe();
      this._watching = undefined;
      return;
    }
    // Doesn't ask again while an answer is still on its way.
    this._watching ??= looks$.subscribe(() => this._isAsking || this._askBank());
  }
}

/** What a component needs to know to draw the state of a reading. */
export type ReadingState = Pick<Reading<unknown>, 'error' | 'isEmpty' | 'isWaiting' | 'read'>;

/** The component whose field is being created; undefined outside of dependency injection. */
function findOwner(): DestroyRef | undefined {
  try {
    return inject(DestroyRef);
  } catch {
    return undefined;
  }
}
