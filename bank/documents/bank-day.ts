import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';

/** The date in Moscow as "YYYY-MM-DD". During the first three hours of the day it differs from the date in UTC. */
export function toBankDay(moment: string | Date = new Date()): string {
  return formatDateOnlyString(getBankToday(new Date(moment)), false);
}
