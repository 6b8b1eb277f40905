/*
 * Keeps the users' password hashes and lets a user replace a password without sending the new one
 * in plain form. The settings request issues a salt and the policy; the change request must then
 * return that salt with the finished hash. A successful change uses up the salt, stores the hash
 * as the current one and clears the expiry mark. Until then, a hook turns a user with an expired
 * password away from other routes. Other code reaches the same store through passwordsOf.
 */
import { createHash, randomBytes } from 'node:crypto';

import { SessionEndPoints } from 'corvane/app/session.end-points';
import type { ChangePasswordRequestDto } from 'corvane/security/password/change-password-request.model';
import type { ChangePasswordSettingsDto } from 'corvane/security/password/change-password-settings.model';
import { PasswordEndPoints } from 'corvane/security/password/password.end-points';
import type { PasswordInfoDto } from 'corvane/security/session/password-info.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';

type StoredPassword = Required<PasswordInfoDto>;

const hashAlg = 'SHA256';
const specialCharacters = '!\\"$%&\'()+,-./:;<=>?@[]^_{|}~';
const letters = 'abcdefghijklmnopqrstuvwxyz';

/** The users' passwords, of which the bank stores only hashes. */
export class Passwords {
  /** The passwords by login, the newest first. */
  private readonly _history = new Map<string, StoredPassword[]>();

  current(login: string): StoredPassword | undefined {
    // The newest entry is the current password, so store must go on putting new ones at the front.
    // An unknown login gives undefined, and isRight then answers false.
    return this._history.get(login)?.[0];
  }

  history(login: string): StoredPassword[] {
    return this._history.get(login) ?? [];
  }

  isRight(login: string, password: string): boolean {
    const current = this.current(login);
    return !!current && hash(password, current.salt) === current.hashedPassword;
  }

  /** Sets a password that the bank has generated. */
  set(login: string, password: string): void {
    // A fresh salt for each call gives two users with the same password different hashes.
    const salt = randomBytes(16).toString('hex');
    this.store(login, { hashAlg, salt, hashedPassword: hash(password, salt) });
  }

  /**
   * Takes a password that is already hashed. Five entries remain, the current one included, so a
   * sixth password pushes out the oldest, which may then be used again.
   */
  store(login: string, password: StoredPassword): void {
    this._history.set(login, [password, ...this.history(login)].slice(0, 5));
  }
}

function hash(password: string, salt: string): string {
  // The salt stands in braces after the password: "abc" with salt "12" is hashed as "abc{12}".
  // Whoever computes newHashedPassword must use the same form, or isRight will refuse the new
  // password at the next check. The result has 64 lowercase hexadecimal digits.
  return createHash('sha256').update(`${password}{${salt}}`).digest('hex');
}

export function passwordsOf(bank: Bank): Passwords {
  return bank.keep('passwords', () => {
    const first = new Passwords();
    for (const { login, password } of bank.users) first.set(login, password);
    return first;
  }).value;
}

/** The password policy and the change of a password. A user with an expired password can do nothing else first. */
export default feature('password', ({ app, bank, at }) => {
  const endPoints = UserModuleOptions.Instance.EndPoints;
  const changes = [endPoints.ChangePasswordWithoutConfirm, endPoints.ChangePasswordV2].map(at);
  // The change routes belong to this list, as otherwise an expired password could never be
  // replaced. The entries go through at because the hook compares them with the route's registered
  // url.
  const allowed = [SessionEndPoints.Login, SessionEndPoints.Logout, SessionEndPoints.Ping, PasswordEndPoints.Settings]
    .map(at)
    .concat(changes);
  /** The salts for new passwords, by login. */
  const salts = bank.keep('password-salts', () => new Map<string, string>());

  app.addHook('preHandler', async ({ session, user, routeOptions }) => {
    // The second factor comes before the change.
    if (session?.open && user?.passwordExpired && !allowed.includes(routeOptions.url ?? ''))
      refuse(403, 1012, 'Срок действия пароля истек. Смените пароль');
  });

  app.get(at(PasswordEndPoints.Settings), ({ user }): ChangePasswordSettingsDto => {
    const current = passwordsOf(bank).current(user.login);
    // The same salt is given out until a change succeeds, so asking for the settings twice doesn't
    // spoil a change already being prepared.
    const salt = salts.value.get(user.login) ?? randomBytes(16).toString('hex');
    salts.value.set(user.login, salt);
    return {
      hashPasswordAlg: current?.hashAlg,
      saltPassword: current?.salt,
      passwordAllowedSymbols: `${letters}${letters.toUpperCase()}0123456789${specialCharacters}`,
      passwordMinLength: '8',
      usePasswordDifferentRegister: 'true',
      usePasswordDigits: 'true',
      usePasswordSpecChar: 'true',
      usePasswordDifferentLanguage: 'false',
      needSimplePassCheck: 'true',
      passwdHistoryData: passwordsOf(bank).history(user.login),
      systemPasswordSalt: salt,
      systemHashPasswordAlg: hashAlg,
    };
  });

  // The set removes a repeated address, since Fastify throws when the same method and url are
  // registered twice.
  for (const url of new Set(changes)) {
    app.post<{ Body: Partial<ChangePasswordRequestDto> }>(url, ({ body, user }) => {
      const passwords = passwordsOf(bank);
      const { newHashAlg, newHashedPassword = '', newSalt, oldHashedPassword, potentialHashes = [] } = body ?? {};
      if (oldHashedPassword !== passwords.current(user.login)?.hashedPassword) {
        // Each wrong current password costs an attempt. With 1 left, the count falls to 0 and the
        // user's sessions end, though this request still gets the 3101 answer.
        if (--user.attemptsLeft <= 0) bank.endSessions(user.login);
        return { errorCode: 3101, errorText: 'Текущий пароль указан неверно' };
      }
      // Only a hash arrives, so its form is what can be tested here. The salt must be the one
      // issued to this login; after a successful change there is none until the settings are
      // requested again.
      if (newHashAlg !== hashAlg || !newSalt || newSalt !== salts.value.get(user.login) || !/^[0-9a-f]{64}$/.test(newHashedPassword))
        return { errorCode: 3102, errorText: 'Новый пароль не принят. Повторите попытку' };
      // Old entries have different salts, so the new password's own hash could not reveal a
      // repetition. potentialHashes has to hold the new password hashed with each salt from
      // passwdHistoryData.
      if (passwords.history(user.login).some(({ hashedPassword }) => potentialHashes.includes(hashedPassword)))
        return { errorCode: 3103, errorText: 'Этот пароль уже использовался' };

      // Removed only after all checks have passed, so a refused attempt can be repeated with the
      // same salt.
      salts.value.delete(user.login);
      passwords.store(user.login, { hashAlg, salt: newSalt, hashedPassword: newHashedPassword });
      user.passwordExpired = false;
      return { ok: true };
    });
  }
});
