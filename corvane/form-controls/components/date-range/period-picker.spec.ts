/*
 * Drives the phone's picker through its page: the tests tap day buttons, type into the two fields
 * and compare the resulting period as a short text. The clock stands at noon of 20 March 2026,
 * Moscow time, and most expected dates follow from that day. The create function draws the picker
 * and returns the helpers that act on it, together with a list of the periods it has emitted.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DateRangePickerMobileComponent } from './date-range-picker-mobile.component';
import { Defaults, PeriodPickerOptions } from './defaults';

/**
 * A missing day gives an empty text, so a period without its end reads "07.03-". The year is left
 * out.
 */
const write = (day?: Date | null) => (day ? dayjs(day).format('DD.MM') : '');
const writePeriod = ({ From, To }: DateRangeModel) => `${write(From)}-${write(To)}`;

describe('the period picker', () => {
  beforeEach(() => {
    dayjs.locale('ru');
    vi.useFakeTimers();
    vi.setSystemTime('2026-03-20T12:00+03:00');
  });
  // The dayjs locale and the timers are global, so they are put back for whatever runs next.
  afterEach(() => {
    dayjs.locale('en');
    vi.useRealTimers();
  });

  // The inputs are spread last and so win over the defaults. With showAllMonths the calendar
  // counts as always open, and the day buttons can be tapped at once.
  function create(options: PeriodPickerOptions = {}, dateRange?: DateRangeModel, inputs: object = {}) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(DateRangePickerMobileComponent);
    const picker = fixture.componentInstance;
    for (const [name, value] of Object.entries({
      showAllMonths: true,
      options,
      dateRange,
      ...inputs,
    }))
      fixture.componentRef.setInput(name, value);
    // Subscribed before the first drawing, so a period emitted during the start would be recorded
    // too.
    const applied: string[] = [];
    picker.dateRangeChange.subscribe((period) => applied.push(writePeriod(period)));
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const page: HTMLElement = fixture.nativeElement;
    // The year is fixed, so days outside 2026 can't be found or tapped.
    const find = (day: string) => page.querySelector<HTMLButtonElement>(`[aria-label="${day}.2026"]`)!;
    const tap = (...days: string[]) => {
      for (const day of days) {
        find(day).click();
        // Fake timers don't move by themselves; this runs the short timeouts that a tap may have
        // set before the page is drawn again.
        vi.advanceTimersByTime(10);
        fixture.detectChanges();
      }
    };
    // The first field is the start and the second the end. The three events stand for a user who
    // types a date and leaves the field.
    const type = (isStart: boolean, text: string) => {
      const field = page.querySelectorAll('input')[isStart ? 0 : 1];
      field.value = text;
      for (const event of ['input', 'change', 'blur']) field.dispatchEvent(new Event(event));
      fixture.detectChanges();
    };
    return { fixture, picker, page, find, tap, type, applied };
  }

  // The second tap completes a period in either order. A third tap begins a new one: after 05.03
  // and 10.03, a tap on 07.03 leaves "07.03-", and 20.02 then becomes the start because it is
  // earlier.
  it.each([
    ['10.03 05.03', '05.03-10.03'],
    ['05.03 10.03', '05.03-10.03'],
    ['10.03 10.03', '10.03-10.03'],
    ['05.03 10.03 07.03', '07.03-'],
    ['05.03 10.03 07.03 20.02', '20.02-07.03'],
  ])('turns the taps %s into the period %s', (days, expected) => {
    const { picker, tap } = create();
    tap(...days.split(' '));
    expect(writePeriod(picker.period)).toBe(expected);
    // The end covers its whole day, up to the last millisecond. The case that stops after the
    // third tap has no end to check.
    if (picker.period.To) expect(dayjs(picker.period.To).format('HH:mm:ss.SSS')).toBe('23:59:59.999');
  });

  it('marks the bank’s present day, also on a phone where the next one has begun', () => {
    vi.stubEnv('TZ', 'Asia/Vladivostok');
    // 23:00 in Moscow is 20:00 UTC, which is already 06:00 on 21 March in Vladivostok. The mark
    // has to stay on the 20th.
    vi.setSystemTime('2026-03-20T23:00+03:00');
    const { page } = create();
    expect(page.querySelector('.today')?.getAttribute('aria-label')).toBe('20.03.2026');
    vi.unstubAllEnvs();
  });

  it('gives whole days when it is applied, and restores them when a later choice is cancelled', () => {
    const { picker, tap, applied } = create();
    // Nothing is chosen yet, so this must emit nothing; the list below holds one period, from the
    // second call.
    picker.apply();
    tap('10.03');
    picker.apply();
    expect([applied, picker.rangeName]).toEqual([['10.03-10.03'], 'Только 10.03.2026']);
    expect(picker.period.To).toEqual(new Date(2026, 2, 10, 23, 59, 59, 999));
    // This period is complete but not applied, so cancelling goes back to 10.03 and emits nothing.
    tap('01.03', '05.03');
    picker.onCancel();
    expect([writePeriod(picker.period), applied.length]).toEqual(['10.03-10.03', 1]);
  });

  it('limits the second day to the longest period on both sides', () => {
    const { find, tap, picker } = create({ maxDate: new Date(2026, 2, 25), maxPeriodLength: 10 });
    tap('15.03');
    // Ten days either side of 15.03 give 05.03 and 25.03, which stay enabled; 04.03 and 26.03 are
    // one day too far.
    const states = ['04.03', '05.03', '25.03', '26.03'].map((day) => find(day).disabled);
    expect(states).toEqual([true, false, false, true]);
    // The period is now complete, so the length no longer limits the next tap, and 04.03 is
    // enabled again.
    tap('05.03');
    expect([writePeriod(picker.period), picker.showWarning, find('04.03').disabled]).toEqual(['05.03-15.03', false, false]);
  });

  // The second case meets two limits: 01.01.2020 is moved to the earliest day, 02.03, and as 18.03
  // is then 16 days away, the end is cut to 12.03. That case alone has to warn. The 31st of
  // February is no date and leaves the period as it was.
  it.each([
    ['an earlier first day', true, '10.03.2026', '10.03-18.03'],
    ['a first day before all allowed ones', true, '01.01.2020', '02.03-12.03'],
    ['a last day in the future', false, '01.01.2030', '15.03-20.03'],
    ['a last day before the first', false, '10.03.2026', '10.03-15.03'],
    ['no day', true, '31.02.2026', '15.03-18.03'],
  ])('takes %s within the limits', (_, isStart, text, expected) => {
    const period = new DateRangeModel({ from: new Date(2026, 2, 15), to: new Date(2026, 2, 18) });
    const { picker, type } = create({ minDate: new Date(2026, 2, 2), maxDate: new Date(2026, 2, 20), maxPeriodLength: 10 }, period);
    type(isStart, text);
    expect(writePeriod(picker.period)).toBe(expected);
    // The period was cut to the longest one allowed.
    expect(picker.showWarning).toBe(expected === '02.03-12.03');
  });

  it('applies a later period as it was typed, date by date', () => {
    const period = new DateRangeModel({ from: new Date(2026, 0, 1), to: new Date(2026, 0, 31) });
    const { type, applied } = create({ autoApply: true }, period);
    // The new start is after the old end of 31 January. Even with autoApply nothing may be emitted
    // until the end is typed as well.
    type(true, '01.03.2026');
    type(false, '15.03.2026');
    expect(applied).toEqual(['01.03-15.03']);
  });

  it.each(['2026-03-10', '10.3.2026'])('takes the copied "%s" in spite of the mask', (text) => {
    const { page, type, picker } = create({}, new DateRangeModel({ from: new Date(2026, 2, 15), to: new Date(2026, 2, 18) }));
    const [field] = page.querySelectorAll('input');
    // A plain Event has no clipboard, so one is attached. A dispatched paste inserts no text by
    // itself, so the value read on the next line comes from the picker's own handling.
    field.dispatchEvent(Object.assign(new Event('paste'), { clipboardData: { getData: () => text } }));
    type(true, field.value);
    expect(writePeriod(picker.period)).toBe('10.03-18.03');
  });

  it('swaps the two ends for a typed day when the page asks for it', () => {
    const period = new DateRangeModel({ from: new Date(2026, 2, 5), to: new Date(2026, 2, 10) });
    const { picker, type } = create({ hasPresetDate: true }, period);
    // 15.03 is beyond the end of 10.03, so the old end becomes the start and 05.03 is dropped.
    type(true, '15.03.2026');
    expect(writePeriod(picker.period)).toBe('10.03-15.03');
  });

  it('applies a period when it is complete, or when the user taps elsewhere', () => {
    const { tap, page, applied, type, fixture } = create({ autoApply: true });
    tap('05.03');
    expect(applied).toEqual([]);
    // 10.03 completes the first period, which is emitted at once; 12.03 begins another.
    tap('10.03', '12.03');
    // The click outside turns the lone 12.03 into a one-day period. The second click has nothing
    // new to emit.
    document.body.click();
    document.body.click();
    page.querySelector<HTMLElement>('app-custom-chip')!.click();
    fixture.detectChanges();
    // The month preset already begins on 20.02, so the chip and the typed date together give one
    // entry.
    type(true, '20.02.2026');
    expect(applied).toEqual(['05.03-10.03', '12.03-12.03', '20.02-20.03']);
  });

  it('names the preset whose days are chosen, however long it is', () => {
    const { picker, page, fixture } = create({ maxPeriodLength: 185, hideCustomRange: true });
    const chips = page.querySelectorAll<HTMLElement>('app-custom-chip');
    expect([...chips].map(({ textContent }) => textContent?.trim())).toEqual(['Месяц', 'Квартал', 'Полгода', 'Год']);
    expect(page.querySelector('calendar-month')).toBeNull();
    chips[2].click();
    fixture.detectChanges();
    expect([picker.getRangeName(picker.period), picker.showWarning]).toEqual(['Полгода', false]);
    // A year is far beyond 185 days, yet a preset must not raise the warning.
    chips[3].click();
    expect([picker.getRangeName(picker.period), picker.showWarning]).toEqual(['Год', false]);
    // No calendar is drawn here, so the day is passed to the method directly. It has to end the
    // choice of a preset.
    picker.onSelectDay(picker.months.at(-1)!.Weeks[1].Days[0]);
    expect(picker.customRange).toBe(true);
  });

  it('counts the presets from the bank’s present day in an app that stays open', () => {
    vi.setSystemTime('2026-03-31T23:59+03:00');
    // February 2026 has no 31st, so a month back from 31 March stops at the 28th.
    expect(write(Defaults.month.value.start)).toBe('28.02');
    // Two minutes later the same getters count from 1 April: the week to yesterday is 25.03 to
    // 31.03, seven days with both ends.
    vi.setSystemTime('2026-04-01T00:01+03:00');
    expect([
      write(Defaults.month.value.start),
      write(Defaults.weekToYesterday.value.start),
      write(Defaults.weekToYesterday.value.end),
    ]).toEqual(['01.03', '25.03', '31.03']);
  });

  it.each([
    ['the option', { allowInput: false }, {}],
    ['a read-only control', {}, { readOnly: true }],
    ['a disabled control', {}, { disabled: true }],
  ])('doesn’t change the period for %s', (_, options, inputs) => {
    const period = new DateRangeModel({ from: new Date(2026, 2, 5), to: new Date(2026, 2, 10) });
    const { picker, tap, page, find } = create(options, period, inputs);
    // A disabled button ignores the click. The chip is no native button, so the tap on it checks
    // that the picker itself refuses the preset.
    tap('20.03');
    page.querySelector<HTMLElement>('app-custom-chip')!.click();
    expect([writePeriod(picker.period), find('19.03').disabled, page.querySelector('input')!.disabled]).toEqual([
      '05.03-10.03',
      true,
      true,
    ]);
  });

  it('shows a period that the page sets anew', () => {
    const { fixture, picker, page } = create({}, new DateRangeModel({ from: new Date(2026, 2, 5), to: new Date(2026, 2, 10) }));
    // January 2020 lies years before the months drawn so far, so the list has to be built anew
    // around the new period.
    fixture.componentRef.setInput('dateRange', new DateRangeModel({ from: new Date(2020, 0, 5), to: new Date(2020, 0, 6) }));
    fixture.detectChanges();
    expect([page.querySelector('input')!.value, !!page.querySelector('[data-month="2020-01"]')]).toEqual(['05.01.2020', true]);
    // A null period has to empty the field, not leave the last one standing.
    fixture.componentRef.setInput('dateRange', null);
    fixture.detectChanges();
    expect([page.querySelector('input')!.value, picker.hasPeriod]).toEqual(['', false]);
  });
});
