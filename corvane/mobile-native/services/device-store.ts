import { DeviceStoreObject } from 'corvane/core/platform/secure-storage-mock-object';

/** The phone's store of this name, or `undefined` when the phone has no screen lock. */
export async function openDeviceStore(name: string): Promise<DeviceStoreObject | undefined> {
  const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
  const { deviceIsSecure } = await BiometricAuth.checkBiometry();
  if (!deviceIsSecure) return undefined;

  const { KeychainAccess, SecureStorage } = await import('@aparajita/capacitor-secure-storage');
  await SecureStorage.setKeyPrefix(`${name}.`);
  // An iPhone then deletes the values when the passcode is removed, and leaves them out of backups.
  await SecureStorage.setDefaultKeychainAccess(KeychainAccess.whenPasscodeSetThisDeviceOnly);
  // An iPhone keeps these values when the app is deleted, but not the page's own storage. A new installation must not know the former user.
  if (!localStorage.length) {
    await SecureStorage.clear();
    localStorage.setItem('isInstalled', 'true');
  }
  return {
    get: async (key) => (await SecureStorage.getItem(key)) ?? undefined,
    set: (key, value) => SecureStorage.setItem(key, value),
    remove: async (key) => {
      await SecureStorage.removeItem(key);
      return key;
    },
    keys: () => SecureStorage.keys(),
    clear: () => SecureStorage.clear(),
  };
}
