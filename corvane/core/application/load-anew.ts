const storageKey = 'loadedAnew';
/** In milliseconds. Whatever is missing again so soon isn't there at all. */
const pause = 60_000;

let isLeaving = false;

/**
 * Loads a page's address from the server, as its files couldn't be fetched: a window that was open while a new version was put
 * up asks for those of the old one. Answers whether that helps; without a connection, or just after such a try, it doesn't.
 * `ask` goes on at once, or when the user agrees.
 */
export function loadAnew(address: string, failure: unknown, ask = (goOn: () => void) => goOn()): boolean {
  if (isLeaving) return true;
  // A page's own error would come again.
  if (!navigator.onLine || !(failure instanceof TypeError && /module/i.test(failure.message))) return false;
  const [last, time] = JSON.parse(sessionStorage.getItem(storageKey) ?? '[]') as [string?, number?];
  if (last === address && Date.now() - (time ?? 0) < pause) return false;
  ask(() => {
    sessionStorage.setItem(storageKey, JSON.stringify([address, Date.now()]));
    isLeaving = true;
    location.assign(address);
  });
  return true;
}
