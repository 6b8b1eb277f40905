import { Injectable } from '@angular/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { defer, from, map, Observable } from 'rxjs';

/** The phone's own side of push notices. Only an app with its native plugins may ask it. */
@Injectable({ providedIn: 'root' })
export class PushPluginService {
  /** Whether the user lets the app show notices. */
  hasPermission(): Observable<boolean> {
    return defer(() => from(PushNotifications.checkPermissions())).pipe(map(({ receive }) => receive === 'granted'));
  }

  requestPermission(): Observable<boolean> {
    return defer(() => from(PushNotifications.requestPermissions())).pipe(map(({ receive }) => receive === 'granted'));
  }

  /** The address at which pushes reach this device. The phone tells it by an event after each registration. */
  getToken(): Observable<string> {
    return new Observable((listener) => {
      const handles = Promise.all([
        PushNotifications.addListener('registration', ({ value }) => {
          listener.next(value);
          listener.complete();
        }),
        PushNotifications.addListener('registrationError', ({ error }) => listener.error(error)),
      ]);
      handles.then(() => PushNotifications.register()).catch((failure) => listener.error(failure));
      return () => void handles.then((all) => all.forEach((handle) => void handle.remove())).catch(() => undefined);
    });
  }
}
