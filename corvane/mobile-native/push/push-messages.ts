import { Capacitor } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { fromEvent, map, Observable } from 'rxjs';

/** A received push: the bank's texts by key. */
export type PushMessage = Record<string, string | undefined>;

/** In a browser, pushes arrive as events of the window: `new CustomEvent('push', { detail: { body: '...' } })`. */
export const browserPushEvent = 'push';

/** The pushes that arrive while someone listens. */
export function receivePushMessages(): Observable<PushMessage> {
  if (!Capacitor.isNativePlatform()) return fromEvent<CustomEvent<PushMessage>>(window, browserPushEvent).pipe(map(({ detail }) => detail));
  return new Observable((listener) => {
    const handle = PushNotifications.addListener('pushNotificationReceived', ({ id, body, data }) =>
      listener.next({ id, body, ...(data as PushMessage) }),
    );
    return () => void handle.then((subscription) => subscription.remove());
  });
}
