/*
 * Tests the countdown with fake timers. They replace `Date` as well, so a test controls both the
 * ticks and the clock that the countdown reads. Each test gets a new view model and records its
 * end and reset events in arrays.
 */
import { TimerViewModel } from './timer.view-model';

describe('TimerViewModel', () => {
  let timer: TimerViewModel;
  let ends: boolean[];
  let resets: boolean[];

  beforeEach(() => {
    vi.useFakeTimers();
    timer = new TimerViewModel();
    ends = [];
    resets = [];
    timer.OnEnd.subscribe((value) => ends.push(value));
    timer.OnReset.subscribe((value) => resets.push(value));
  });

  afterEach(() => vi.useRealTimers());

  it('shows one second less at once, and so ends a second early', () => {
    timer.setTimeOut(120);
    vi.advanceTimersByTime(0);
    expect(timer.Timer).toBe('119');
    // The arc is 119/120 of the circumference: 37.699 * 119 / 120 = 37.385.
    expect(timer.StyleAngle).toBeCloseTo(37.38495, 4);

    vi.advanceTimersByTime(118_000);
    expect([timer.Timer, timer.IsLive, ends]).toEqual(['01', true, []]);
    vi.advanceTimersByTime(1000);
    expect([timer.Timer, timer.IsLive, timer.StyleAngle, ends]).toEqual(['00', false, 0, [true]]);
    vi.advanceTimersByTime(5000);
    expect(ends).toHaveLength(1);
  });

  it('restarts with one tick a second', () => {
    timer.setTimeOut(60);
    vi.advanceTimersByTime(1500);
    timer.setTimeOut(30);
    // The new countdown ticks at 0, 1 and 2 seconds: 29, 28, 27. If the old subscription were
    // still alive, its ticks would take off more.
    vi.advanceTimersByTime(2000);
    expect(timer.timer).toBe(27);
  });

  it('counts the time that the phone has slept', () => {
    timer.setTimeOut(60);
    vi.advanceTimersByTime(1000);
    // Moves the clock without firing ticks, as sleep does. At the next tick 1 + 20 + 1 = 22
    // seconds have passed, which leaves 60 - 1 - 22 = 37.
    vi.setSystemTime(Date.now() + 20_000);
    vi.advanceTimersByTime(1000);
    expect(timer.timer).toBe(37);
    vi.setSystemTime(Date.now() + 3_600_000);
    vi.advanceTimersByTime(1000);
    expect([timer.timer, timer.IsLive, ends]).toEqual([0, false, [true]]);
  });

  it('asks to send again only when no countdown runs', () => {
    timer.setTimeOut(2);
    timer.reset();
    expect(resets).toEqual([]);
    // The tick at 0 ms leaves 1 second, and the one at 1000 ms leaves 0 and ends the countdown.
    vi.advanceTimersByTime(1000);
    timer.reset();
    expect(resets).toEqual([false]);
    expect(timer.IsLive).toBe(false);
  });
});
