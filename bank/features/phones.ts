/*
 * Registers a user's phone for signing in with a PIN, in three requests: the PIN parameters, the
 * registration that sends a code by SMS, and the confirmation of that code. The pending
 * registration is kept under its docId, which the client sends back when it confirms or asks for
 * another code. A correct code moves the phone into the user's device list in the user book.
 */
import { randomBytes, randomUUID } from 'node:crypto';

import type {
  ConfirmPinDto,
  ConfirmPinRequestDto,
  PinParamsDto,
  RegisterPinDto,
  RegisterPinRequestDto,
} from 'corvane/security/pin/create-pin.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { feature, refuse } from '../frame/feature';
import { userBook } from './user';

const attempts = 3;
const codeSeconds = 120;

interface Registration {
  login: string;
  deviceId: string;
  name: string;
  code: string;
  /**
   * Time in milliseconds after which the code is no longer accepted.
   */
  until: number;
  /**
   * Wrong codes that may still be entered; it starts at 3 and at 0 even the right code is refused.
   */
  left: number;
}

/** Phones on which the user can sign in with a PIN. Each must be confirmed by a code before it is added to the user's list. */
export default feature('phones', ({ app, bank, at }) => {
  const endPoints = UserModuleOptions.Instance.EndPoints;
  const registrations = bank.keep('phone-registrations', () => new Map<string, Registration>());

  app.post(at(endPoints.GetPinCodeParams), (): PinParamsDto => ({
    length: '4',
    allowedSymbols: '0123456789',
    hashAlgorithm: 'sha256',
    salt: randomBytes(16).toString('hex'),
  }));

  app.post<{ Body: RegisterPinRequestDto }>(at(endPoints.RegisterPinCode), ({ body, user }): RegisterPinDto => {
    const { device_id: deviceId, device_name: name, doc_id, salted_pin } = body ?? {};
    if (!deviceId || !/^[0-9a-f]{64}$/.test(salted_pin)) refuse(400, 4000, 'Неверный формат запроса');
    const former = doc_id ? registrations.value.get(doc_id) : undefined;
    // An id is reused only if its registration belongs to the same login; otherwise a new one is
    // made, so another user's entry isn't overwritten.
    const docId = former?.login === user.login && doc_id ? doc_id : randomUUID();
    const code = bank.code();
    // A new code doesn't reset the number of attempts.
    const left = former?.login === user.login ? former.left : attempts;
    registrations.value.set(docId, { login: user.login, deviceId, name, code, until: Date.now() + codeSeconds * 1000, left });
    bank.send({ to: user.phone, channel: 'sms', text: `Код для входа с телефона ${name}: ${code}. Никому его не сообщайте.`, code });
    return { docId, confirmData: { type: 'NOTIFY', attempts: left, timeout: codeSeconds } };
  });

  app.post<{ Body: ConfirmPinRequestDto }>(at(endPoints.ConfirmPinCode), ({ body, user }): ConfirmPinDto => {
    const sent = registrations.value.get(body?.docId ?? '');
    if (!sent || sent.login !== user.login || sent.deviceId !== body.deviceId) refuse(409, 4090, 'Запросите код заново');
    // Comes before the comparison, so a late or exhausted attempt doesn't lower the counter
    // further.
    if (sent.left <= 0 || sent.until < Date.now())
      return { success: 'false', leftAttempts: String(sent.left), message: 'Запросите код заново' };
    // Lowers the counter in the stored object itself, so it lasts between requests: the first
    // wrong code answers with 2.
    if (body.result !== sent.code) return { success: 'false', leftAttempts: String(--sent.left), message: 'Неверный код' };

    const { devices } = userBook(bank);
    // Drops an earlier entry of the same device, so registering it again replaces the entry
    // instead of doubling it.
    const others = (devices.get(user.login) ?? []).filter(({ deviceId }) => deviceId !== sent.deviceId);
    const phone = { id: randomUUID(), deviceId: sent.deviceId, name: sent.name, lastLoginTime: new Date().toISOString() };
    devices.set(user.login, [...others, phone]);
    return { success: 'true', sysuser: user.login };
  });
});
