import { Injectable } from '@angular/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { defer, from, map, Observable } from 'rxjs';

import { keepZone } from 'corvane/core/utils/keep-zone';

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

  /** The token by which pushes reach this device. The phone sends it in an event, which may come long after the registration. */
  getToken(): Observable<string> {
    return new Observable<string>((listener) => {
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
  }
}
