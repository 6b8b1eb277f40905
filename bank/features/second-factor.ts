/*
 * Gives a login that still needs a second proof its code or token step, and opens the session once
 * the code matches. One route creates or reuses a code and sends it by SMS, the next compares the
 * user's answer, and they share a map of codes by session id. A code must be requested before it
 * can be confirmed. A sandbox route sets whether a user has this step and whether it goes by
 * token.
 */
import type { AdditionalAuthDto, AuthResultDto, NotificationRequestDto } from 'corvane/security/second-factor/additional-auth.dto';
import { AdditionalAuthEndPoints } from 'corvane/security/second-factor/additional-auth.end-points';
import { feature, refuse } from '../frame/feature';

const attempts = 3;
const codeLife = 120_000;

interface SentCode {
  code: string;
  until: number;
  left: number;
}

/**
 * The second step after the password, for users who have chosen it: a code, or a signature by their crypto token (see the certificates).
 */
export default feature('second-factor', ({ app, bank, at }) => {
  const codes = bank.keep('second-factor-codes', () => new Map<string, SentCode>());
  /** The logins of the users who sign in with a token. */
  const tokenUsers = bank.keep('second-factor-tokens', () => new Set<string>());

  app.post<{ Body: { restart?: boolean } }>(
    at(AdditionalAuthEndPoints.AdditionalAuth),
    { config: { halfOpen: true } },
    (request, reply) => {
      const { session, user } = request;
      if (!session || session.open) return { ok: true };
      if (tokenUsers.value.has(session.login)) return reply.code(201).send({ code: 'crypto' } satisfies AdditionalAuthDto);
      const sent = codes.value.get(session.id);
      // A live code is reused, so asking again sends no second SMS. An expired code or `restart`
      // leads to a new one.
      if (!sent || sent.until < Date.now() || request.body?.restart) {
        const code = bank.code();
        // A new code doesn't reset the number of attempts.
        codes.value.set(session.id, { code, until: Date.now() + codeLife, left: sent?.left ?? attempts });
        bank.send({ to: user.phone, channel: 'sms', text: `Код для входа: ${code}. Никому его не сообщайте.`, code });
      }
      const answer: AdditionalAuthDto = { code: 'notification' };
      return reply.code(201).send(answer);
    },
  );

  app.post<{ Querystring: Partial<NotificationRequestDto> }>(
    at(AdditionalAuthEndPoints.AdditionalAuthNotification),
    { config: { halfOpen: true } },
    ({ query, session, user }) => {
      const sent = session && codes.value.get(session.id);
      // `refuse` must not return: the lines below use `session` and `sent` without further checks.
      if (!session || !sent) refuse(409, 4090, 'Запросите код заново');
      // An expired code fails like a wrong one and also costs an attempt.
      if (sent.until >= Date.now() && query.code === sent.code) {
        // The code is removed on success, so it opens one session once.
        codes.value.delete(session.id);
        session.open = true;
        return { ok: true };
      }

      sent.left--;
      // With 3 attempts, wrong answers leave 2, 1 and then 0. At 0 the password attempts are
      // zeroed too, so the login route refuses this user even with the right password.
      if (!sent.left) {
        user.attemptsLeft = 0;
        bank.endSessions(user.login);
      }
      const result: AuthResultDto = { ok: false, attemptCount: attempts, leftAttempts: sent.left, userBlocked: !sent.left };
      refuse(401, undefined, '', undefined, result);
    },
  );

  app.post<{ Body: { login: string; factor: 'crypto' | 'notification' | 'none' } }>('/sandbox/second-factor', ({ body }) => {
    const user = bank.user(body.login) ?? refuse(404, 4040, 'Нет такого пользователя');
    user.secondFactor = body.factor !== 'none';
    if (body.factor === 'crypto') tokenUsers.value.add(user.login);
    else tokenUsers.value.delete(user.login);
    return { ok: true };
  });
});
