import { csrfHeader, SessionEndPoints } from 'corvane/app/session.end-points';

import { feature, refuse } from '../frame/feature';
import { passwordAttempts } from '../frame/people';
import { sessionCookie } from '../frame/sessions';

/** Log-in with a password, the ping that tells whether the password has expired, and log-out. */
export default feature('session', ({ app, bank, at }) => {
  app.post(at(SessionEndPoints.Login), { config: { open: true } }, (request, reply) => {
    const given = /^Basic (.+)$/.exec(request.headers.authorization ?? '')?.[1];
    if (!given) refuse(401, 1001, 'Укажите логин и пароль', { 'www-authenticate': 'Basic realm="bank"' });
    const [login, ...rest] = Buffer.from(given, 'base64').toString('utf8').split(':');

    const user = bank.user(login);
    if (user && user.attemptsLeft <= 0) refuse(401, 1011, 'Учетная запись заблокирована. Восстановите доступ');
    if (!user || user.password !== rest.join(':')) {
      const left = user ? --user.attemptsLeft : passwordAttempts - 1;
      refuse(401, 1010, 'Неверный логин или пароль.', { 'www-authenticate': `Basic realm="bank", leftAttempts="${left}"` });
    }

    user.attemptsLeft = passwordAttempts;
    const session = bank.startSession(user, !user.secondFactor);
    reply.header(csrfHeader, session.csrf);
    reply.header('set-cookie', `${sessionCookie}=${session.id}; Path=/; HttpOnly; SameSite=Strict`);
    if (user.secondFactor) return reply.code(461).send({ errorCode: 461, errorText: 'Требуется дополнительная аутентификация' });
    return { ok: true };
  });

  app.post(at(SessionEndPoints.Ping), (request) => ({
    passwordExpired: request.user.passwordExpired,
    userIdentity: request.user.login,
    sessionExpirationTimeout: 600,
  }));

  app.get(at(SessionEndPoints.Logout), { config: { halfOpen: true } }, (request, reply) => {
    if (request.session) bank.sessions.delete(request.session.id);
    reply.header('set-cookie', `${sessionCookie}=; Path=/; Max-Age=0`);
    return { ok: true };
  });
});
