/*
 * Tests the secure stores and the user's record on top of them, with the phone's store and the
 * browser's database replaced by maps in memory. The first group runs the same steps against both
 * stores, the second checks what is special to each and how one of them is chosen. The last group
 * drives UserCredentialsService through the phone's store. Many calls are deliberately neither
 * subscribed to nor awaited, so a later read passes only if they start by themselves and keep
 * their order.
 */
import { firstValueFrom } from 'rxjs';

import { SecurityStorageDynamicService } from 'corvane/mobile-native/services/security-storage-dynamic.service';
import { SecurityStorageMobileNativeService } from 'corvane/mobile-native/services/security-storage-mobile-native.service';
import { BrowserDatabase } from './browser-database';
import { BrowserSecureStorageService } from './browser-secure-storage.service';
import { DeviceNotSecureError } from './device-not-secure-error';
import { IPlatformMobileService } from './platform-mobile.service';
import { SecureStorageMockObject } from './secure-storage-mock-object';
import { ISecurityStorageService } from './security-storage.service';
import { UserCredentials, UserCredentialsService } from './user-credentials.service';

/** Replaces the browser's database, in memory. */
class MemoryDatabase extends BrowserDatabase {
  readonly tables = { keys: new Map<string, unknown>(), values: new Map<string, unknown>() };

  /**
   * These fields hide the methods of the base class on each instance, so the tests never open a
   * real IndexedDB.
   */
  override get = async <T>(table: 'keys' | 'values', key: string) => this.tables[table].get(key) as T | undefined;
  override put = async (table: 'keys' | 'values', key: string, value: unknown) => this.tables[table].set(key, value);
  override add = async (table: 'keys' | 'values', key: string, value: unknown) => {
    // Fails on a duplicate as IndexedDB does. The browser's store relies on this to notice a key
    // that another tab has added first.
    if (this.tables[table].has(key)) throw new Error('There is one');
    return this.tables[table].set(key, value);
  };
  override delete = async (table: 'keys' | 'values', key: string) => this.tables[table].delete(key);
  override clear = async (table: 'keys' | 'values') => this.tables[table].clear();
  override keys = async (table: 'keys' | 'values') => [...this.tables[table].keys()];
}

/**
 * The phone's store service over a store object in memory. `isLocked` means that the phone has a
 * screen lock; without one `open` yields no store.
 */
class Phone extends SecurityStorageMobileNativeService {
  isLocked = true;
  readonly store = new SecureStorageMockObject();

  protected override async open() {
    return this.isLocked ? this.store : undefined;
  }
}

const user: UserCredentials = { login: 'ivan', pin: '1234', pinCodeAttempsRemaining: 3, accessToken: 'secret token' };

describe.each<[string, () => ISecurityStorageService]>([
  ['the phone', () => new Phone('secure_store')],
  ['the browser', () => new BrowserSecureStorageService(new MemoryDatabase())],
])('the secure store of %s', (_, create) => {
  it('begins its work when it is called and gives back what it got', async () => {
    const store = create();
    // The results of both writes are ignored, so the reads below also prove that a call needs no
    // subscriber.
    store.set('USER', user);
    store.set('list', [1, 2]);
    expect(await firstValueFrom(store.get('USER'))).toEqual(user);
    expect(await firstValueFrom(store.keys())).toEqual(['USER', 'list']);
    expect(await firstValueFrom(store.isSecurityStorage())).toBe(true);

    store.remove('USER');
    expect(await firstValueFrom(store.get('USER'))).toBeUndefined();
    expect(await firstValueFrom(store.has('list'))).toBe(true);
    store.clear();
    expect(await firstValueFrom(store.has('list'))).toBe(false);
  });
});

describe('the secure store', () => {
  it('says that a phone without a screen lock is not secure, and works once there is one', async () => {
    const phone = new Phone('secure_store');
    phone.isLocked = false;
    phone.set('USER', user);
    expect(await firstValueFrom(phone.isSecurityStorage())).toBe(false);
    await expect(firstValueFrom(phone.get('USER'))).rejects.toBeInstanceOf(DeviceNotSecureError);

    phone.isLocked = true;
    // The write made without a screen lock isn't repeated, so nothing is found. That the read
    // succeeds shows that the service doesn't hold on to its first refusal.
    expect(await firstValueFrom(phone.get('USER'))).toBeUndefined();
  });

  it('encrypts the values in the browser, with a key that can’t be exported', async () => {
    const database = new MemoryDatabase();
    const [tab, otherTab] = [new BrowserSecureStorageService(database), new BrowserSecureStorageService(database)];
    // Both services start without a key and may each generate one. The one that adds its key
    // second has to use the stored one, or the reads across the tabs below would fail.
    await Promise.all([firstValueFrom(tab.set('USER', user)), firstValueFrom(otherTab.set('other', 1))]);

    const [key] = database.tables.keys.values() as Iterable<CryptoKey>;
    expect(key.extractable).toBe(false);
    const { data } = database.tables.values.get('USER') as { data: ArrayBuffer };
    // The decoder replaces invalid bytes instead of throwing, so encrypted data can be searched
    // for plain text.
    expect(new TextDecoder().decode(data)).not.toMatch(/ivan|1234|secret/);
    expect(await firstValueFrom(tab.get('other'))).toBe(1);
    expect(await firstValueFrom(otherTab.get('USER'))).toEqual(user);

    // The record is intact but lies under another name. Decryption now passes "other" as
    // additional data where "USER" was used to encrypt, so it has to fail.
    database.tables.values.set('other', database.tables.values.get('USER'));
    await expect(firstValueFrom(tab.get('other'))).rejects.toThrow();
  });

  it.each([true, false])('is chosen once (on a phone: %s)', async (isPhone) => {
    let isMobile = isPhone;
    const [phone, browser] = [new Phone(''), new BrowserSecureStorageService(new MemoryDatabase())];
    const store = new SecurityStorageDynamicService({ isMobile: () => isMobile } as IPlatformMobileService, phone, browser);
    // The answer changes after the constructor has run. The record must still go to the store that
    // the first answer selected.
    isMobile = !isPhone;
    store.set('USER', user);

    expect(await firstValueFrom((isPhone ? phone : browser).has('USER'))).toBe(true);
    expect(await firstValueFrom((isPhone ? browser : phone).has('USER'))).toBe(false);
  });
});

describe('UserCredentialsService', () => {
  let phone: Phone;
  let credentials: UserCredentialsService;
  // A function, as `credentials` is a new object in each test.
  const read = () => firstValueFrom(credentials.get());

  beforeEach(() => {
    phone = new Phone('secure_store');
    credentials = new UserCredentialsService(phone);
  });

  // Each row holds a title, the arguments of the second `set` and the record expected when `user`
  // was stored before.
  it.each<[string, [UserCredentials, boolean?], UserCredentials]>([
    ['more of the same user', [{ login: 'ivan', password: 'p' }], { ...user, password: 'p' }],
    ['fields without a login', [{ pinCodeAttempsRemaining: 1 }], { ...user, pinCodeAttempsRemaining: 1 }],
    ['a new session', [{ login: 'ivan', demo: false }, true], { login: 'ivan', pin: '1234', pinCodeAttempsRemaining: 3, demo: false }],
    ["another user, who doesn't inherit the PIN", [{ login: 'anna' }], { login: 'anna' }],
  ])('writes %s', async (_, [fields, isNewSession], expected) => {
    credentials.set(user);
    // This call merges into what it reads, so it must wait for the write above. For the row with
    // one attempt left, 3 becomes 1 and the other fields of `user` stay.
    credentials.set(fields, isNewSession);

    // `toEqual` treats an undefined field as missing, so tokens deleted by a new session may be
    // either.
    expect(await read()).toEqual(expected);
    expect(credentials.token$.value.accessToken).toBe(expected.accessToken);
  });

  it('takes its calls in their order: no late write brings a user back', async () => {
    credentials.set(user);
    // `update` writes the whole record without reading the stored one, so only the order of the
    // calls decides that 2 attempts remain and not 3.
    credentials.update({ ...user, pinCodeAttempsRemaining: 2 });
    expect(await read()).toEqual({ ...user, pinCodeAttempsRemaining: 2 });

    credentials.update(user);
    // If the removal overtook the update above, the record would be written again after the user
    // was cleared.
    credentials.clear();
    expect(await read()).toBeUndefined();
    expect(credentials.token$.value.accessToken).toBeUndefined();
  });

  it('reports a broken store, which a new log-in mends, but not a phone without a screen lock', async () => {
    const failed = vi.fn();
    credentials.errorEvent.subscribe(failed);
    phone.isLocked = false;
    await expect(read()).rejects.toBeInstanceOf(DeviceNotSecureError);
    // The caller still gets this error; only the common error event leaves it out.
    expect(failed).not.toHaveBeenCalled();

    phone.isLocked = true;
    // Goes past the service straight into the store object, with a text that isn't JSON, so the
    // next read fails.
    await phone.store.set('USER', 'broken');
    await expect(read()).rejects.toThrow();
    expect(failed).toHaveBeenCalledOnce();

    // With a login, `set` ignores that the old record can't be read and starts from an empty one.
    // Fields without a login would fail here, as they need the stored record.
    credentials.set({ login: 'ivan' }, true);
    expect(await read()).toEqual({ login: 'ivan' });
  });
});
