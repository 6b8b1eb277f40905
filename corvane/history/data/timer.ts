import { Observable, Subject } from 'rxjs';

interface TimerOptions {
  /** Between two ticks, in milliseconds. */
  interval?: number;
  /** The most ticks that there are; without it there is no end to them. */
  times?: number;
  /** How long after the start there are ticks, in milliseconds. */
  timeout?: number;
}

/** Works at a tick. Without `next` there is no other tick, and `result` stays open. */
export type TimerWorker<T> = (next: () => void, stop: () => void, result: Subject<T | undefined>) => void;

const defaultInterval = 10_000;

/** Asks again and again: the next time counts from the end of the work before. */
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
