import { AsyncSubject, defer, Observable, of, take, tap } from 'rxjs';

import { outdateReads } from './changes';

/** The server's answers, and the tasks that are fetching one, by full key. */
export class Cache {
  private readonly _entries = new Map<string, unknown>();
  private readonly _running = new Map<string, Observable<unknown>>();

  /** The stored value; else the answer of the task that runs for the key; else that of a new task. */
  runCached<T>(fullKey: string, task: () => Observable<T>, refreshRunningTask = false): Observable<T> {
    if (this.has(fullKey)) return of(this.get<T>(fullKey) as T);
    const running = this._running.get(fullKey);
    if (running && !refreshRunningTask) return running as Observable<T>;

    const answer = new AsyncSubject<T>();
    const shared = answer.asObservable();
    this._running.set(fullKey, shared);
    // An answer is worth keeping only while its task is the one for the key: a log-out or a change of the data may have come between.
    const isCurrent = () => this._running.get(fullKey) === shared;
    const end = () => isCurrent() && this._running.delete(fullKey);
    defer(task)
      .pipe(take(1), tap({ next: (value) => isCurrent() && this.set(fullKey, value), error: end, complete: end }))
      .subscribe(answer);
    return shared;
  }

  get<T>(fullKey: string): T | undefined {
    return this._entries.get(fullKey) as T | undefined;
  }

  has(fullKey: string): boolean {
    return this._entries.has(fullKey);
  }

  set(fullKey: string, value: unknown): void {
    this._running.delete(fullKey);
    this._entries.set(fullKey, value);
  }

  /** Forgets the entry. A task that still runs was asked earlier, so its answer may be old: later reads don't join it. */
  reset(fullKey: string): void {
    outdateReads();
    this._running.delete(fullKey);
    this._entries.delete(fullKey);
  }

  resetAll(): void {
    this._entries.clear();
  }

  /** Answers of the tasks that run now still reach their callers, but fill nothing. */
  deleteRunning(): void {
    this._running.clear();
  }

  deleteAll(): void {
    this.resetAll();
    this.deleteRunning();
  }

  /** The last of the stored full keys that begin so, or an empty text. */
  getExactKey(prefix: string): string {
    return [...this._entries.keys()].findLast((key) => key.startsWith(prefix)) ?? '';
  }
}
