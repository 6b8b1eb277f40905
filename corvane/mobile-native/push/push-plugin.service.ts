import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { defer, from, map, NEVER, Observable, of } from 'rxjs';

import { keepZone } from 'corvane/core/utils/keep-zone';

/** An Android app that is built without the bank's keys for pushes has no such plugin. */
export function hasPushPlugin(): boolean {
  return Capacitor.isPluginAvailable('PushNotifications');
}

/** Push notices on the phone. Without the plugin they count as not allowed, and no token comes. */
@Injectable({ providedIn: 'root' })
export class PushPluginService {
  /** Whether the user has allowed the app to show notices. */
  hasPermission(): Observable<boolean> {
    if (!hasPushPlugin()) return of(false);
    return defer(() => from(PushNotifications.checkPermissions())).pipe(map(({ receive }) => receive === 'granted'));
  }

  requestPermission(): Observable<boolean> {
    if (!hasPushPlugin()) return of(false);
    return defer(() => from(PushNotifications.requestPermissions())).pipe(map(({ receive }) => receive === 'granted'));
  }

  /** The token by which pushes reach this device. The phone sends it in an event, which may come long after the registration. */
  getToken(): Observable<string> {
    if (!hasPushPlugin()) return NEVER;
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
