/*
 * Checks the biometric switch of the profile and the list of registered devices. Both groups share
 * a stub of the phone that gives its own device id as 'this'. The first runs the switch through
 * several outcomes of the registration; the second deletes from a list kept in the test, so that
 * the page's next reading shows what is left.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { defer, of, throwError } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { AppContainerService } from 'corvane/mobile/app-container.service';
import { FingerprintError } from 'corvane/mobile-native/services/fingerprint-error';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import { UserCreatePinService } from 'corvane/security/pin/user-create-pin.service';
import { RegisteredDevice } from 'corvane/user/models/registered-device';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { UserDevicesComponent } from './user-devices.component';
import { UserProfileMobileComponent } from './user-profile-mobile.component';

/**
 * The id 'this' is also in the device list below, where it marks the entry that the page has to
 * leave out.
 */
const phone = { isMobile: () => true, getDeviceInfo: () => of({ deviceId: 'this', deviceName: 'Pixel' }) };

describe('the biometric switch', () => {
  // Each row holds a title, the error code, the expected state of the switch and the expected
  // message. No code means that the registration succeeds, and no message means that the user is
  // told nothing.
  it.each([
    ['stays on when the phone knows its user', undefined, true, undefined],
    ['goes back without biometrics', FingerprintError.BIOMETRIC_NOT_ENROLLED, false, 'У Вас отсутствует биометрия на устройстве.'],
    [
      'goes back without permission',
      FingerprintError.BIOMETRIC_UNAVAILABLE,
      false,
      'У Вас отсутствует разрешение на использование биометрии на устройстве.',
    ],
    ['goes back in silence otherwise', FingerprintError.BIOMETRIC_DISMISSED, false, undefined],
  ])('%s', (_, code, expected, message) => {
    const showInfo = vi.fn();
    // The error carries nothing but its code. A new failing row needs a truthy code, or the
    // registration would count as successful.
    const registerBiometric = () => (code ? throwError(() => ({ code })) : of(true));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: IModalService, useValue: { showInfo } },
        { provide: IPlatformMobileService, useValue: phone },
        { provide: SecurityService, useValue: { registerBiometric } },
        { provide: UserCorporateService, useValue: {} },
      ],
    });
    const profile = TestBed.createComponent(UserProfileMobileComponent);
    profile.detectChanges();
    const toggle = profile.nativeElement.querySelector('[role=switch]') as HTMLInputElement;
    toggle.click();

    // The switch on the page and the setting in the container must agree, also after a failure has
    // turned the switch back.
    expect([toggle.checked, TestBed.inject(AppContainerService).TouchIdEnabled]).toEqual([expected, expected]);
    // Compares all calls at once: exactly one with this text, or none.
    expect(showInfo.mock.calls).toEqual(message ? [[message]] : []);
    // Only the successful row leaves the switch on, and here it is turned off again; in the other
    // rows the setting is false already.
    if (toggle.checked) toggle.click();
    expect(TestBed.inject(AppContainerService).TouchIdEnabled).toBe(false);
  });
});

describe('the registered devices', () => {
  // One id serves as both id and deviceId. The tags in the name show whether the page treats it as
  // plain text.
  const device = (id: string, lastLoginTime: string): RegisteredDevice => ({ id, deviceId: id, name: `<b>${id}</b>`, lastLoginTime });

  it('are listed without the current one, newest first, and removed only after a confirmation', () => {
    // Deliberately out of order. By date 'this' would come first, but it is the current device;
    // 'new' of 3 February then precedes 'old' of 1 February, and 'lost' without a time comes last.
    let deviceList = [
      device('old', '2024-02-01T10:00:00'),
      device('lost', ''),
      device('this', '2024-02-09T10:00:00'),
      device('new', '2024-02-03T15:05:09'),
    ];
    const pins = {
      // Deferred, so that a reading after a deletion gets the shortened list.
      getDeviceList: () => defer(() => of({ deviceList })),
      // Keeps the devices whose id differs from every deleted one. The assignment happens on
      // subscription, so a call that nobody subscribes to removes nothing.
      deleteUserDevices: (gone: { id: string }[]) =>
        defer(() => of((deviceList = deviceList.filter(({ id }) => gone.every((one) => one.id !== id))))),
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: IModalService, useValue: {} },
        { provide: IPlatformMobileService, useValue: phone },
        { provide: UserCreatePinService, useValue: pins },
      ],
    });
    const page = TestBed.createComponent(UserDevicesComponent);
    // Called by hand, since this Ionic hook isn't one of Angular's own.
    page.componentInstance.ionViewWillEnter();
    const press = (element?: HTMLElement | null) => {
      element?.click();
      page.detectChanges();
    };
    // Looks for the tags in the text of the row. If the page rendered them as markup, they would
    // be missing there and the name would come out undefined.
    const names = () =>
      [...page.nativeElement.querySelectorAll('li')].map((row: HTMLElement) => /<b>(.*)<\/b>/.exec(row.textContent ?? '')?.[1]);
    // Presses the button of the first row, which is 'new' as long as that device is listed.
    const choose = () => press(page.nativeElement.querySelector('li button'));
    // The first answer confirms and the second declines.
    const answers = () => document.querySelectorAll<HTMLElement>('app-custom-alert app-custom-button');
    page.detectChanges();
    expect(names()).toEqual(['new', 'old', 'lost']);
    expect(page.nativeElement.textContent).toContain('03.02.2024 3:05:09');

    choose();
    // The question has to show the name as text too, so no b element may appear in it.
    expect(document.querySelector('.alert__text b')).toBeNull();
    press(answers()[1]);
    // Declining leaves all three devices in the list.
    expect(names()).toHaveLength(3);
    choose();
    press(answers()[0]);
    expect(names()).toEqual(['old', 'lost']);
  });
});
