import { Observable, of } from 'rxjs';

const storageKey = 'loadedAnew';
/** In milliseconds. A file that is still missing so soon after the page was loaded anew won't come by another try. */
const pause = 60_000;

let isLeaving = false;
let isAsking = false;

/** Whether the user agrees. The app asks them where something may be lost. */
export const newVersion: { ask: () => Observable<boolean> } = { ask: () => of(true) };

/**
 * Loads a page's address from the server, as its files couldn't be fetched: a window that was open while a new version was put
 * up asks for those of the old one. Answers whether that helps; without a connection, or just after such a try, it doesn't.
 */
export function loadAnew(address: string, failure: unknown): boolean {
  if (isLeaving || isAsking) return true;
  // A page's own error would come again.
  if (!navigator.onLine || !(failure instanceof TypeError && /module/i.test(failure.message))) return false;
  const [last, time] = JSON.parse(sessionStorage.getItem(storageKey) ?? '[]') as [string?, number?];
  if (last === address && Date.now() - (time ?? 0) < pause) return false;
  isAsking = true;
  newVersion.ask().subscribe((agrees) => {
    isAsking = false;
    if (!agrees) return;
    sessionStorage.setItem(storageKey, JSON.stringify([address, Date.now()]));
    isLeaving = true;
    location.assign(address);
  });
  return true;
}
