/*
 * Runs the real JavaScript side of the storage and biometric plugins against a simulated phone.
 * Capacitor finds the plugins' methods in `PluginHeaders` and sends each call to `nativePromise`,
 * which looks it up in `native`. Each test therefore sets `native` before it uses a service, and
 * can change the phone's behaviour without loading the plugins again.
 */
import { Capacitor } from '@capacitor/core';
import { firstValueFrom } from 'rxjs';

import { DeviceNotSecureError } from 'corvane/core/platform/device-not-secure-error';
import { BiometricService } from './biometric.service';
import { FingerprintError } from './fingerprint-error';
import { SecurityStorageMobileNativeService } from './security-storage-mobile-native.service';

type Method = (options: Record<string, unknown>) => unknown;

/** The native side of the plugins. A plugin reads the list of methods only once, when it is loaded. */
let native: Record<string, Method>;
/**
 * Since the list is read once for the whole run, it has to name the methods that any of the tests
 * needs, not just those of the first.
 */
const plugins = {
  SecureStorage: ['internalGetItem', 'internalSetItem', 'internalGetPrefixedKeys', 'internalClearItemsWithPrefix'],
  BiometricAuthNative: ['checkBiometry', 'internalAuthenticate'],
};

const refuse = (code: string) => () => {
  throw Object.assign(new Error(code), { code });
};

describe('the plugins of the phone', () => {
  const sensor = { isAvailable: true, biometryType: 3, deviceIsSecure: true, code: '', reason: '' };

  beforeEach(() => {
    // Capacitor takes the presence of this global for Android. Without it the platform is `web`,
    // and the biometric service refuses to load its plugin.
    vi.stubGlobal('androidBridge', {});
    Object.assign(Capacitor, {
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
        name,
        methods: methods.map((method) => ({ name: method, rtype: 'promise' })),
      })),
      // Being `async`, it turns what a method throws into a rejection, which is how `refuse`
      // reaches the services.
      nativePromise: async (_plugin: string, method: string, options: Record<string, unknown>) => native[method](options),
    });
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    Object.assign(Capacitor, { PluginHeaders: undefined, nativePromise: undefined });
  });

  it('keep secrets under the name of the store, and only behind a screen lock', async () => {
    const kept = new Map<unknown, unknown>([
      ['other.USER', 'of another plugin'],
      ['secure_store.USER', 'of an app that was deleted'],
    ]);
    const keysWith = (prefix: unknown) => [...kept.keys()].filter((key) => `${key}`.startsWith(`${prefix}`));
    // A copy, so that removing the screen lock further down doesn't change the sensor of the other
    // tests.
    const phone = { ...sensor };
    native = {
      checkBiometry: () => phone,
      internalGetItem: ({ prefixedKey }) => ({ data: kept.get(prefixedKey) ?? null }),
      internalSetItem: ({ prefixedKey, data, access, sync }) => {
        // On an iPhone the values exist only with a passcode, on this phone alone, and never in the cloud.
        expect([access, sync]).toEqual([4, false]);
        kept.set(prefixedKey, data);
      },
      internalGetPrefixedKeys: ({ prefix }) => ({ keys: keysWith(prefix) }),
      internalClearItemsWithPrefix: ({ prefix }) => keysWith(prefix).forEach((key) => kept.delete(key)),
    };
    const store = new SecurityStorageMobileNativeService('secure_store');

    // The page's storage is empty, as after a new installation, so opening the store clears the
    // keys that begin with `secure_store.` and leaves `other.USER` alone.
    expect(await firstValueFrom(store.get('USER'))).toBeUndefined();
    // Nothing waits for this write, yet the read that follows must already return its value.
    store.set('USER', { pin: '2580' });
    expect(await firstValueFrom(store.get('USER'))).toEqual({ pin: '2580' });
    expect(await firstValueFrom(store.keys())).toEqual(['USER']);
    expect([...kept.keys()]).toEqual(['other.USER', 'secure_store.USER']);

    // The store is open by now, so this shows that the lock is checked again and not remembered
    // from the first time.
    phone.deviceIsSecure = false;
    expect(await firstValueFrom(store.isSecurityStorage())).toBe(false);
    await expect(firstValueFrom(store.get('USER'))).rejects.toBeInstanceOf(DeviceNotSecureError);
  });

  it.each([
    ['userCancel', FingerprintError.BIOMETRIC_DISMISSED],
    ['systemCancel', FingerprintError.BIOMETRIC_DISMISSED],
    ['biometryNotEnrolled', FingerprintError.BIOMETRIC_NOT_ENROLLED],
    ['biometryNotAvailable', FingerprintError.BIOMETRIC_UNAVAILABLE],
    ['biometryLockout', 'biometryLockout'],
  ])('say %s of the sensor as %s', async (code, expected) => {
    // The code arrives by two ways: `getKind` finds it in the result of the check, and `confirm`
    // catches it from the refused prompt. Both pass it through the same table, where
    // `biometryLockout` has no entry and stays as it is.
    native = { checkBiometry: () => ({ ...sensor, isAvailable: false, code }), internalAuthenticate: refuse(code) };
    const biometric = new BiometricService();
    await expect(biometric.getKind()).rejects.toMatchObject({ code: expected });
    await expect(biometric.confirm('Войдите', 'Отмена')).rejects.toMatchObject({ code: expected });
  });

  it('don’t recognise the user in a plain browser', async () => {
    vi.unstubAllGlobals();
    // The prompt would succeed here, so the refusal can come only from the check of the platform.
    native = { internalAuthenticate: () => undefined };
    await expect(new BiometricService().confirm('Войдите', 'Отмена')).rejects.toMatchObject({
      code: FingerprintError.BIOMETRIC_UNAVAILABLE,
    });
  });
});
