/*
 * Runs the phone's code form with its real template and presses its buttons as a user would.
 * `open` creates the component for a platform, with a `Subject` in place of the SMS reader, and
 * counts what a parent would hear. Time is faked, so a code can expire without waiting. The tests
 * compare the counters with what was pressed, which also shows when an event arrives twice.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NoopAnimationsModule } from '@angular/platform-browser/animations';
import { provideTranslateService } from '@ngx-translate/core';
import { of, Subject } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { browserPushEvent } from 'corvane/mobile-native/push/push-messages';
import { SmsCodeReaderService } from 'corvane/mobile-native/sms/sms-code-reader.service';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { SmsFormMobileComponent } from './sms-form-mobile.component';
import { SMSSecurityFormViewModel } from './sms-security-form.view-model';

describe('the code form', () => {
  let fixture: ComponentFixture<SmsFormMobileComponent>;
  let form: SMSSecurityFormViewModel;
  let sms: Subject<string>;
  let closing: Subject<void>;
  // The counters are shared by the tests, so `open` sets them back to 0.
  const heard = { submit: 0, cancel: 0, refresh: 0 };

  const open = (platform = 'web') => {
    TestBed.configureTestingModule({
      imports: [NoopAnimationsModule],
      providers: [
        provideTranslateService(),
        { provide: IPlatformMobileService, useValue: { getDeviceInfo: () => of({ platform }), isMobile: () => false } },
        { provide: AuthorizedRequestService, useValue: {} },
        { provide: UserCorporateBaseService, useValue: {} },
        { provide: SmsCodeReaderService, useValue: { watch: () => sms } },
      ],
    });
    fixture = TestBed.createComponent(SmsFormMobileComponent);
    const { instance } = fixture.componentRef;
    // The 60 seconds become the running time of the timer, and the expiry test moves the clock by
    // the same amount.
    form = new SMSSecurityFormViewModel(Object.assign(new SecurityModel(SecurityTypes.INPUT_CODE), { Timeout: 60 }));
    instance.Model = form;
    // Inputs are set by hand, so this must happen before the first `detectChanges`, which runs
    // `ngOnInit`.
    instance.cancelModal = closing;
    // A parent listens on the element, where the browser's own event of the same name would arrive, too.
    for (const name of ['submit', 'cancel', 'refresh'] as const) {
      heard[name] = 0;
      instance[name].subscribe(() => heard[name]++);
      // If the browser's `submit` event bubbled up to the element, one press would count as 2.
      fixture.nativeElement.addEventListener(name, () => heard[name]++);
    }
    fixture.detectChanges();
  };
  const button = (caption: string) =>
    [...fixture.nativeElement.querySelectorAll('button')].find(({ textContent }) => textContent.includes(caption)) as HTMLButtonElement;
  const press = (caption: string) => {
    // The button has to reflect the latest state of the form before it is clicked.
    fixture.detectChanges();
    button(caption).click();
  };

  beforeEach(() => {
    // The fake clock must be in place before `open` creates the component and its timer.
    vi.useFakeTimers();
    sms = new Subject();
    closing = new Subject();
  });
  afterEach(() => vi.useRealTimers());

  it('sends a code once, by the button or by Enter', () => {
    open();
    press('Подтвердить');
    // The code is required and still empty, so the press sends nothing.
    expect(heard.submit).toBe(0);
    form.setFormValue('Code', '123456');
    press('Подтвердить');
    expect(heard.submit).toBe(1);
    // Stands for the Enter key. The counter goes from 1 to 2, so this way sends the code once as
    // well.
    fixture.nativeElement.querySelector('form').dispatchEvent(new Event('submit', { bubbles: true, cancelable: true }));
    expect(heard.submit).toBe(2);
  });

  it('accepts no expired code, only the request for a new one', () => {
    open();
    form.setFormValue('Code', '123456');
    // The code in the field is still valid, but `canSubmit` also needs a running timer.
    vi.advanceTimersByTime(60_000);
    press('Подтвердить');
    expect([heard.submit, fixture.nativeElement.textContent.includes('Код больше не действует')]).toEqual([0, true]);

    press('Выслать пароль повторно');
    press('Подтвердить');
    // The request restarts the timer, so the code left in the field can be sent again.
    expect(heard).toEqual({ submit: 1, cancel: 0, refresh: 1 });

    // The failed request drops the timer. Sending is blocked again, so `submit` stays at 1, while
    // a new request is possible at once and raises `refresh` to 2.
    form.OnRefreshFailed.next();
    press('Подтвердить');
    press('Выслать пароль повторно');
    expect(heard).toEqual({ submit: 1, cancel: 0, refresh: 2 });
  });

  it('removes code that could run from the bank’s text', () => {
    open();
    form.fromModel(Object.assign(new SecurityModel(), { ErrorText: '<b>Неверный</b> код<img src="x" onerror="alert(1)">' }));
    fixture.detectChanges();
    const alert = fixture.nativeElement.querySelector('kw-alert') as HTMLElement;
    // Simple formatting survives, but the event handler of the image doesn't.
    expect([alert.querySelector('b')?.textContent, alert.innerHTML.includes('onerror')]).toEqual(['Неверный', false]);
  });

  it('fills in the code of a push, and ignores pushes without one', () => {
    open('ios');
    const push = (body: string) => window.dispatchEvent(new CustomEvent(browserPushEvent, { detail: { body } }));
    push('Никому не сообщайте код 0417');
    // This message contains a number, 500, but no code, so "0417" must stay in the field.
    push('Зачислено 500 рублей');
    // On iOS nobody subscribes to the SMS reader, so this value is lost.
    sms.next('9999');
    expect(form.toModel().Input).toBe('0417');
  });

  it('waits for the SMS on Android until the user sends the code or cancels', () => {
    open('android');
    sms.next('5511');
    expect(form.toModel().Input).toBe('5511');
    press('Отмена');
    expect([heard.cancel, sms.observed]).toEqual([1, false]);

    // Cancelling has ended the watch. It is started again to show that closing the modal ends it
    // too, and `cancel` is then heard a second time.
    fixture.componentRef.instance.retrieveSmsCode();
    closing.next();
    expect([heard.cancel, sms.observed]).toEqual([2, false]);
  });
});
