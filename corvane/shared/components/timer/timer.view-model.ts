import { Subject, Subscription, timer } from 'rxjs';

/** The ring's circumference: a circle of radius 6. */
const circle = 2 * Math.PI * 6;

/**
 * A countdown in whole seconds. It reads the clock, as timers stop while a phone sleeps. The host creates and starts it; `kw-timer` shows
 * it.
 */
export class TimerViewModel {
  timeOut?: number;
  timer?: number;
  IsLive = false;
  /** The length of the ring's arc. */
  StyleAngle = 0;
  readonly OnEnd = new Subject<boolean>();
  /** The user asks to send the code again. */
  readonly OnReset = new Subject<boolean>();

  private _ticks?: Subscription;
  private _start = 0;

  get Timer(): string {
    return this.timer === undefined ? '' : String(this.timer).padStart(2, '0');
  }

  setTimeOut(seconds: number): void {
    this.timeOut = seconds;
    this.resetTimer();
  }

  resetTimer(): void {
    this._ticks?.unsubscribe();
    this.timer = this.timeOut;
    this.IsLive = true;
    this._start = Date.now();
    this._ticks = timer(0, 1000).subscribe(() => this._tick());
  }

  dropTimer(): void {
    this.IsLive = false;
    this.timer = 0;
    this.StyleAngle = 0;
    this._ticks?.unsubscribe();
    this.OnEnd.next(true);
  }

  /** Doesn't start a new countdown; the code that sends again has to do it. */
  reset(): void {
    if (!this.IsLive) this.OnReset.next(false);
  }

  private _tick(): void {
    if (!this.IsLive) return;
    const passed = Math.round((Date.now() - this._start) / 1000);
    // The countdown starts one second below its time. It never goes up, even when the clock is set back.
    this.timer = Math.min((this.timer ?? 0) - 1, (this.timeOut ?? 0) - 1 - passed);
    this.StyleAngle = this.timeOut ? (circle * this.timer) / this.timeOut : 0;
    if (this.timer <= 0) this.dropTimer();
  }
}
