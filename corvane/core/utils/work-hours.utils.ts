import { ShorDayName } from './date-names';

/** In minutes after midnight; -1 when the text has no readable times. */
export interface WorkHours {
  from: number;
  to: number;
}

const allDay = 'круглосуточно';

/** The hours for each day of the week, Monday first, from a text like "пн-пт: 09.00-18.00, сб: 10.00-16.00". A day without hours has no entry. */
export function parseWorkHours(text: string | null | undefined): (WorkHours | undefined)[] {
  const week: (WorkHours | undefined)[] = [];
  for (const [, days, time] of (text ?? '').matchAll(/([а-я\w.\s-]+):\s*([\d."-]+|круглосуточно)/gi)) {
    const hours = readHours(time);
    for (const day of readDays(days)) week[day] = hours;
  }
  return week;
}

/** Whether an office or ATM with these hours is open now. Understands only one range of days, with times like "10.00-21.00". */
export function workNow(text: string | null | undefined): boolean {
  const hours = (text ?? '').toLowerCase();
  if (!hours || hours === allDay) return !!hours;

  const [start, end] = hours.startsWith('ежедневно') ? ['пн', 'вс'] : (hours.match(/[а-я]{2}/g) ?? []);
  const now = new Date();
  const today = (now.getDay() + 6) % 7;
  if (!start || !end || today < ShorDayName.indexOf(start) || today > ShorDayName.indexOf(end)) return false;

  const times = hours.indexOf(allDay) > 0 ? ['00.00', '23.59'] : (hours.match(/\d{1,2}.\d{2}/g) ?? []);
  if (times.length !== 2) return false;
  const [opening, closing] = times.map(todayAt);
  return opening <= now && now < closing;
}

/** Minutes after midnight of "HH:MM"; "24:00" is the end of the day. */
export function parseTimeStrToMinutes(text: string): number {
  if (text === '24:00') return 1440;
  const [, hours, minutes] = /^(\d\d):(\d\d)$/.exec(text) ?? [];
  if (!hours) throw new Error(`Неверный формат времени: ${text}`); // untranslated
  if (Number(hours) > 23 || Number(minutes) > 59) throw new Error(`Неверное значение времени: ${text}`); // untranslated
  return Number(hours) * 60 + Number(minutes);
}

function readDays(text: string): number[] {
  if (/ежедневно/i.test(text)) return ShorDayName.map((_, day) => day);

  const [start, end] = (text.match(/[а-я]{2}/gi) ?? []).map((name) => ShorDayName.indexOf(name));
  if (start === undefined || start < 0) return [];
  if (end === undefined || end < 0) return [start];
  const length = ((end - start + 7) % 7) + 1; // "сб-вт" goes over the week's end
  return Array.from({ length }, (_, index) => (start + index) % 7);
}

function readHours(text: string): WorkHours {
  if (text.toLowerCase() === allDay) return { from: 0, to: 1440 };
  const times = /(\d\d)\.(\d\d)-(\d\d)\.(\d\d)/.exec(text);
  if (!times) return { from: -1, to: -1 };
  const [fromHours, fromMinutes, toHours, toMinutes] = times.slice(1).map(Number);
  return { from: fromHours * 60 + fromMinutes, to: toHours * 60 + toMinutes };
}

/** A time without a dot gives an invalid date, and every comparison with it is false. */
function todayAt(time: string): Date {
  const [hours, minutes] = time.split('.').map(Number);
  const date = new Date();
  date.setHours(hours, minutes, 0, 0);
  return date;
}
