import { NgZone } from '@angular/core';
import { Observable } from 'rxjs';

/** Emits when what has been rendered by now is on the screen, so that further work doesn't delay it. */
export function whenDrawn(zone: NgZone): Observable<void> {
  return new Observable((subscriber) => {
    const go = () => {
      subscriber.next();
      subscriber.complete();
    };
    zone.runOutsideAngular(() => requestAnimationFrame(() => setTimeout(() => subscriber.closed || zone.run(go))));
  });
}
