import dayjs, { Dayjs } from 'dayjs';

import type { WorkingDayCalendarDto } from 'corvane/contragent/bank.dto';

const holidays = [
  '01-01',
  '01-02',
  '01-03',
  '01-04',
  '01-05',
  '01-06',
  '01-07',
  '01-08',
  '02-23',
  '03-08',
  '05-01',
  '05-09',
  '06-12',
  '11-04',
];

/** Additional holidays of some regions. */
const ofArea: Partial<Record<string, string[]>> = { '16': ['08-30', '11-06'] };

/** The exceptions from the usual week, for last year, this one and the next. */
export function writeCalendar(areaCode = '1'): WorkingDayCalendarDto {
  const workingDates = new Set<string>();
  const nonWorkingDates = new Set<string>();
  const isWeekend = (day: Dayjs) => day.day() === 0 || day.day() === 6;
  const rest = (day: Dayjs) => !isWeekend(day) && nonWorkingDates.add(day.format('YYYY-MM-DD'));

  const year = dayjs().year();
  for (const date of [year - 1, year, year + 1].flatMap((one) =>
    [...holidays, ...(ofArea[areaCode] ?? [])].map((day) => `${one}-${day}`),
  )) {
    const day = dayjs(date);
    rest(day);
    if (day.month() === 0) continue;
    // A holiday at the weekend moves to Monday. If a holiday is on a Tuesday, the Monday before is also free, and a Saturday is a working
    // day instead.
    if (isWeekend(day)) rest(day.add(day.day() === 6 ? 2 : 1, 'day'));
    if (day.day() === 2) {
      rest(day.subtract(1, 'day'));
      workingDates.add(day.subtract(3, 'day').format('YYYY-MM-DD'));
    }
  }
  return { workingDates: [...workingDates], nonWorkingDates: [...nonWorkingDates] };
}
