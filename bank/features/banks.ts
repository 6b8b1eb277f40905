/*
 * Publishes the bank directories, the calendar and the logos as public services, and offers the
 * same calendar and branch lookup to other features. The calendar merges the written holidays of
 * an area with the open days kept in the bank. The sandbox route appends to that kept array, so a
 * day opened there counts from the next call on, in every area.
 */
import dayjs from 'dayjs';

import { BankLists, WorkingDayCalendarDto } from 'corvane/contragent/bank.dto';
import { isNotWorkingDay } from 'corvane/core/utils/calendar.utils';
import { branches, russianBanks } from '../contragents/bank-directory';
import { drawLogo } from '../contragents/draw-logo';
import { writeCalendar } from '../contragents/holidays';
import type { Bank } from '../frame/bank';
import { feature } from '../frame/feature';
import { publicService } from './dictionaries';

/** Additional working days, as tests by hand and journeys also run at weekends. */
export function openDaysOf(bank: Bank): string[] {
  return bank.keep('open-days', () => [] as string[]).value;
}

export function getCalendar(bank: Bank, areaCode?: string): WorkingDayCalendarDto {
  const { nonWorkingDates, workingDates } = writeCalendar(areaCode);
  const open = openDaysOf(bank);
  // An open day is both added to the working dates and taken out of the others, so the two lists
  // don't contradict each other. Days are compared as text and must be written the way the
  // calendar writes them.
  return {
    workingDates: [...[workingDates ?? []].flat(), ...open],
    nonWorkingDates: [nonWorkingDates ?? []].flat().filter((day) => !open.includes(day)),
  };
}

export function isBankingDay(bank: Bank, day: string | Date, areaCode?: string): boolean {
  const { nonWorkingDates, workingDates } = getCalendar(bank, areaCode);
  return !isNotWorkingDay(dayjs(day), [workingDates ?? []].flat(), [nonWorkingDates ?? []].flat());
}

/** The branch of an office: the office's code begins with the branch's. */
export function findBranch(officeCode?: string | number): (typeof branches)[number] | undefined {
  // Branches without a code are passed over, since every string starts with an empty one. If
  // several codes fit, the first branch in the directory wins.
  return branches.find(({ absCode }) => !!absCode && String(officeCode ?? '').startsWith(absCode));
}

/** The directory of banks, the bank's own branches and its calendar. */
export default feature('banks', ({ app, bank }) => {
  // A code that fits no branch gives an empty list, while no code gives all branches.
  publicService(bank, BankLists.banks, ({ abs_code }) => (abs_code ? [findBranch(abs_code) ?? []].flat() : branches));
  publicService(bank, BankLists.banks_ru, () => russianBanks);
  publicService(bank, BankLists.non_working_days, ({ area_code }) => [getCalendar(bank, area_code)]);
  // Unlike findBranch, this needs the branch's exact code; without a match the calendar is written
  // for no area.
  publicService(bank, BankLists.office_non_working_days, ({ oper_dep_code }) => [
    getCalendar(bank, branches.find(({ absCode }) => absCode === oper_dep_code)?.areaCode),
  ]);
  publicService(bank, BankLists.bank_logo, ({ bik }) => {
    const known = russianBanks.find((one) => one.bik === bik);
    // The treasury has no logo.
    return known?.corrAccount ? { logo: drawLogo(known.bik) } : {};
  });

  /** `{ "days": ["2026-05-09"] }` */
  app.post<{ Body: { days: string[] } }>('/sandbox/open-days', ({ body: { days } }) => openDaysOf(bank).push(...days));
});
