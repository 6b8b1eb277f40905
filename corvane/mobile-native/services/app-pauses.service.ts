import { Injectable, NgZone } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Observable } from 'rxjs';

/**
 * Emits when the user leaves the app on a phone and when they come back. The kit's own events of these names need another kind of plugin.
 */
@Injectable({ providedIn: 'root' })
export class AppPausesService {
  readonly pause = this._listen('pause');
  readonly resume = this._listen('resume');

  constructor(private readonly _zone: NgZone) {}

  private _listen(event: 'pause' | 'resume'): Observable<void> {
    return new Observable<void>((observer) => {
      if (!Capacitor.isNativePlatform()) return undefined;
      const tell = () => this._zone.run(() => observer.next());
      const listener = import('@capacitor/app').then(({ App }) => App.addListener(event as 'pause', tell));
      return () => void listener.then((handle) => handle.remove());
    });
  }
}
