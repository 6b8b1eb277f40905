import { AsyncSubject, defer, Observable, of, take, tap } from 'rxjs';

import { outdateReads } from './changes';

/** The server's answers and the running tasks, by full key. */
export class Cache {
  private readonly _entries = new Map<string, unknown>();
  private readonly _running = new Map<string, Observable<unknown>>();

  /** The stored value, or else the answer of the task that runs for the key, or else that of a new task. */
  runCached<T>(fullKey: string, task: () => Observable<T>, refreshRunningTask = false): Observable<T> {
    if (this.has(fullKey)) return of(this.get<T>(fullKey) as T);
    const running = this._running.get(fullKey);
    if (running && !refreshRunningTask) return running as Observable<T>;

    const answer = new AsyncSubject<T>();
    const shared = answer.asObservable();
    this._running.set(fullKey, shared);
    // Only the current task's answer is stored: after a log-out or a change of the data an older answer may be wrong.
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

  /** Removes the entry. Later reads don't join a task that still runs, as its answer may be out of date. */
  reset(fullKey: string): void {
    outdateReads();
    this._running.delete(fullKey);
    this._entries.delete(fullKey);
  }

  resetAll(): void {
    this._entries.clear();
  }

  /** The running tasks still answer their callers, but their answers aren't stored. */
  deleteRunning(): void {
    this._running.clear();
  }

  deleteAll(): void {
    this.resetAll();
    this.deleteRunning();
  }

  /** The newest full key that begins with `prefix`, or an empty text. */
  getExactKey(prefix: string): string {
    return [...this._entries.keys()].findLast((key) => key.startsWith(prefix)) ?? '';
  }
}
