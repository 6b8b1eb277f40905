import { inject, Injectable, InjectionToken, Optional } from '@angular/core';
import { Observable, ReplaySubject, share, take } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ValueContainer } from 'corvane/core/models/value-container';
import { DataService } from 'corvane/core/storage/data.service';
import { guid } from 'corvane/core/utils/guid';

/** The session and company for which a request is sent. */
export interface RequestOwner {
  /** Changes with each log-in and log-out. */
  session: number;
  /** The active company; a request may name another. */
  company: string;
}

/** The requests that are running now and that an equal request may join. */
@Injectable({ providedIn: 'root' })
export class RunningTaskContainer {
  readonly Counter = new ValueContainer<number>(0);

  private readonly _tasks = new Map<string, Observable<unknown>>();

  private _session = 0;

  constructor(
    @Optional() private readonly _data?: DataService | null,
    @Optional() globalEvents?: GlobalEventService | null,
  ) {
    globalEvents?.onUnauthorize().subscribe(() => this._session++);
  }

  /** Called at a log-in: requests of the new session don't join those of the former one. */
  startSession(): void {
    this._session++;
  }

  get Owner(): RequestOwner {
    return { session: this._session, company: this._data?.getPersonalKey() ?? '' };
  }

  get<T>(token: string): Observable<T> | undefined {
    return this._tasks.get(token) as Observable<T> | undefined;
  }

  /** Keeps the request until its first value or failure; returns the function that removes it earlier. */
  add(request: Observable<unknown>, token = guid()): () => void {
    // A request that ends late must not remove the one that took its place.
    const removeOwn = () => {
      if (this._tasks.get(token) === request) this.remove(token);
    };
    this._tasks.set(token, request);
    this.Counter.update(this.count());
    request.pipe(take(1)).subscribe({ error: removeOwn, complete: removeOwn });
    return removeOwn;
  }

  run<T>(task: () => Observable<T>, token?: string): Observable<T> {
    const running = token ? this.get<T>(token) : undefined;
    if (running) return running;
    const shared = task().pipe(
      share({ connector: () => new ReplaySubject<T>(1), resetOnComplete: false, resetOnError: false, resetOnRefCountZero: false }),
    );
    this.add(shared, token);
    return shared;
  }

  remove(token: string): void {
    this._tasks.delete(token);
    this.Counter.update(this.count());
  }

  /** Called when the requests have been stopped, so that neither requests nor reads of the cache wait for them. */
  removeAll(): void {
    for (const token of [...this._tasks.keys()]) this.remove(token);
    this._data?.forgetRunning();
  }

  count(): number {
    return this._tasks.size;
  }
}

/** One container for all request services. */
export const HTTP_REQUEST_CONTAINER = new InjectionToken<RunningTaskContainer>('HTTP_REQUEST_CONTAINER', {
  providedIn: 'root',
  factory: () => inject(RunningTaskContainer),
});
