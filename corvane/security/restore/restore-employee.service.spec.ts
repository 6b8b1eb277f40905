/*
 * Runs RestoreEmployeeService against a fake bank and checks what the user sees after a refusal,
 * what is sent, and how many codes may be tried. Each test sets the shared answer before it calls
 * the service, and the shared spy records the bodies of both kinds of request. The retry test
 * joins the service's two confirmation methods into a stream, as a page would have to do.
 */
import { firstValueFrom, Observable, of, retryWhen, Subject, switchMap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { RestoreEmployeeCaptchaModel } from './restore-employee-captcha.model';
import { RestoreEmployeeFormViewModel } from 'corvane/other-front-ends/security/restore/restore-employee-form.view-model';
import { RestoreEmployeeService } from 'corvane/other-front-ends/security/restore/restore-employee.service';

describe('RestoreEmployeeService', () => {
  // Read anew at each call of the fake bank, so a test can change the outcome between two
  // requests.
  let answer: Observable<unknown>;
  const sent = vi.fn();
  const captcha = Object.assign(new RestoreEmployeeCaptchaModel(), { EncodedCaptcha: 'next' });
  const bank = {
    restoreEmployee: (body: object) => (sent(body), answer),
    restoreEmployeeConfirm: (body: object) => (sent(body), answer),
    getCaptcha: () => of(captcha),
  };
  // The modal service is an empty object, so a test that reached one of its methods would fail.
  const create = () => new RestoreEmployeeService(bank as never as UserCorporateService, {} as IModalService, { component: class {} });
  // The id and uuid have to come back with every code that is sent later.
  const accepted = { IsSuccess: true, Result: { id: '7', uuid: 'u7' } };

  beforeEach(() => sent.mockClear());

  // IsSuccess alone doesn't mean that the employee was found: an empty Result is refused too. A
  // reason from the bank is shown as it is, otherwise a general text takes its place.
  it.each([
    ['a refusal with a reason', of({ IsSuccess: true, Result: { errorMessage: 'Нет такого сотрудника' } }), 'Нет такого сотрудника'],
    ['a refusal without one', of({ IsSuccess: true, Result: {} }), 'Неизвестная ошибка. Проверьте введенные данные'],
    ['a failed operation', of({ IsSuccess: false, ErrorModel: ErrorModel.create('Сервис закрыт') }), 'Сервис закрыт'],
    ['a failed operation without a text', of({ IsSuccess: false, ErrorModel: new ErrorModel() }), 'Проверьте введенные данные'],
    ['a lost request', throwError(() => new Error()), 'Неизвестная ошибка. Проверьте введенные данные'],
  ])('shows %s and the next captcha', async (_, refusal, message) => {
    answer = refusal;
    const form = new RestoreEmployeeFormViewModel();
    // Even a lost request ends in the value false, not in an error of the stream.
    expect(await firstValueFrom(create().sendRequisites(form))).toBe(false);
    expect(form).toMatchObject({ Message: message, Loading: false, CaptchaModel: captcha });
  });

  it('sends the data in the bank’s format', async () => {
    answer = of(accepted);
    const form = new RestoreEmployeeFormViewModel();
    const values = { FullName: ' Кравцова Анна Сергеевна кызы', SecretWord: ' си рень', DocNum: '4501', Inn: '7707083893' };
    Object.entries(values).forEach(([name, value]) => form.setFormValue(name, value));
    expect(await firstValueFrom(create().sendRequisites(form))).toBe(true);
    // No account and no captcha answer were entered, so the INN is sent and the captcha fields are
    // left out.
    expect(sent).toHaveBeenCalledWith({
      ...{ firstname: 'Кравцова', secondname: 'Анна', lastname: 'Сергеевна кызы', docnum: '4501', inn: '7707083893' },
      ...{ secretWord: 'СИРЕНЬ', restoreLogin: true, agreeRules: 'true' },
    });
  });

  it('accepts three attempts for the code, and then ends with the last reason', async () => {
    const service = create();
    const form = new RestoreEmployeeFormViewModel();
    answer = of(accepted);
    await firstValueFrom(service.sendRequisites(form));
    // Forgets the request with the personal data, so that the final check sees the three codes
    // only.
    sent.mockClear();
    answer = of({ IsSuccess: true, Result: { errorMessage: 'Код не подошел' } });
    const codes = new Subject<string>();
    const ended = vi.fn();
    codes
      .pipe(
        switchMap((code) => {
          form.SecurityForm?.setFormValue('Code', code);
          return service.confirmReaction(form);
        }),
        retryWhen(service.confirmRetryStrategy()),
      )
      .subscribe({ error: ended });
    for (const code of ['111111', '222222']) {
      codes.next(code);
      // Gives the retry time to subscribe again. The Subject doesn't replay, so a code emitted
      // before that would be lost.
      await new Promise((resolve) => setTimeout(resolve));
    }
    expect(ended).not.toHaveBeenCalled();
    // The third attempt fails without a text of its own, so the stream must end with the general
    // reason and not repeat the one from the second attempt.
    answer = throwError(() => new Error());
    codes.next('333333');
    expect(ended).toHaveBeenCalledWith('Неверный код');
    expect(sent.mock.calls.map(([{ authCode, id, uuid }]) => [authCode, id, uuid])).toEqual(
      ['111111', '222222', '333333'].map((code) => [code, '7', 'u7']),
    );
  });
});
