/*
 * Lets a user who can't log in prove who they are and get a temporary password. The captcha route
 * gives out a picture with a hash of its answer; the restore route checks the answer and the
 * personal data, stores a request and sends a code by SMS. The client then takes the request's id
 * to the confirm route, or to the send-again route for a fresh code. These three routes share the
 * requests map, and the right code removes the entry. Failures come back as an errorMessage in an
 * ordinary answer.
 */
import { createHash, randomInt, randomUUID } from 'node:crypto';

import { RestoreEmployeeDto } from 'corvane/security/restore/restore-employee.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';

import { feature } from '../frame/feature';
import { passwordAttempts, User } from '../frame/people';
import { passwordsOf } from './password';
import { loginOf } from './session';

interface Request {
  user: User;
  restoresLogin: boolean;
  code: string;
  /**
   * Goes down by one with a wrong code. At zero the request can neither be confirmed nor get
   * another code.
   */
  attemptsLeft: number;
}

/**
 * I, J, O, Q, 0 and 1 are left out, as they are easily misread in a distorted picture.
 */
const letters = 'ABCDEFGHKLMNPRSTUVWXYZ23456789';
const codeAttempts = 3;

/** New access for users who have forgotten their password or login. */
export default feature('restore', ({ app, bank, at }) => {
  const { EndPoints } = UserModuleOptions.Instance;
  const open = { config: { open: true } };
  const requests = bank.keep('restore', () => new Map<string, Request>());
  // Upper-casing makes the check ignore case: "ab2cd" and "AB2CD" give the same hash.
  const encode = (answer: string) => createHash('sha256').update(`captcha ${answer.toUpperCase()}`).digest('hex');

  app.get(at(EndPoints.GetRestoreCaptcha), open, () => {
    const answer = Array.from({ length: 5 }, () => letters[randomInt(letters.length)]).join('');
    bank.send({ to: 'captcha', channel: 'push', text: 'Символы с картинки', code: answer });
    return { image: draw(answer), encodedCaptcha: encode(answer), refreshText: 'Обновить' };
  });
  app.get(at(EndPoints.RestoreEmployeeSettings), open, () => ({ docSettings: {} }));

  app.post<{ Body: RestoreEmployeeDto }>(at(EndPoints.RestoreEmployee), open, ({ body }) => {
    if (encode(body.captchaAnswer ?? '') !== body.captchaEncodedAnswer) return { errorMessage: 'Неверно введены символы с картинки' };
    const user = bank.users.find((person) => matches(person, loginOf(bank, person), body));
    const company = user?.companyIds.map((id) => bank.company(id)).find((one) => one?.inn === body.inn || (!body.inn && body.accNumber));
    // The typed word is upper-cased but the stored one is not, so user.secretWord has to be kept
    // in capitals to match.
    if (!user || !company || body.secretWord?.toUpperCase() !== user.secretWord)
      return { errorMessage: 'Сотрудник с такими данными не найден' };

    // A repeated request continues the existing one.
    const id = [...requests.value].find(([, { user: owner }]) => owner === user)?.[0] ?? randomUUID();
    // Replaces the user's earlier request under the same id, so a code sent for that one no longer
    // works.
    const request = { user, restoresLogin: !!body.restoreLogin, code: bank.code(), attemptsLeft: codeAttempts };
    requests.value.set(id, request);
    sendCode(request);
    return { id, uuid: `restore-${id}`, clientUuid: `client-${id}` };
  });

  app.post<{ Body: { id?: string } }>(at(EndPoints.RestoreEmployeeSendAgain), open, ({ body }) => {
    const request = requests.value.get(body.id ?? '');
    if (!request || request.attemptsLeft <= 0) return { errorMessage: 'Запрос не найден. Начните заново' };
    // attemptsLeft stays as it is: after two wrong codes, a resent code still has one attempt.
    request.code = bank.code();
    sendCode(request);
    return { id: body.id };
  });

  app.post<{ Body: { id?: string; uuid?: string; authCode?: string } }>(at(EndPoints.RestoreEmployeeConfirm), open, ({ body }) => {
    const request = requests.value.get(body.id ?? '');
    if (!request || request.attemptsLeft <= 0) return { errorMessage: 'Запрос не найден. Начните заново' };
    if (request.code !== body.authCode) {
      // Starting from 3, the first two wrong codes leave 2 and 1 and answer "Неверный код". The
      // third leaves 0 and gets the final message, and later calls stop at the check above.
      request.attemptsLeft--;
      return { errorMessage: request.attemptsLeft ? 'Неверный код' : 'Код введен неверно слишком много раз. Начните заново' };
    }
    // Once the entry is gone, the same code can't produce a second password.
    requests.value.delete(body.id ?? '');
    const { user } = request;
    const password = `Temp${bank.code()}!`;
    passwordsOf(bank).set(user.login, password);
    user.passwordExpired = true;
    user.attemptsLeft = passwordAttempts;
    bank.endSessions(user.login);
    bank.send({ to: user.phone, channel: 'sms', text: `Временный пароль: ${password}`, code: password });
    if (request.restoresLogin)
      bank.send({ to: user.email, channel: 'email', text: `Ваш логин: ${loginOf(bank, user)}`, code: loginOf(bank, user) });
    return { id: body.id };
  });

  function sendCode({ user, code }: Request): void {
    bank.send({ to: user.phone, channel: 'sms', text: `Код для восстановления доступа: ${code}`, code });
  }
});

/**
 * Without restoreLogin the user is found by login and phone. With it the login is unknown, so the
 * full name and the last four characters of the passport are compared instead.
 */
function matches(user: User, ownLogin: string, body: RestoreEmployeeDto): boolean {
  if (!body.restoreLogin) return ownLogin === body.login && user.phone === body.phone;
  // The three parts are compared with last, first and middle name in that order, so body.firstname
  // has to carry the last name.
  const fullName = [body.firstname, body.secondname, body.lastname].join(' ');
  return fullName === `${user.lastName} ${user.firstName} ${user.middleName}` && body.docnum === user.passport.slice(-4);
}

function draw(text: string): string {
  const signs = [...text]
    .map((sign, index) => {
      // Gives a turn from -25 to 24 degrees, since the upper bound of randomInt is exclusive.
      const turn = randomInt(50) - 25;
      // Signs stand 30 apart, so five of them start at 18, 48, 78, 108 and 138 and fit the width
      // of 170. Each one turns around its own x, which keeps it in its place.
      return `<text x="${18 + index * 30}" y="${36 + randomInt(10)}" transform="rotate(${turn} ${18 + index * 30} 36)">${sign}</text>`;
    })
    .join('');
  const noise = Array.from({ length: 5 }, () => `<path d="M0 ${randomInt(56)}Q80 ${randomInt(56)} 170 ${randomInt(56)}"/>`).join('');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="170" height="56" font-family="serif" font-size="32" fill="#472682"><g fill="none" stroke="#3db296">${noise}</g>${signs}</svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}
