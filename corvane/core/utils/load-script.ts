import { Observable, timeout } from 'rxjs';

/** Runs an outside script on the page. Yields once when it has loaded; fails when it cannot load or takes longer than the limit. */
export function loadScript(address: string, limit = 1000): Observable<void> {
  return new Observable<void>((subscriber) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => {
      script.remove();
      subscriber.next();
      subscriber.complete();
    };
    script.onerror = (error) => subscriber.error(error);
    document.head.append(script);
  }).pipe(timeout(limit));
}
