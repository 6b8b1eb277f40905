/*
 * Checks the limits of the announcement for three spellings of the same two moments, 01:00 and
 * 05:00 in Moscow on 27 December.
 */
import { TechnicalWorkModuleOptions } from 'corvane/app/technical-work-module.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { TechnicalMaintenanceComponent } from './technical-maintenance.component';

keepOptions(TechnicalWorkModuleOptions.Instance);
afterEach(() => vi.useRealTimers());

it.each([
  ['27.12.2026 01:00', '27.12.2026 05:00'],
  ['2026-12-27T01:00', '2026-12-27T05:00:00'],
  ['2026-12-26T22:00Z', '2026-12-27T08:00+06:00'],
])('maintenance from %s to %s is announced a day before, until it ends', (from, to) => {
  TechnicalWorkModuleOptions.setOptions({ enable: true, showBeforeDays: 1, text: 'Вход будет закрыт', from, to });
  const isAnnounced = (now: string) => {
    // The getter reads Date.now, so the clock must be set before it is called.
    vi.useFakeTimers({ now: new Date(`${now}+03:00`) });
    return new TechnicalMaintenanceComponent().isAnnounced;
  };
  // One minute before and after each limit; the first limit lies a day before the start.
  const moments = ['2026-12-26T00:59', '2026-12-26T01:01', '2026-12-27T04:59', '2026-12-27T05:01'];
  expect(moments.map(isAnnounced)).toEqual([false, true, true, false]);
});
