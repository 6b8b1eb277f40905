/*
 * Checks entry with an existing PIN, the choice of a new PIN and the data exchanged while a PIN is
 * registered. The component is created through TestBed with stubbed services, whereas the two
 * models are built directly and driven through their own methods. The stubs and the two event
 * spies are shared by the component's tests: each has a default answer, a test overrides it for
 * one call, and the recorded calls are cleared before every test.
 */
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY, NEVER, of, throwError } from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { AppContainerService } from 'corvane/mobile/app-container.service';
import { FingerprintError } from 'corvane/mobile-native/services/fingerprint-error';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { AvailablePinCodeComponent } from './available-pin-code.component';
import { CreatePinModel } from './create-pin.model';
import { SetPinCodeViewModel } from './set-pin-code.view-model';

// A test below changes authType through AppSettings.setOptions, which affects settings that the
// whole suite shares.
keepOptions(AppSettings.Instance);

describe('AvailablePinCodeComponent', () => {
  // loadBiometric stays pending by default, so the prompt neither succeeds nor fails unless a test
  // replaces the answer.
  const security = {
    checkFingerPrintAvailable: vi.fn(() => of('finger')),
    loadBiometric: vi.fn((): unknown => NEVER),
  };
  // Five sessions of five still count as room, so tests that aren't about sessions start with the
  // log-in available.
  const user = { getSessionsSize: vi.fn((): unknown => of({ maxLimit: '5', size: '5' })) };
  const login = vi.fn();
  const logout = vi.fn();

  // Returns the component after its first change detection. The defaults describe a user with a
  // PIN, three attempts left and biometrics switched on. The providers have to be configured
  // before the first inject, as TestBed refuses changes afterwards.
  function show(touchIdEnabled = true, stored: UserCredentials = { pin: '2580', pinCodeAttempsRemaining: 3 }): AvailablePinCodeComponent {
    TestBed.configureTestingModule({
      providers: [
        provideNoopAnimations(),
        provideTranslateService(),
        { provide: UserCredentialsService, useValue: { get: () => of(stored), clear: () => EMPTY } },
        { provide: SecurityService, useValue: security },
        { provide: UserBaseService, useValue: user },
        { provide: GoBackService, useValue: { goBackEvent: NEVER } },
      ],
    });
    // The service and the input get the same value. Starting from true is what lets the sensor
    // tests notice that a failure turns the stored flag off.
    TestBed.inject(AppContainerService).TouchIdEnabled = touchIdEnabled;
    const fixture = TestBed.createComponent(AvailablePinCodeComponent);
    fixture.componentRef.setInput('touchIdEnabled', touchIdEnabled);
    fixture.componentRef.setInput('isFirstTouch', true);
    // The stubs answer synchronously, so login or logout can already fire during detectChanges. An
    // EventEmitter doesn't replay, and a later subscription would miss the event.
    fixture.componentInstance.login.subscribe(login);
    fixture.componentInstance.logout.subscribe(logout);
    fixture.detectChanges();
    return fixture.componentInstance;
  }

  // Clears the recorded calls but keeps the default answers, so toHaveBeenCalledTimes counts the
  // calls of one test.
  beforeEach(() => vi.clearAllMocks());

  // The limit is inclusive: 5 of 5 passes and 6 of 5 doesn't. An answer without a limit counts as
  // no room, while a failed request leaves the log-in open.
  it.each([
    ['has room', of({ maxLimit: '5', size: '5' }), true],
    ['has no room', of({ maxLimit: '5', size: '6' }), false],
    ['names no limit', of({ size: '1' }), false],
    ['can’t be asked', throwError(() => new ErrorModel()), true],
  ])('when the bank %s, the PIN and biometrics are offered: %s', (_, answer, expected) => {
    user.getSessionsSize.mockReturnValueOnce(answer);
    const entry = show();
    expect(entry.loginAvailable).toBe(expected);
    expect(entry.isRepeatButtonDisable).toBe(!expected);
    expect(security.loadBiometric).toHaveBeenCalledTimes(expected ? 1 : 0);
    // Without room the repeat button starts disabled, and dropping the timer releases it. In the
    // other cases it is enabled already and has to stay so.
    entry.timer.dropTimer();
    expect(entry.isRepeatButtonDisable).toBe(false);
  });

  it('does not read the number of sessions when users sign in through the identity service', () => {
    // Has to precede show, which already triggers the request for the sessions.
    AppSettings.setOptions({ authType: AuthTypes.OAuth });
    show();
    expect(user.getSessionsSize).not.toHaveBeenCalled();
    expect(security.loadBiometric).toHaveBeenCalled();
  });

  // The columns after the answer are the visible button, the flag in the service and the number of
  // login events. Dismissing the prompt is no failure: the button and the flag stay, but nobody is
  // logged in.
  it.each([
    ['recognises the user', of(true), true, true, 1],
    ['was dismissed', throwError(() => ({ code: FingerprintError.BIOMETRIC_DISMISSED })), true, true, 0],
    ['fails', throwError(() => ({ code: FingerprintError.BIOMETRIC_UNAVAILABLE })), false, false, 0],
  ])('keeps the button for biometrics when the sensor %s', (_, answer, visible, enabled, entries) => {
    security.loadBiometric.mockReturnValueOnce(answer);
    expect(show().touchButtonVisible).toBe(visible);
    expect(TestBed.inject(AppContainerService).TouchIdEnabled).toBe(enabled);
    expect(login).toHaveBeenCalledTimes(entries);
  });

  // Zero attempts count like a missing PIN, even though the PIN itself is still stored.
  it.each([
    ['a new password has ended the former entry', {}],
    ['the last attempt is gone', { pin: '2580', pinCodeAttempsRemaining: 0 }],
  ])('asks for the password when %s', (_, stored) => {
    expect(show(true, stored).form).toBeUndefined();
    expect(logout).toHaveBeenCalledOnce();
  });

  it('opens the biometric prompt only if the user has switched it on', () => {
    expect(show(false).touchButtonVisible).toBe(false);
    expect(security.loadBiometric).not.toHaveBeenCalled();
  });
});

describe('SetPinCodeViewModel', () => {
  // 2580 is the first entry, 2581 the first wrong repeat and 2582 the second, which leads back to
  // the first entry with the error still showing. 1357 then clears the error as a new first entry,
  // and its repeat matches. A match doesn't reset the model, so isRepeating stays true at the end.
  it('starts again after two wrong repeats', () => {
    const model = new SetPinCodeViewModel();
    const ready = vi.fn();
    model.ready.subscribe(ready);
    // Each value is a complete entry. The model empties the control without an event, so exactly
    // one state belongs to each PIN.
    const states = ['2580', '2581', '2582', '1357', '1357'].map((pin) => {
      model.input.setValue(pin);
      return [model.isRepeating, model.IsError];
    });
    expect(states).toEqual([
      [true, false],
      [true, true],
      [false, true],
      [true, false],
      [true, false],
    ]);
    expect(ready.mock.calls).toEqual([['1357']]);
  });
});

describe('CreatePinModel', () => {
  const create = () => Object.assign(new CreatePinModel({ deviceId: 'd', deviceName: 'Phone' }), { Pin: '2580' });

  // The last two rows share a hash: leaving out both fields must give the same result as the row
  // before. The first row shows that a salt changes the hash.
  it.each([
    [{ hashAlgorithm: 'md5', salt: 's' }, '1007350cdbd26a0c2a38506fc1cd52a2'],
    [{ hashAlgorithm: 'md5', salt: '' }, '17b3c7061788dbe82de5abe9f6fe22b3'],
    [{}, '17b3c7061788dbe82de5abe9f6fe22b3'],
  ])('hashes the PIN with the salt and the algorithm of %j', (params, hash) => {
    expect(create().fromGetParamsDto(params).getSaltedPin()).toBe(hash);
  });

  it('requests another code for the same document', () => {
    // A length that isn't a number becomes 0, and missing symbols become an empty string. There is
    // no resend before the bank has answered with a document.
    const model = create().fromGetParamsDto({ length: 'abc' });
    expect([model.Length, model.AllowedSymbols, 'resend' in model.toRegisterDto()]).toEqual([0, '', false]);
    // The model keeps the docId of this answer, which turns the next registration request into a
    // resend.
    model.fromRegisterDto({ docId: '7', confirmData: { type: 'OTP_TOKEN', tokens: { id: 't', serial: '1' } } });
    expect(model.toRegisterDto()).toMatchObject({ resend: true, doc_id: '7', type: 'OTP_TOKEN' });

    expect(model.toConfirmDto()).not.toHaveProperty('tokenId');
    const confirmation = model.ConfirmData as OtpSecurityModel;
    // tokenId is sent only after a token has been selected, so it was absent above and appears
    // below.
    confirmation.SelectedToken = confirmation.OtpTokens[0];
    confirmation.Input = '123';
    expect(model.toConfirmDto()).toEqual({ docId: '7', deviceId: 'd', type: 'OTP_TOKEN', result: '123', tokenId: 't' });
    // The answer carries strings: 'false' becomes a boolean and '2' a number. The same
    // confirmation object is updated and its input emptied, ready for another attempt.
    model.fromConfirmDto({ success: 'false', leftAttempts: '2' });
    expect(confirmation).toMatchObject({ Success: false, LeftAttempts: 2, Input: '' });
  });
});
