import { filter, interval, take } from 'rxjs';

const pause = 5000;
/** Five minutes. After that the user is probably away, and asking on would keep their session alive. */
const most = 60;

/** When to ask the bank again about something that it still works on, while the page is visible. */
export const looks$ = interval(pause).pipe(
  take(most),
  filter(() => !document.hidden),
);
