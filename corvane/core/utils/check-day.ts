import { beginDay } from './bank-day';
import { getBankToday } from './calendar.utils';

const start = new Date();
/** The day at the last check. That of the start is only worked out then, as the first time takes long and the first page would wait. */
let today: number | undefined;

/** Called from time to time, as no timer runs while a phone sleeps. Tells everybody if another day has begun, and returns true then. */
export function checkDay(): boolean {
  today ??= getBankToday(start).getTime();
  const now = getBankToday().getTime();
  if (now === today) return false;
  today = now;
  beginDay();
  return true;
}
