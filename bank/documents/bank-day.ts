import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';

/** The day in Moscow, as "YYYY-MM-DD": in its first three hours the universal time still has the one before. */
export function toBankDay(moment: string | Date = new Date()): string {
  return formatDateOnlyString(getBankToday(new Date(moment)), false);
}
