import { Observable, timeout } from 'rxjs';

/** Loads and runs an external script. Emits once when it has loaded; fails when it can't load or takes longer than the limit. */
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
