/*
 * Checks how AdditionalAuthService turns the server's answers into models, with a fake request
 * service and without Angular's injector. A test fills `answers` by path; `send` then records the
 * request and replies at once, with a value below status 400 and with an error from 400 on. Both
 * collections are emptied before each test. The service is shared by all tests, which works
 * because it keeps nothing between calls.
 */
import { lastValueFrom, of, Subject, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { AdditionalAuthEndPoints } from './additional-auth.end-points';
import { AdditionalAuthModel } from './additional-auth.model';
import { AdditionalAuthService } from './additional-auth.service';
import { AdditionalAuthViewModel } from './additional-auth.view-model';

describe('AdditionalAuthService', () => {
  type Answer = [status: number, data?: unknown];
  let answers: Record<string, Answer>;
  let requests: unknown[][];

  const send = (...request: unknown[]) => {
    requests.push(request);
    // The table is read at the time of the call, so a test may change an answer between two calls.
    // A path without an entry makes this destructuring throw a TypeError.
    const [status, data] = answers[request[0] as string];
    // Both classes get StatusCode and Data in the same way, because the service reads these two
    // from values and from errors alike.
    const answer = Object.assign(status < 400 ? new ResponseModel() : new ErrorModel(data), { StatusCode: status, Data: data });
    return status < 400 ? of(answer) : throwError(() => answer);
  };
  const service = new AdditionalAuthService({ postLocked: send, put: send } as unknown as AuthorizedRequestService);
  const { AdditionalAuth, AdditionalAuthNotification, AdditionalAuthPayControlConfirm } = AdditionalAuthEndPoints;

  beforeEach(() => {
    answers = {};
    requests = [];
  });

  // With status 200 no factor is left, unless the body has both a text and a code other than 0, so
  // '0' has to count as 0. The row with 461 has both and is still a factor, because its status is
  // 201. A `code` that the client doesn't know gives NONE.
  it.each<[Answer, string]>([
    [[200], 'NONE'],
    [[200, { errorCode: 0 }], 'NONE'],
    [[200, { errorCode: '0', errorText: 'Успешно' }], 'NONE'],
    [[200, { errorCode: null, errorText: 'Успешно' }], 'NONE'],
    [[201, { code: 'notification', errorCode: 461, errorText: 'Введите код' }], 'NOTIFY'],
    [[201, { code: 'notification' }], 'NOTIFY'],
    [[409, { code: 'crypto' }], 'AKTIV_RUTOKEN'],
    [[409, { code: 'paycontrol' }], 'PAYCONTROL'],
    [[201, { code: 'something new' }], 'NONE'],
  ])('reads the answer %s as %s', async (answer, expected) => {
    answers[AdditionalAuth] = answer;
    expect((await lastValueFrom(service.startAdditionalAuth())).SecurityModel?.Type).toBe(expected);
  });

  it('accepts a single token instead of a list, and fails after any other refusal', async () => {
    answers[AdditionalAuth] = [409, { code: 'otp', tokens: { id: 7, serial: 'A-7' } }];
    const { SecurityModel: security } = await lastValueFrom(service.startAdditionalAuth(true));
    expect((security as OtpSecurityModel).OtpTokens).toMatchObject([{ Id: 7, Serial: 'A-7' }]);
    expect(requests[0]).toEqual([AdditionalAuth, { restart: true }, { params: { restart: true } }]);

    // Without data there is no factor to read from the error, so the error itself has to reach the
    // caller.
    answers[AdditionalAuth] = [500];
    await expect(lastValueFrom(service.startAdditionalAuth())).rejects.toMatchObject({ StatusCode: 500 });
  });

  it('reports a wrong code, and fails when no attempts are left', async () => {
    const model = new AdditionalAuthModel(new SecurityModel(SecurityTypes.NOTIFY));
    const form = new AdditionalAuthViewModel(model);
    // Creates SecurityForm. Without it `fromModel` returns before it looks at LeftAttempts, and
    // Failed would stay false in the second round.
    form.setupCertSelect([]);
    for (const [leftAttempts, text, failed] of [
      ['2', 'Неверный код. Осталось 2 попытки', false],
      ['0', 'Неверный код.', true],
    ]) {
      // The server's values are strings here. '2' becomes 2 and gives a text with the count; '0'
      // becomes 0, which gives the short text and sets Failed. The word 'false' must not count as
      // a set flag.
      answers[AdditionalAuthNotification] = [401, { ok: 'false', leftAttempts, userBlocked: 'false' }];
      form.fromModel(await lastValueFrom(service.additionalAuth(model)));
      expect([model.Success, model.SecurityModel?.ErrorText, form.Failed]).toEqual([false, text, failed]);
      expect(model.SecurityModel?.BlockingInfo.IsBlocked).toBe(false);
    }
  });

  it('takes no refusal with status 200 for an accepted code', async () => {
    const model = new AdditionalAuthModel(new SecurityModel(SecurityTypes.NOTIFY));
    answers = {
      [AdditionalAuthNotification]: [200, { errorCode: 7, errorText: 'Код устарел' }],
      [AdditionalAuth]: [409, { code: 'notification' }],
    };
    // The refusal has to throw before Success is set. The service then asks for the current
    // factor, hears that the notification is still due, and throws the first refusal again.
    await expect(lastValueFrom(service.additionalAuth(model))).rejects.toMatchObject({ ErrorText: 'Код устарел' });
    expect(model.Success).toBeFalsy();

    // Here the question for the factor is refused itself: code 7 together with a text must not be
    // read as "no factor left".
    answers[AdditionalAuth] = [200, { errorCode: 7, errorText: 'Вход закрыт' }];
    await expect(lastValueFrom(service.startAdditionalAuth())).rejects.toMatchObject({ ErrorText: 'Вход закрыт' });
  });

  it('goes on to the next factor', async () => {
    // Status 461 makes the service read the next factor from AdditionalAuth, so the result is a
    // new model and not the one that was sent.
    answers = { [AdditionalAuthNotification]: [461], [AdditionalAuth]: [201, { code: 'otp' }] };
    const next = await lastValueFrom(service.additionalAuth(new AdditionalAuthModel(new SecurityModel(SecurityTypes.INPUT_CODE))));
    expect(next.SecurityModel?.Type).toBe('OTP_TOKEN');
  });

  it('returns a refused PayControl confirmation with the bank’s text', async () => {
    answers[AdditionalAuthPayControlConfirm] = [401, { errorCode: 1, errorText: 'Отклонено' }];
    // The refusal arrives as a value, so the promise resolves. The Subject is a destroyer that
    // never fires.
    const model = await lastValueFrom(service.additionalAuth(new AdditionalAuthModel(new PayControlSecurityModel()), new Subject()));
    expect([model.Canceled, model.Success, model.SecurityModel?.ErrorText]).toEqual([true, false, 'Отклонено']);
  });

  it('asks whether a PayControl confirmation has passed when its answer was lost', async () => {
    const model = new AdditionalAuthModel(new PayControlSecurityModel());
    // Status 502 doesn't tell whether the confirmation was accepted. The second request does: 200
    // means that no factor is left, while 'paycontrol' below means that the same one is still due.
    answers = { [AdditionalAuthPayControlConfirm]: [502], [AdditionalAuth]: [200] };
    expect((await lastValueFrom(service.additionalAuth(model))).SecurityModel?.Type).toBe('NONE');
    answers[AdditionalAuth] = [409, { code: 'paycontrol' }];
    expect(await lastValueFrom(service.additionalAuth(model))).toMatchObject({ Canceled: true, Success: false });
  });

  it('completes without a value for a kind that can’t be sent', async () => {
    const model = new AdditionalAuthModel(new SecurityModel(SecurityTypes.KSK));
    // An empty stream has no last value, and `lastValueFrom` would reject without the default.
    expect(await lastValueFrom(service.additionalAuth(model), { defaultValue: 'nothing' })).toBe('nothing');
  });

  // The Russian forms follow the last digits: 21 takes the singular, 3 and 103 the form for two to
  // four, 5 and 12 the form for many. The count 1 has a warning of its own, and NaN means that the
  // count isn't known.
  it.each([
    [NaN, 'Неверный код.'],
    [0, 'Неверный код.'],
    [1, 'Внимание! Осталась 1 попытка. Если вы<br>введете код неправильно — ваша<br>учетная запись будет заблокирована.'],
    [-3, 'Неверный код. Осталось 3 попытки'],
    [5, 'Неверный код. Осталось 5 попыток'],
    [12, 'Неверный код. Осталось 12 попыток'],
    [21, 'Неверный код. Осталась 21 попытка'],
    [103, 'Неверный код. Осталось 103 попытки'],
  ])('with %s attempts left, says: %s', (count, text) => expect(service.buildErrorText(count)).toBe(text));
});
