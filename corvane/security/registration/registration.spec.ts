/*
 * Checks the registration form and the two mobile steps built on it through their public
 * behaviour: whether the form is valid, and which DTO its model yields. The first four tests drive
 * a RegisterFormViewModel directly, setting controls by name. The last one renders both step
 * components in a single injector and shows that a card entered in the first step reaches the
 * result of the second.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { RegisterModel } from 'corvane/security/login/register.model';
import { AccountRegisterService } from './account-register.service';
import { CaptchaModel } from './captcha.model';
import { KwAccountRegisterFirstStepPersonalMobileComponent } from './kw-account-register-first-step-personal-mobile.component';
import { KwAccountRegisterSecondStepPersonalMobileComponent } from './kw-account-register-second-step-personal-mobile.component';
import { RegisterFormViewModel } from './register-form.view-model';

const card = '2200123412341234';
const account = '40817810000000000001';

describe('registration', () => {
  const fill = (form: RegisterFormViewModel, values: object) =>
    Object.entries(values).forEach(([name, value]) => form.setFormValue(name, value));
  const client = { UserName: 'petrov', PassportSeries: '4510', PassportNumber: '123456', PhoneNumber: '79161234567', IsAgree: true };
  const captcha = (encodedCaptcha: string) => {
    const model = new CaptchaModel();
    model.fromDto({ encodedCaptcha });
    return model;
  };

  it('identifies the client either by a card or by an account', () => {
    const form = new RegisterFormViewModel();
    // This set is complete for the card mode; the following steps each change one thing, so a
    // change of validity can be traced to it.
    fill(form, { ...client, CardNumber: card, CaptchaAnswer: 'K7' });
    expect(form.Form.valid).toBe(true);

    // Mode 1 makes the account the required identifier, so the card entered above no longer
    // satisfies the form.
    form.SetRegisterMode(1);
    expect(form.Form.valid).toBe(false);
    fill(form, { AccNumber: account });
    expect(form.Form.valid).toBe(true);
    expect(form.toModel().toDto()).toMatchObject({ accNumber: account, mode: 1 });
    expect(form.toModel().toDto()).not.toHaveProperty('cardNumber');

    // After mode 7 the card is the active identifier again, and the account typed under mode 1
    // must be gone, not kept in an inactive control.
    form.SetRegisterMode(7);
    expect(form.ActiveRegisterModeControl.Name).toBe('CardNumber');
    expect(form.getFormValue('AccNumber')).toBeNull();
    form.setFormValue('CardNumber', card);
    expect(form.Form.valid).toBe(true);
    form.setFormValue('IsAgree', false);
    expect(form.Form.valid).toBe(false);
  });

  it('needs a new answer for a new captcha, and sends it with the encoded solution', () => {
    const form = new RegisterFormViewModel();
    form.setCaptchaModel(captcha('first'));
    form.setFormValue('CaptchaAnswer', 'K7');
    // Without a new captcha the typed answer is dropped, but the encoded solution of "first"
    // stays.
    form.refreshCaptcha(null);
    expect(form.toModel()).toMatchObject({ CaptchaAnswer: undefined, CaptchaEncodedAnswer: 'first' });

    form.setFormValue('CaptchaAnswer', 'M9');
    form.refreshCaptcha(captcha('second'));
    // An answer belongs to a picture, not to a client: neither "M9", typed for the old captcha,
    // nor the model's "K7" may come back, while the mode and the account are taken over.
    form.fromModel(Object.assign(new RegisterModel(), { CaptchaAnswer: 'K7', RegisterMode: 1, AccNumber: account }));
    expect(form.toModel()).toMatchObject({ CaptchaAnswer: undefined, CaptchaEncodedAnswer: 'second', RegisterMode: 1, AccNumber: account });
  });

  it('keeps nothing of a former client when it is filled from a model', () => {
    const form = new RegisterFormViewModel();
    fill(form, { ...client, CardNumber: card, CaptchaAnswer: 'K7' });
    form.fromModel(Object.assign(new RegisterModel(), { UserName: 'sidorov' }));
    // Passport, phone and card are gone and the consent is back to false. "K7" stays, as it was
    // typed into this form and the captcha has not changed.
    expect(form.toModel().toDto()).toEqual({ agreeRules: false, username: 'sidorov', captchaAnswer: 'K7' });
  });

  it('replaces the default configuration completely', () => {
    const form = new RegisterFormViewModel({ AccNumberRequired: true });
    fill(form, { AccNumber: account, IsAgree: true });
    // Valid without a name, passport, phone or captcha answer, so settings absent from the given
    // object are not filled in from the defaults.
    expect(form.Form.valid).toBe(true);
  });

  it('has two steps, from the card to the login', () => {
    TestBed.configureTestingModule({ providers: [AccountRegisterService, provideTranslateService()] });
    const tap = (element: HTMLElement) => element.querySelector<HTMLElement>('app-custom-button')!.click();
    const first = TestBed.createComponent(KwAccountRegisterFirstStepPersonalMobileComponent);
    const next = vi.fn();
    first.componentInstance.next.subscribe(next);
    first.detectChanges();
    tap(first.nativeElement);
    expect(next).not.toHaveBeenCalled();
    first.componentInstance.model.setFormValue('CardNumber', card);
    first.detectChanges();
    tap(first.nativeElement);
    expect(next).toHaveBeenCalledTimes(1);

    const second = TestBed.createComponent(KwAccountRegisterSecondStepPersonalMobileComponent);
    const ready = vi.fn();
    second.componentInstance.ready.subscribe(ready);
    fill(second.componentInstance.model, { UserName: 'petrov', Password: 'Vihr-7-Sosna', IsAgree: true });
    second.detectChanges();
    tap(second.nativeElement);
    // The second step was given no card, so the number must have come from the first one.
    expect(ready.mock.calls[0][0].toDto()).toEqual({ agreeRules: true, cardNumber: card, username: 'petrov', passwd: 'Vihr-7-Sosna' });
  });
});
