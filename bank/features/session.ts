/*
 * Turns a proof of the password into a session, drops idle sessions, and serves the requests about
 * a session's state, the login name and log-out. A Digest log-in takes two requests: the first
 * gets a nonce and a salt, the second must answer with that nonce; Basic needs one. The session
 * book on the bank holds the nonces, the counters for unknown logins and the chosen logins. A user
 * with a second factor gets a session that isn't open yet.
 */
import { createHmac, randomBytes } from 'node:crypto';

import { csrfHeader, SessionEndPoints } from 'corvane/app/session.end-points';
import { calculateResponse, getA1Encoded, getA2Encoded } from 'corvane/core/http-requests/session/digest-response';
import type { PingDto, PingRequestDto, SessionsSizeDto, SessionTimeLifeDto } from 'corvane/security/session/session.dto';
import { UserSessionEndPoints } from 'corvane/security/session/user-session.end-points';
import type { ChangeLoginRequestDto } from 'corvane/user/models/change-login.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import { passwordAttempts, User } from '../frame/people';
import { sessionCookie } from '../frame/sessions';
import { passwordsOf } from './password';
import { rightOf } from './user';

const realm = 'bank';
const algorithm = 'SHA-256';
const idleSeconds = 600;
const warningSeconds = 60;
const nonceLife = 60_000;
/** Used to create salts for unknown logins, so that the answer doesn't reveal whether a login exists. */
const decoy = randomBytes(32);

interface SessionBook {
  /** At this number of sessions the bank accepts no new ones. */
  maxLimit: number;
  /** The nonces of the challenges; each can be used once. */
  nonces: Map<string, number>;
  /** The number of wrong passwords for unknown logins. */
  strangers: Map<string, number>;
  /** Users who must choose their own login first. */
  mustChangeLogin: Set<string>;
  /** The logins that users have chosen, by the bank's login. */
  chosenLogins: Map<string, string>;
}

/** For journeys: the rules of the bank's sessions. */
export function sessionBook(bank: Bank): SessionBook {
  return bank.keep('session-book', (): SessionBook => ({
    maxLimit: 100,
    nonces: new Map(),
    strangers: new Map(),
    mustChangeLogin: new Set(),
    chosenLogins: new Map(),
  })).value;
}

/** The user's chosen login, or the bank's one. */
export function loginOf(bank: Bank, { login }: User): string {
  // `user.login` itself stays unchanged, so books keyed by it keep working after a user picks
  // another name.
  return sessionBook(bank).chosenLogins.get(login) ?? login;
}

/**
 * Log-in by a Digest challenge or with Basic, the request that tells whether the password has expired, the end of idle sessions, and
 * log-out.
 */
export default feature('session', ({ app, bank, at }) => {
  // Compares with the login in force: after choosing a new one, the user is no longer found by the
  // bank's login.
  const findByLogin = (login: string) => bank.users.find((user) => loginOf(bank, user) === login);

  // Idle sessions are swept on incoming requests, so no timer is needed. A session last seen more
  // than 600 seconds ago is deleted; a Map allows this during its own `forEach`.
  app.addHook('onRequest', async () => {
    const idleSince = Date.now() - idleSeconds * 1000;
    bank.sessions.forEach(({ seenAt }, id) => seenAt < idleSince && bank.sessions.delete(id));
  });

  app.post(at(SessionEndPoints.Login), { config: { open: true } }, (request, reply) => {
    const basic = readBasic(request.headers.authorization);
    // The two readers accept different prefixes, so at most one of `basic` and `given` has
    // content.
    const given = readAuthorization(request.headers.authorization ?? '');
    const login = basic?.login ?? given['username'] ?? '';
    const user = findByLogin(login);
    const password = user && passwordsOf(bank).current(user.login);
    // The same unknown login gets the same salt while the process runs. A salt that changed
    // between requests would show that the login is unknown.
    const salt = password?.salt ?? createHmac('sha256', decoy).update(login).digest('hex').slice(0, 32);

    // The first step of Digest: no answer yet, so the bank sends a challenge and remembers its
    // nonce for a minute.
    if (!basic && !given['response']) {
      const nonce = randomBytes(16).toString('hex');
      sessionBook(bank).nonces.set(nonce, Date.now() + nonceLife);
      // The salt is encoded from its text form, not from the bytes that a hex string would stand
      // for.
      const fields = { realm, nonce, qop: 'auth', hashAlg: 'sha256', salt: Buffer.from(salt).toString('base64') };
      const challenge = Object.entries(fields).map(([name, value]) => `${name}="${value}"`);
      refuse(401, 1001, 'Подтвердите пароль', { 'www-authenticate': `HDigest algorithm=${algorithm}, ${challenge.join(', ')}` });
    }

    // The nonce is deleted before it is checked, so a failed attempt uses it up too. An unknown
    // nonce yields 0 and so counts as expired.
    const nonceEnd = sessionBook(bank).nonces.get(given['nonce']) ?? 0;
    sessionBook(bank).nonces.delete(given['nonce']);
    // The signed `uri` must be the requested one, so an answer made for another path isn't
    // accepted here.
    if (!basic && (nonceEnd < Date.now() || given['uri'] !== request.url)) refuse(400, 4000, 'Повторите вход');

    // Unknown logins start with the same number of attempts and are counted down in the session
    // book, so they become blocked as existing users do.
    const left = user ? user.attemptsLeft : (sessionBook(bank).strangers.get(login) ?? passwordAttempts);
    // Checked before the password, so a blocked user is refused even with the right one.
    if (left <= 0) refuse(401, 1011, 'Учетная запись заблокирована. Восстановите доступ');

    // A function, so that the digest is calculated only for HDigest and not for Basic. For an
    // unknown login it uses an empty hash, but the condition below refuses such a login whatever
    // the result.
    const expected = () =>
      calculateResponse(
        {
          a1Encoded: getA1Encoded(login, realm, password?.hashedPassword ?? '', algorithm),
          nonce: given['nonce'],
          ncString: given['nc'] ?? '',
          cnonce: given['cnonce'] ?? '',
          a2Encoded: getA2Encoded('POST', given['uri'], algorithm),
          qop: 'auth',
        },
        algorithm,
      );
    const isRight = basic ? passwordsOf(bank).isRight(user?.login ?? '', basic.password) : given['response'] === expected();
    if (!user || !password || !isRight) {
      if (user) user.attemptsLeft = left - 1;
      else sessionBook(bank).strangers.set(login, left - 1);
      refuse(401, 1010, 'Неверный логин или пароль.', { 'www-authenticate': `HDigest realm="${realm}", leftAttempts="${left - 1}"` });
    }

    // Earlier mistakes are forgotten after a right password. With 2 attempts left, the user is
    // back at `passwordAttempts`.
    user.attemptsLeft = passwordAttempts;
    const session = bank.startSession(user, !user.secondFactor);
    reply.header(csrfHeader, session.csrf);
    reply.header('set-cookie', `${sessionCookie}=${session.id}; Path=/; HttpOnly; SameSite=Strict`);
    // The cookie and the CSRF header are already set, because the second step needs this session
    // to find its code and open it.
    if (user.secondFactor) return reply.code(461).send({ errorCode: 461, errorText: 'Требуется дополнительная аутентификация' });
    return { ok: true };
  });

  // Returns just the fields that the request asked for, so an empty body gets an empty object.
  app.post<{ Body: Partial<PingRequestDto> }>(at(SessionEndPoints.Ping), ({ body, user }): PingDto => ({
    ...(body?.passwordExpiredOption ? { passwordExpired: user.passwordExpired } : {}),
    ...(body?.userIdentityOption ? { userIdentity: user.login } : {}),
    ...(body?.sessionExpirationTimeoutOption ? { sessionExpirationTimeout: idleSeconds } : {}),
  }));

  app.get(at(UserModuleOptions.Instance.EndPoints.GetSessionTimeLife), (): SessionTimeLifeDto => ({
    'SESSION_MANAGEMENT/MAX_INACTIVE_INTERVAL': String(idleSeconds),
    'SESSION_MANAGEMENT/TIMEOUT_EXPIRE_MESSAGE_SHOWTIME': String(warningSeconds),
  }));

  app.get(at(UserSessionEndPoints.SessionsSize), { config: { open: true } }, (): SessionsSizeDto => ({
    maxLimit: sessionBook(bank).maxLimit,
    size: bank.sessions.size,
  }));

  app.get(at(UserSessionEndPoints.CheckLogin), ({ user }) => ({
    changeLoginRequired: String(sessionBook(bank).mustChangeLogin.has(user.login)),
  }));

  app.post<{ Querystring: ChangeLoginRequestDto }>(
    at(UserModuleOptions.Instance.EndPoints.ChangeLoginWithoutConfirm),
    ({ query, user }) => {
      const newLogin = query.new_username ?? '';
      // Problems with the new login are returned as data with an `errorCode`, not raised through
      // `refuse`.
      if (!/^[\w.-]{4,50}$/.test(newLogin))
        return { errorCode: 3201, errorText: 'Логин может состоять из латинских букв, цифр, точки и дефиса' };
      // The user's own present login also counts as taken.
      if (findByLogin(newLogin)) return { errorCode: 3202, errorText: 'Этот логин уже занят' };
      sessionBook(bank).chosenLogins.set(user.login, newLogin);
      sessionBook(bank).mustChangeLogin.delete(user.login);
      return { ok: true };
    },
  );

  app.get(at(UserSessionEndPoints.ActiveCompany), ({ company, user }) => ({
    id: company.id,
    name: company.shortName,
    subjectId: company.inn,
    signCode: rightOf(bank, user, company).code,
    active: 'true',
  }));

  // Allowed for a half-open session too, so a user can leave at the second step. `Max-Age=0` makes
  // the browser drop the cookie.
  app.get(at(SessionEndPoints.Logout), { config: { halfOpen: true } }, (request, reply) => {
    if (request.session) bank.sessions.delete(request.session.id);
    reply.header('set-cookie', `${sessionCookie}=; Path=/; Max-Age=0`);
    return { ok: true };
  });
});

function readBasic(header = ''): { login: string; password: string } | undefined {
  if (!header.startsWith('Basic ')) return undefined;
  // Splits at the first colon, so "ann:a:b" gives the login "ann" and the password "a:b". Without
  // a colon both are empty.
  const [, login = '', password = ''] = /^([^:]*):([^]*)$/.exec(Buffer.from(header.slice(6), 'base64').toString()) ?? [];
  return { login, password };
}

/** Reads the fields of an `HDigest` header. A login with other than Latin letters is encoded. */
function readAuthorization(header: string): Record<string, string> {
  if (!header.startsWith('HDigest ')) return {};
  const fields: Record<string, string> = {};
  // A value is either quoted, with backslash escapes, or plain up to a space or comma.
  // `nonce="ab", nc=00000001` gives "ab" and "00000001".
  for (const [, name, quoted, plain] of header.matchAll(/([\w*]+)=(?:"((?:[^"\\]|\\.)*)"|([^\s,]+))/g))
    fields[name] = plain ?? quoted.replace(/\\(.)/g, '$1');
  const encoded = fields['username*'];
  // `username*=UTF-8''%D0%90` becomes "А" and replaces a plain `username`.
  if (encoded) fields['username'] = decodeURIComponent(encoded.replace(/^UTF-8''/, ''));
  return fields;
}
