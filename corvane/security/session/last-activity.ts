import { Capacitor } from '@capacitor/core';

import { UserModuleOptions } from 'corvane/user/models/user-module.options';

const key = 'lastActivity';

/**
 * The identity service's tokens outlive an idle session, so a browser keeps the time of the last activity for the windows that start later.
 * A phone asks for the PIN at every start.
 */
export function keepActivity(): void {
  if (!Capacitor.isNativePlatform()) localStorage.setItem(key, String(Date.now()));
}

export function forgetActivity(): void {
  localStorage.removeItem(key);
}

/** Whether the limit has passed since the last activity in any window. */
export function wasLeftIdle(): boolean {
  const { OnSessionCheckTimeLife, SessionMaxInactiveInterval, SessionExpireShowTime } = UserModuleOptions.Instance.Session;
  const activeAt = Number(localStorage.getItem(key));
  if (!activeAt || !OnSessionCheckTimeLife || SessionMaxInactiveInterval <= SessionExpireShowTime) return false;
  return Date.now() - activeAt >= SessionMaxInactiveInterval * 1000;
}
