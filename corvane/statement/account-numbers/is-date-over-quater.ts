import dayjs from 'dayjs';

/** The bank prepares the statement of a longer period later. Three months to the day still come at once. */
export function isDateOverQuater(from?: Date | string | null, to?: Date | string | null): boolean {
  return Boolean(from && to) && dayjs(to).isAfter(dayjs(from).add(3, 'month'), 'day');
}
