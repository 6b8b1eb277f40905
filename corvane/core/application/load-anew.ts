import { Observable, of } from 'rxjs';

import type { ErrorModel } from 'corvane/core/http-requests/models/error.model';

const storageKey = 'loadedAnew';
/** In milliseconds. When a file is still missing so soon after a reload, another reload won't help. */
const pause = 60_000;

/** In milliseconds. When the user hasn't left the page so long after the browser began to, they stay: it was a download, for example. */
const leaveTime = 5_000;

let isLeaving = false;
let isAsking = false;
let leavesUntil = 0;
// Without a page, for example when the bank's rules are compared with the app's, there is nothing to leave.
globalThis.addEventListener?.('beforeunload', () => (leavesUntil = Date.now() + leaveTime));

const isPageEnding = (): boolean => isLeaving || Date.now() < leavesUntil;

/** Acts at once, or, while the page is being left, only if it stays after all: Safari then reports every request that it stops as failed. */
export function actIfPageStays(act: () => void): void {
  if (isPageEnding()) setTimeout(act, leaveTime);
  else act();
}

/** Asks whether the page may be reloaded. The app replaces it with a question to the user where entered data may be lost. */
export const newVersion: { ask: () => Observable<boolean> } = { ask: () => of(true) };

/**
 * Reloads the page because its files couldn't be fetched: a window that was open during an update asks for files of the old version.
 * Returns false when a reload won't help: without a connection, or just after another reload.
 */
export function loadAnew(address: string, failure: unknown): boolean {
  const { OriginError: reason = failure } = Object(failure) as Partial<ErrorModel>;
  // Other errors are the page's own and would come again.
  if (!(reason instanceof TypeError && /module/i.test(reason.message))) return false;
  // Safari reports what it stops loading then as missing. Loading the page anew would lead the user back from where they are going.
  if (isPageEnding() || isAsking) return true;
  if (!navigator.onLine) return false;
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
