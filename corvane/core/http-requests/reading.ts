import { DestroyRef, inject } from '@angular/core';
import { defer, Observable, Subscription } from 'rxjs';

import { getErrorText } from 'corvane/core/modals/error-text';
import { factsChange$ } from 'corvane/core/storage/changes';
import { looks$ } from './looks';
import { ErrorModel } from './models/error.model';
import { isLostAnswer } from './until-answered';

export interface ReadingOptions<T> {
  /** Takes each answer, also the quiet ones: for what the page makes of it. */
  show?: (answer: T) => void;
  /** Whether the bank still works on it: then it is asked for again every few seconds. The question must not be answered from a cache. */
  watch?: (answer: T) => boolean;
  /** Asked for by nobody but the page itself: where the user goes on to work with the answer, as in a form. */
  isFixed?: boolean;
  /** What it is out of date after, where not every change matters. */
  changes$?: Observable<unknown>;
  /** Not now: the user is choosing among what is on show, and nothing may move. The page calls `refresh` when that is over. */
  isHeld?: () => boolean;
}

/**
 * What a page or component reads from the bank: the wait, the answer, the reason why there is none. `<kw-load-state [of]>` draws it.
 *
 * The question is a function that makes its request anew: a stream made before would only repeat its first failure.
 *
 * The newest question wins. From the first question until `end` it follows what happens: after the user's own act it asks
 * again quietly. A field of a component also ends with the component.
 */
export class Reading<T> {
  /** The last answer. */
  value?: T;
  /** Why there is nothing to show. */
  error?: ErrorModel;

  private _isKnown = false;
  /** The user has asked and waits to see what comes of it. */
  private _isAwaited = false;
  private _isAsking = false;
  /** The user is elsewhere: an act that ends late has nobody to read for. */
  private _isLeft = false;
  /** They can't come back: the component is gone. */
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

  /** Nothing can be shown yet. */
  get isWaiting(): boolean {
    return !this._isKnown && !this.error;
  }

  /** The bank has answered that there is none. */
  get isEmpty(): boolean {
    return this._isKnown && (this.value === undefined || this.value === null || (Array.isArray(this.value) && !this.value.length));
  }

  /** The bank's reason in words, the app's own when the bank gave none; the empty text while nothing has failed. */
  get failure(): string {
    return this.error ? getErrorText(this.error) || 'Не удалось загрузить данные' : '';
  }

  /** Asks for the user. What is known stays on show meanwhile; a failure takes its place. */
  read(): void {
    if (this._isOver) return;
    this._isLeft = false;
    this.error = undefined;
    this._isAwaited = true;
    this._follow();
    this.refresh();
  }

  /** Asks another question, as for another period: what is known is no answer to it. */
  readAnew(): void {
    this._forget();
    this.read();
  }

  /** For a page that the user comes to, also again: what is known stays on show, also when it can't be read now. */
  resume(): void {
    if (this._isOver) return;
    if (!this._isKnown) return this.read();
    this._isLeft = false;
    this._follow();
    this.refresh();
  }

  /** Asks quietly: what is on show stays until the answer is there, and also when there is none. */
  refresh(): void {
    if (this._isLeft) return;
    // A new occasion to watch for what the bank still works on.
    if (this._watching?.closed) this._watching = undefined;
    this._askBank();
  }

  /** The user leaves what it is shown on. */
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
      // Nobody else would ask again: the user doesn't know that it has changed.
      if (!this._options.isFixed && isLostAnswer(failure)) this._watch(true);
      return;
    }
    this._forget();
    this._isAwaited = false;
    this.error = ErrorModel.safeCast(failure);
  }

  /** There may have been no answer at all. */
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
    // A slow answer is waited for.
    this._watching ??= looks$.subscribe(() => this._isAsking || this._askBank());
  }
}

/** What draws the state of any reading needs to know. */
export type ReadingState = Pick<Reading<unknown>, 'error' | 'isEmpty' | 'isWaiting' | 'read'>;

/** Whose field is being made: none where an object is made by hand. */
function findOwner(): DestroyRef | undefined {
  try {
    return inject(DestroyRef);
  } catch {
    return undefined;
  }
}
