import { Injectable } from '@angular/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { defer, from, map, Observable, of, timeout } from 'rxjs';

import { keepZone } from 'corvane/core/utils/keep-zone';

const patience = 30_000;

/** Push notices on the phone. Use it only in an app with native plugins. */
@Injectable({ providedIn: 'root' })
export class PushPluginService {
  /** Whether the user has allowed the app to show notices. */
  hasPermission(): Observable<boolean> {
    return defer(() => from(PushNotifications.checkPermissions())).pipe(map(({ receive }) => receive === 'granted'));
  }

  requestPermission(): Observable<boolean> {
    return defer(() => from(PushNotifications.requestPermissions())).pipe(map(({ receive }) => receive === 'granted'));
  }

  /** The token by which pushes reach this device. The phone sends it in an event after each registration; empty if it stays silent. */
  getToken(): Observable<string> {
    const token = new Observable<string>((listener) => {
      const tell = keepZone((value: string) => {
        listener.next(value);
        listener.complete();
      });
      const handles = Promise.all([
        PushNotifications.addListener('registration', ({ value }) => tell(value)),
        PushNotifications.addListener('registrationError', ({ error }) => listener.error(error)),
      ]);
      handles.then(() => PushNotifications.register()).catch((failure) => listener.error(failure));
      return () => void handles.then((all) => all.forEach((handle) => void handle.remove())).catch(() => undefined);
    });
    return token.pipe(timeout({ first: patience, with: () => of('') }));
  }
}
