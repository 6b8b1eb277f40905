import { Observable, Subject } from 'rxjs';

import { getBankToday } from './calendar.utils';

/** Something that is worked out from today's date, such as a date field. */
export interface DayFollower {
  /** Called when another day has begun at the bank. */
  followDay(): void;
}

/** Held weakly, as a field doesn't know when its form is over. */
const followers = new Set<WeakRef<DayFollower>>();
const days = new Subject<void>();
const start = new Date();
/** The day at the last check. That of the start is only worked out then, as the first time takes long and the sign-in page would wait. */
let today: number | undefined;

/** Emits when another day has begun at the bank. Date fields have followed it by then. */
export const newDay$: Observable<void> = days.asObservable();

export function joinDay(follower: DayFollower): void {
  followers.add(new WeakRef(follower));
}

/** Called from time to time, as no timer runs while a phone sleeps. Tells everybody if another day has begun, and returns true then. */
export function checkDay(): boolean {
  today ??= getBankToday(start).getTime();
  const now = getBankToday().getTime();
  if (now === today) return false;
  today = now;
  for (const reference of followers) {
    const follower = reference.deref();
    if (follower) follower.followDay();
    else followers.delete(reference);
  }
  days.next();
  return true;
}
