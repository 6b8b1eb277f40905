import { Capacitor } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { fromEvent, map, Observable } from 'rxjs';

import { keepZone } from 'corvane/core/utils/keep-zone';

/** The texts of a received push by their keys. */
export type PushMessage = Record<string, string | undefined>;

/** In a browser, pushes are simulated by events of the window: `new CustomEvent('push', { detail: { body: '...' } })`. */
export const browserPushEvent = 'push';

/** Emits the received pushes. */
export function receivePushMessages(): Observable<PushMessage> {
  if (!Capacitor.isNativePlatform()) return fromEvent<CustomEvent<PushMessage>>(window, browserPushEvent).pipe(map(({ detail }) => detail));
  return new Observable((listener) => {
    const tell = keepZone((message: PushMessage) => listener.next(message));
    const handle = PushNotifications.addListener('pushNotificationReceived', ({ id, body, data }) =>
      tell({ id, body, ...(data as PushMessage) }),
    );
    return () => void handle.then((subscription) => subscription.remove());
  });
}
