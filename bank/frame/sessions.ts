/*
 * A Fastify hook finds the session by bearer token or cookie and puts it, the user and the chosen
 * companies on the request, where handlers read them. Open routes get at most the session. On
 * other guarded routes the checks run in order: session and user, then companies.
 */
import { FastifyInstance, FastifyRequest } from 'fastify';

import { Bank, Session } from './bank';
import { refuse } from './feature';

export const sessionCookie = 'BANKSESSION';

/** Requests below `bank/rest/` and `rest/` need a session and one of the user's companies. */
export function guardSessions(app: FastifyInstance, bank: Bank): void {
  app.decorateRequest('session');
  app.decorateRequest('user');
  app.decorateRequest('company');
  app.decorateRequest('companies');

  app.addHook('preValidation', async (request) => {
    if (!/^\/(bank\/)?rest\//.test(request.url)) return;
    request.session = findSession(bank, request);
    const { open, halfOpen } = request.routeOptions.config;
    if (open) return;

    const session = request.session;
    const user = session && bank.user(session.login);
    if (!session || !user || (!session.open && !halfOpen)) refuse(401, 1001, 'Сессия завершена. Войдите заново');
    session.seenAt = Date.now();
    request.user = user;

    const clientId = request.headers['clientid'];
    // The header can name several companies: "7,9" gives both, with 7 as `request.company`. Ids
    // aren't trimmed, and one that isn't the user's refuses the whole request. Without the header
    // the session's own company counts.
    const ids = typeof clientId === 'string' && clientId ? clientId.split(',') : [session.companyId];
    request.companies = ids.map((id) => {
      const company = user.companyIds.includes(id) ? bank.company(id) : undefined;
      return company ?? refuse(403, 4031, `Компания ${id} недоступна пользователю`);
    });
    [request.company] = request.companies;
  });
}

function findSession(bank: Bank, request: FastifyRequest): Session | undefined {
  const bearer = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  if (bearer) {
    const session = bank.sessions.get(bearer);
    // An unknown or expired token ends the search, without a fallback to the cookie. A session
    // without `expiresAt` has no time limit here.
    return session && Date.now() < (session.expiresAt ?? Infinity) ? session : undefined;
  }
  const cookie = new RegExp(`${sessionCookie}=([^;]+)`).exec(request.headers.cookie ?? '')?.[1];
  const session = cookie ? bank.sessions.get(cookie) : undefined;
  // For a write the cookie isn't enough, as another site could have sent the request.
  if (session && request.method !== 'GET' && request.headers['x-csrf-token'] !== session.csrf) return undefined;
  return session;
}
