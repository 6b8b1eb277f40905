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

/** The code that follows the password of a careful user. */
export default feature('second-factor', ({ app, bank, at }) => {
  const codes = bank.keep('second-factor-codes', () => new Map<string, SentCode>());

  app.post<{ Body: { restart?: boolean } }>(
    at(AdditionalAuthEndPoints.AdditionalAuth),
    { config: { halfOpen: true } },
    (request, reply) => {
      const { session, user } = request;
      if (!session || session.open) return { ok: true };
      const sent = codes.value.get(session.id);
      if (!sent || sent.until < Date.now() || request.body?.restart) {
        const code = bank.code();
        // A new code gives no new attempts.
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
      if (!session || !sent) refuse(409, 4090, 'Запросите код заново');
      if (sent.until >= Date.now() && query.code === sent.code) {
        codes.value.delete(session.id);
        session.open = true;
        return { ok: true };
      }

      sent.left--;
      if (!sent.left) {
        user.attemptsLeft = 0;
        bank.endSessions(user.login);
      }
      const result: AuthResultDto = { ok: false, attemptCount: attempts, leftAttempts: sent.left, userBlocked: !sent.left };
      refuse(401, undefined, '', undefined, result);
    },
  );
});
