import { Observable, Subject } from 'rxjs';

/** Something that is worked out from today's date, such as a date field. */
export interface DayFollower {
  /** Called when another day has begun at the bank. */
  followDay(): void;
}

/** Held weakly, as a field doesn't know when its form is over. */
const followers = new Set<WeakRef<DayFollower>>();
const days = new Subject<void>();

/** Emits when another day has begun at the bank. Date fields have followed it by then. */
export const newDay$: Observable<void> = days.asObservable();

export function joinDay(follower: DayFollower): void {
  followers.add(new WeakRef(follower));
}

/** Called by `checkDay`, which has a file of its own: every form needs this one, so the sign-in page would load the calendar, too. */
export function beginDay(): void {
  for (const reference of followers) {
    const follower = reference.deref();
    if (follower) follower.followDay();
    else followers.delete(reference);
  }
  days.next();
}
