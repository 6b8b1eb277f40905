import { Subject, Subscription, timer } from 'rxjs';

/** The ring's circumference: a circle of radius 6. */
const circle = 2 * Math.PI * 6;

/** A countdown in whole seconds by the clock: ticks stop while a phone sleeps. Its host owns and starts it; `kw-timer` shows it. */
export class TimerViewModel {
  timeOut?: number;
  timer?: number;
  IsLive = false;
  /** The length of the ring's arc. */
  StyleAngle = 0;
  readonly OnEnd = new Subject<boolean>();
  /** The user asks to send again. */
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

  /** Doesn't start a new countdown: that is up to whoever sends again. */
  reset(): void {
    if (!this.IsLive) this.OnReset.next(false);
  }

  private _tick(): void {
    if (!this.IsLive) return;
    const passed = Math.round((Date.now() - this._start) / 1000);
    // The countdown begins a second below its time, and never goes up when the clock is set back.
    this.timer = Math.min((this.timer ?? 0) - 1, (this.timeOut ?? 0) - 1 - passed);
    this.StyleAngle = this.timeOut ? (circle * this.timer) / this.timeOut : 0;
    if (this.timer <= 0) this.dropTimer();
  }
}
