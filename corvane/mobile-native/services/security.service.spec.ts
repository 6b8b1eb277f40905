/*
 * Tests the PIN, authorization and biometric checks of SecurityService. A real
 * UserCredentialsService works on an in-memory store, while modals, platform, user, biometrics and
 * translation are small fakes. Each test builds its own set through setUp, then changes the store
 * or a mock to bring about the case it needs.
 */
import { EMPTY, firstValueFrom, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DeviceNotSecureError } from 'corvane/core/platform/device-not-secure-error';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { FingerprintError } from './fingerprint-error';
import { SecurityService } from './security.service';

/**
 * Without a user the store starts empty. The defaults describe a phone outside demo mode.
 */
function setUp(user?: UserCredentials, { isMobile = true, isDemo = false } = {}) {
  const store = {
    record: user && { ...user },
    isSecure: true,
    failure: undefined as unknown,
    // A set failure makes only reading fail; isSecurityStorage still answers from isSecure. The
    // record is handed out as a copy, so changing it has no effect until set is called.
    get: () => (store.failure ? throwError(() => store.failure) : of(store.record && { ...store.record })),
    // Replaces the whole record, so fields survive a partial update only if UserCredentialsService
    // passes them along.
    set: (_key: string, value: UserCredentials) => {
      store.record = value;
      return of(undefined);
    },
    remove: () => of((store.record = undefined)),
    isSecurityStorage: () => of(store.isSecure),
  };
  // The warning's answer completes at once without a value, as nobody is there to press a button.
  const modals = { closeAll: vi.fn(() => Promise.resolve()), abovePin: { ask: vi.fn(() => EMPTY) } };
  const biometric = { confirm: vi.fn(() => Promise.resolve()) };
  const service = new SecurityService(
    new UserCredentialsService(store as unknown as ISecurityStorageService),
    modals as never,
    { isMobile: () => isMobile } as never,
    { IsDemoMode: isDemo } as never,
    biometric as never,
    { instant: (text: string) => text } as never,
  );
  // The subject doesn't replay, so the listener must be attached before the first check.
  const notices = vi.fn();
  service.SecureErrorSubject.subscribe(notices);
  return { biometric, modals, notices, service, store };
}

describe('SecurityService', () => {
  const pin = '2580';

  // A PIN is required only on a phone outside demo mode. A browser needs just a stored user.
  it.each([
    ['a phone with a PIN', { login: 'a', pin }, {}, true],
    ['a phone without a PIN', { login: 'a' }, {}, false],
    ['the demo account', { login: 'a' }, { isDemo: true }, true],
    ['a browser that knows its user', { login: 'a' }, { isMobile: false }, true],
    ['a browser without a user', undefined, { isMobile: false }, false],
  ])('lets in %s', async (_, user, place, expected) => {
    const { service } = setUp(user, place);
    expect(await firstValueFrom(service.checkAuthorized())).toBe(expected);
  });

  // The first check raises the flag and sends a notice, and the second finds the flag set and
  // stays silent. A secure answer clears it, so the later DeviceNotSecureError brings the count of
  // notices to 2.
  it('reports an insecure phone once, and again only after it was secure', async () => {
    const { modals, notices, service, store } = setUp({ login: 'a', pin });
    store.isSecure = false;
    for (const _ of [1, 2]) expect(await firstValueFrom(service.checkAuthorized())).toBe(false);
    expect([service.SecureError, notices.mock.calls.length, modals.closeAll.mock.calls.length]).toEqual([true, 1, 1]);

    store.isSecure = true;
    expect(await firstValueFrom(service.checkAuthorized())).toBe(true);
    store.failure = new DeviceNotSecureError();
    // The error still reaches the caller after the notice has been sent.
    await expect(firstValueFrom(service.checkAuthorized())).rejects.toBe(store.failure);
    expect([service.SecureError, notices.mock.calls.length]).toEqual([true, 2]);
  });

  it('fails without a notice when the record can not be read for another reason', async () => {
    const { notices, service, store } = setUp({ login: 'a', pin });
    store.failure = new ErrorModel();
    await expect(firstValueFrom(service.checkAuthorized())).rejects.toBe(store.failure);
    expect(notices).not.toHaveBeenCalled();
  });

  // After the title come the entered PIN, the attempts left before, the result, the attempts
  // stored after and the number of warnings. With 2 left, a wrong PIN stores 1 and warns; with 1
  // left it stores 0 without a warning.
  it.each([
    ['a wrong PIN costs an attempt', '1111', 3, { Success: false, AttemptsLeft: 2 }, 2, 0],
    ['the last attempt is announced', '1111', 2, { Success: false, AttemptsLeft: 1 }, 1, 1],
    ['the last wrong PIN is remembered', '1111', 1, { Success: false, AttemptsLeft: 0 }, 0, 0],
    ['a right PIN gives all attempts back', pin, 1, { Success: true }, 3, 0],
    ['no PIN is right once the attempts are used up', pin, 0, { Success: false, AttemptsLeft: 0 }, 0, 0],
  ])('%s', async (_, entered, left, result, stored, warnings) => {
    const { modals, service, store } = setUp({ login: 'a', pin, pinCodeAttempsRemaining: left });
    expect(await firstValueFrom(service.checkPinCode(entered))).toMatchObject(result);
    // The login and PIN must still be there, although the service passes on only the new number of
    // attempts.
    expect(store.record).toEqual({ login: 'a', pin, pinCodeAttempsRemaining: stored });
    expect(modals.abovePin.ask).toHaveBeenCalledTimes(warnings);
  });

  // The three wrong PINs take the count from 3 to 2, 1 and 0, so the right one, coming fourth, is
  // refused with 0. Without the queue several checks could read 3 and each report 2.
  it('counts PINs that are tried at the same time one by one', async () => {
    const { service } = setUp({ login: 'a', pin, pinCodeAttempsRemaining: 3 });
    const results = await Promise.all(['1111', '2222', '3333', pin].map((entered) => firstValueFrom(service.checkPinCode(entered))));
    expect(results.map(({ AttemptsLeft }) => AttemptsLeft)).toEqual([2, 1, 0, 0]);
  });

  // Even the right PIN fails here, because the attempts are written before a result is returned.
  it('gives no result when the remaining attempts can’t be stored, or without a user', async () => {
    const { service, store } = setUp({ login: 'a', pin });
    store.set = () => throwError(() => new Error('full')) as never;
    for (const entered of [pin, '1111']) await expect(firstValueFrom(service.checkPinCode(entered))).rejects.toThrow('full');
    const stranger = setUp();
    await expect(firstValueFrom(stranger.service.checkPinCode(''))).rejects.toBeDefined();
    // The check without a user ends before anything is written, so no record with only an attempt
    // count appears.
    expect(stranger.store.record).toBeUndefined();
  });

  it('ends a waiting biometric question when another check begins', async () => {
    const { biometric, service } = setUp({ login: 'a', pin });
    // This promise never settles, so only the cancellation by checkAuthorized can end the wait,
    // with false.
    biometric.confirm.mockReturnValueOnce(new Promise(() => {}));
    const waiting = firstValueFrom(service.loadBiometric());
    await firstValueFrom(service.checkAuthorized());
    expect(await waiting).toBe(false);

    // The unsettled answer was for one call only, so this question gets the default confirmation.
    expect(await firstValueFrom(service.loadBiometric())).toBe(true);
    const failure = { code: FingerprintError.BIOMETRIC_NOT_ENROLLED };
    biometric.confirm.mockRejectedValueOnce(failure);
    // The plugin's error comes through as the same object, so a caller can read its code.
    await expect(firstValueFrom(service.registerBiometric())).rejects.toBe(failure);
  });
});
