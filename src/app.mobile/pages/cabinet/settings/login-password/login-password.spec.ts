/*
 * Drives the real security settings page through its DOM, with the services behind it replaced by
 * stubs. Two variables steer these stubs: `stored` is the record kept on the device and `refusal`
 * is the answer to the next change. The stubs look at both when they are called, so a test can
 * alter `refusal` between two presses of the same button. Each test gets a new page and starts
 * from the same record.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Observable, of, Subject, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { ChangePasswordFormViewModel } from 'corvane/security/password/change-password-form.view-model';
import { ChangePasswordManagerService } from 'corvane/security/password/change-password-manager.service';
import { ChangePasswordSettingsModel } from 'corvane/security/password/change-password-settings.model';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { SettingSecurityMobileComponent } from '../setting-security-mobile.component';

describe('the settings of login and password', () => {
  let stored: UserCredentials | undefined;
  let refusal: ErrorModel | undefined;
  let page: ComponentFixture<SettingSecurityMobileComponent>;
  const modals = { showSuccess: vi.fn(), showError: vi.fn() };
  // The condition is evaluated at each call, so setting `refusal` after the page is created still
  // takes effect. Here a refusal is an error of the observable.
  const changePassword = vi.fn((): Observable<unknown> => (refusal ? throwError(() => refusal) : of({})));

  const host = () => page.nativeElement as HTMLElement;
  const press = (selector: string) => {
    // A selector that matches nothing throws here, so a missing button fails the test at once.
    host().querySelector<HTMLElement>(selector)!.click();
    page.detectChanges();
  };
  const type = (name: string, value: string) => {
    const field = host().querySelector<HTMLInputElement>(`input[name="${name}"]`)!;
    field.value = value;
    // Assigning `value` from code fires no event, so the form learns of the text only through this
    // one.
    field.dispatchEvent(new Event('input'));
    page.detectChanges();
  };
  // The container is found by the form component inside it, which therefore has to be in the DOM
  // even while its form is closed.
  const openForm = (form: string) => press(`app-container-with-shadow:has(${form}) header button`);

  beforeEach(() => {
    // Forgets the calls of the previous test but leaves the implementation of `changePassword` in
    // place.
    vi.clearAllMocks();
    stored = { login: 'demo', password: 'demo', pin: '2580' };
    refusal = undefined;
    const user = {
      EventUpdateUserSetting: new Subject<void>(),
      // Unlike the password stub, this one delivers a refusal as an ordinary value, an
      // unsuccessful result, and not as an error.
      changeLoginWithoutConfirm: () =>
        of(refusal ? new OperationActionResultModel().error(refusal) : new OperationActionResultModel().success()),
      // The assignment is also the emitted value: the record is dropped and `undefined` is passed
      // on.
      forgetPassword: () => of((stored = undefined)),
    };
    const credentials = { get: () => of(stored), update: (record: UserCredentials) => of(void (stored = record)) };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        provideTranslateService(),
        { provide: IModalService, useValue: modals },
        { provide: UserBaseService, useValue: user },
        { provide: UserCredentialsService, useValue: credentials },
        {
          provide: ChangePasswordManagerService,
          useValue: {
            initilaize: () =>
              of(new ChangePasswordFormViewModel(new ChangePasswordSettingsModel({ passwordHashAlg: HashAlgTypes.sha256 }))),
            changePasswordWithoutConfirm: changePassword,
          },
        },
      ],
    });
    page = TestBed.createComponent(SettingSecurityMobileComponent);
    page.detectChanges();
  });

  it('changes the login, also in what the device keeps', () => {
    expect(host().querySelector('form')).toBeNull();
    openForm('change-login-custom-mobile');
    type('NewLogin', 'abc');
    // The stub would accept this login, as `refusal` is undefined, so the unchanged record shows
    // that 'abc' never got as far as the update.
    press('form app-custom-button');
    expect(stored?.login).toBe('demo');

    refusal = ErrorModel.create('Этот логин уже занят');
    type('NewLogin', 'anna.k');
    press('form app-custom-button');
    expect(host().querySelector('.error')?.textContent).toBe('Этот логин уже занят');
    // Typing alone must remove the refusal, as it was about the previous login.
    type('NewLogin', 'anna.kr');
    expect(host().querySelector('.error')).toBeNull();

    // An error without a message doesn't tell whether the change was made, so the page has to say
    // that the login may have changed.
    refusal = new ErrorModel();
    press('form app-custom-button');
    expect(host().querySelector('.error')?.textContent).toContain('логин мог измениться');

    refusal = undefined;
    press('form app-custom-button');
    expect(modals.showSuccess).toHaveBeenCalledWith('Логин успешно изменен');
    // The whole record is compared, because the update must replace the login and keep the
    // password and the PIN.
    expect(stored).toEqual({ login: 'anna.kr', password: 'demo', pin: '2580' });
  });

  it('changes the password and makes the device forget the old one', () => {
    openForm('change-password-mobile');
    type('OldPassword', 'demo');
    type('NewPassword', 'Vihr-7-Sosna');
    // The repeated password differs from the new one, so the form must stop before any request.
    type('RepeatNewPassword', 'Vihr-7');
    press('form app-custom-button');
    expect(host().textContent).toContain('Пароли не совпадают');
    expect(changePassword).not.toHaveBeenCalled();

    refusal = ErrorModel.create('Текущий пароль указан неверно');
    type('RepeatNewPassword', 'Vihr-7-Sosna');
    press('form app-custom-button');
    expect(modals.showError).toHaveBeenCalledWith(refusal);
    // A refused change must leave the old password on the device, as it is still the valid one.
    expect(stored?.password).toBe('demo');

    refusal = undefined;
    press('form app-custom-button');
    expect(modals.showSuccess).toHaveBeenCalledWith('Пароль изменен');
    // After success the record is gone as a whole, login and PIN included, and the form is closed.
    expect([stored, host().querySelector('form')]).toEqual([undefined, null]);
  });
});
