import { Capacitor } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { fromEvent, map, NEVER, Observable } from 'rxjs';

import { keepZone } from 'corvane/core/utils/keep-zone';
import { hasPushPlugin } from './push-plugin.service';

/** The texts of a received push by their keys. */
export type PushMessage = Record<string, string | undefined>;

/** In a browser, pushes are simulated by events of the window: `new CustomEvent('push', { detail: { body: '...' } })`. */
export const browserPushEvent = 'push';

/** Emits the received pushes. */
export function receivePushMessages(): Observable<PushMessage> {
  if (!Capacitor.isNativePlatform()) return fromEvent<CustomEvent<PushMessage>>(window, browserPushEvent).pipe(map(({ detail }) => detail));
  if (!hasPushPlugin()) return NEVER;
  return new Observable((listener) => {
    const tell = keepZone((message: PushMessage) => listener.next(message));
    const handle = PushNotifications.addListener('pushNotificationReceived', ({ id, body, data }) =>
      tell({ id, body, ...(data as PushMessage) }),
    );
    return () => void handle.then((subscription) => subscription.remove());
  });
}
