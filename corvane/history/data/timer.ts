import { Observable, Subject } from 'rxjs';

interface TimerOptions {
  /** The pause between two calls of the worker, in milliseconds. */
  interval?: number;
  /** The largest number of calls; unlimited by default. */
  times?: number;
  /** The time after which the calls end, in milliseconds. */
  timeout?: number;
}

/** Called repeatedly. It must call `next` to be called again; otherwise there are no more calls, and `result` stays open. */
export type TimerWorker<T> = (next: () => void, stop: () => void, result: Subject<T | undefined>) => void;

const defaultInterval = 10_000;

/** Repeats some work. The pause begins when the work before has ended. */
export class Timer<T = unknown> {
  private _worker: TimerWorker<T> = (next, _stop, result) => {
    next();
    result.next(undefined);
  };
  private _isRunning = false;

  setWorker(worker: TimerWorker<T>): this {
    this._worker = worker;
    return this;
  }

  start({ interval, times, timeout }: TimerOptions = {}): Observable<T | undefined> {
    const result = new Subject<T | undefined>();
    const startedAt = Date.now();
    let ticks = 0;
    const isOver = () => !this._isRunning || Boolean(times && ticks >= times) || Boolean(timeout && Date.now() - startedAt > timeout);
    const whileRunning = (go: () => void) => {
      if (!isOver()) {
        go();
        return;
      }
      this.stop();
      result.complete();
    };
    const tick = () => {
      ticks++;
      this._worker(next, () => this.stop(), result);
    };
    const next = () => whileRunning(() => setTimeout(() => whileRunning(tick), interval || defaultInterval));
    this._isRunning = true;
    next();
    return result.asObservable();
  }

  stop(): void {
    this._isRunning = false;
  }
}
