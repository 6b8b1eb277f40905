import dayjs from 'dayjs';

/** For longer periods the bank prepares the statement later. Exactly three months still count as a quarter. */
export function isDateOverQuater(from?: Date | string | null, to?: Date | string | null): boolean {
  return Boolean(from && to) && dayjs(to).isAfter(dayjs(from).add(3, 'month'), 'day');
}
