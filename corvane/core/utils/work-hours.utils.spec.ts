/*
 * Checks how opening hours written as text become a week of minute ranges, Monday first, and
 * whether an office is open at a given moment. The readings are plain input tables; the open-now
 * cases replace the clock, because workNow takes the current time itself.
 */
import { parseTimeStrToMinutes, parseWorkHours, workNow } from './work-hours.utils';

describe('working hours', () => {
  const hours = (from: number, to: number) => ({ from, to });

  it.each([
    ['пн-пт: 09.00-18.00, сб: 10.00-16.00', [...Array(5).fill(hours(540, 1080)), hours(600, 960)]],
    ['Ежедневно: круглосуточно', Array(7).fill(hours(0, 1440))],
    ['ежедневно: 9.00-22.00', Array(7).fill(hours(-1, -1))],
    ['пн - вс: 10.00-21.00', Array(7).fill(hours(600, 1260))],
    ['по звонку', []],
    ['', []],
  ])('reads %j', (text, week) => expect(parseWorkHours(text)).toEqual(week));

  it('goes over the end of the week', () => {
    // From day 5 to day 1 takes (1 - 5 + 7) % 7 + 1 = 4 days: 5, 6, 0 and 1. flatMap skips the
    // holes in between.
    expect(parseWorkHours('сб-вт: 10.00-12.00').flatMap((day, index) => (day ? index : []))).toEqual([0, 1, 5, 6]);
  });

  // Months count from 0, so 2 is March; the chosen day is a Sunday.
  const sunday = (hour: number, minute = 0) => new Date(2024, 2, 10, hour, minute);

  it.each([
    ['ежедневно: 10.00-21.00', sunday(12), true],
    ['ежедневно: 10.00-21.00', sunday(21), false],
    ['пн-пт: 10.00-19.00', sunday(12), false],
    ['Круглосуточно', sunday(3), true],
    ['пн-вс: круглосуточно', sunday(23, 58), true],
    ['пн-вс: круглосуточно', sunday(23, 59), false],
    ['пн-вс: 10:00-19:00', sunday(12), false],
    ['', sunday(12), false],
  ])('%j at %s: open is %s', (text, now, isOpen) => {
    vi.useFakeTimers({ toFake: ['Date'], now });
    expect(workNow(text)).toBe(isOpen);
    vi.useRealTimers();
  });

  it('counts minutes and names a wrong time', () => {
    expect([parseTimeStrToMinutes('24:00'), parseTimeStrToMinutes('23:59')]).toEqual([1440, 1439]);
    expect(() => parseTimeStrToMinutes('7:30')).toThrow('Неверный формат времени: 7:30');
    expect(() => parseTimeStrToMinutes('24:01')).toThrow('Неверное значение времени: 24:01');
  });
});
