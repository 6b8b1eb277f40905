import { filter, interval, take } from 'rxjs';

const pause = 5000;
/** Five minutes: whoever has seen nothing come by then looks elsewhere, and their session must be able to end. */
const most = 60;

/** When to ask again for what the bank still works on, as long as somebody sees it. */
export const looks$ = interval(pause).pipe(
  take(most),
  filter(() => !document.hidden),
);
