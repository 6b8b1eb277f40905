import { registerPlugin } from '@capacitor/core';

import { DeviceStoreObject } from 'corvane/core/platform/secure-storage-mock-object';

/** The native side of the secure store: the phone's key store, which exists only behind a screen lock. */
export interface SecureStorePlugin {
  /** Opens the store of this name and makes it when there is none. `isSecure` is false on a phone without a screen lock. */
  open(options: { store: string }): Promise<{ isSecure: boolean }>;
  get(options: { store: string; key: string }): Promise<{ value?: string | null }>;
  set(options: { store: string; key: string; value: string }): Promise<void>;
  remove(options: { store: string; key: string }): Promise<void>;
  keys(options: { store: string }): Promise<{ keys: string[] }>;
  clear(options: { store: string }): Promise<void>;
  secureDevice(): Promise<void>;
}

const plugin = registerPlugin<SecureStorePlugin>('CorvaneSecureStore');

/** The phone's store of this name, or nothing when the phone has no screen lock. */
export async function openDeviceStore(store: string): Promise<DeviceStoreObject | undefined> {
  const { isSecure } = await plugin.open({ store });
  if (!isSecure) return undefined;
  return {
    get: async (key) => (await plugin.get({ store, key })).value ?? undefined,
    set: (key, value) => plugin.set({ store, key, value }),
    remove: async (key) => {
      await plugin.remove({ store, key });
      return key;
    },
    keys: async () => (await plugin.keys({ store })).keys,
    clear: () => plugin.clear({ store }),
    secureDevice: () => plugin.secureDevice(),
  };
}
