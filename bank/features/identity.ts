import { FastifyInstance, FastifyRequest } from 'fastify';
import Provider, { Configuration, KoaContextWithOIDC } from 'oidc-provider';

import { EndPoints } from 'corvane/app/app.end-points';
import { OAuthModuleOptions } from 'corvane/security/oauth/o-auth-module.options';

import { Bank } from '../frame/bank';
import { feature } from '../frame/feature';
import { passwordsOf } from './password';
import { signInPage } from '../identity/sign-in-page';

/** Seconds that an access token lives. */
const tokenTime = 300;

/**
 * The identity service: an authorisation code with PKCE, refresh and log-out. Its access tokens open sessions at the
 * bank's server; `POST /sandbox/expire-tokens` ends them early.
 */
export default feature('identity', async ({ app, bank }) => {
  const { Realm, ClientId, RedirectUri } = OAuthModuleOptions.Instance;
  const prefix = `/${EndPoints.KeycloakEndpoint}realms/${Realm}`;
  const providers = new Map<string, Provider>();

  // Its name holds its address, which is known with the first request only.
  const getProvider = (request: FastifyRequest): Provider => {
    const origin = `http://${request.headers.host}`;
    const known = providers.get(origin);
    if (known) return known;
    const provider = createProvider(bank, `${origin}${prefix}`, {
      client_id: ClientId,
      token_endpoint_auth_method: 'none',
      redirect_uris: [`${origin}${RedirectUri}`],
      post_logout_redirect_uris: [`${origin}/account/login`],
      grant_types: ['authorization_code', 'refresh_token'],
    });
    providers.set(origin, provider);
    return provider;
  };

  await app.register(async (realm: FastifyInstance) => {
    // The provider reads the bodies itself.
    realm.removeAllContentTypeParsers();
    realm.addContentTypeParser('*', (_request, _payload, done) => done(null));
    realm.all(`${prefix}/*`, (request, reply) => {
      reply.hijack();
      const raw = Object.assign(request.raw, { originalUrl: request.raw.url });
      raw.url = (raw.url ?? '').slice(prefix.length);
      void getProvider(request).callback()(raw, reply.raw);
    });
  });

  app.get<{ Params: { uid: string } }>('/bank/sign-in/:uid', (_request, reply) => reply.type('text/html').send(signInPage()));
  app.post<{ Params: { uid: string }; Body: { login?: string; password?: string } }>('/bank/sign-in/:uid', async (request, reply) => {
    const { login = '', password } = request.body;
    if (!password || !passwordsOf(bank).isRight(login, password)) return reply.type('text/html').send(signInPage('Неверный логин или пароль'));
    reply.hijack();
    await getProvider(request).interactionFinished(request.raw, reply.raw, { login: { accountId: login } }, { mergeWithLastSubmission: false });
  });

  app.post('/sandbox/expire-tokens', () => {
    bank.sessions.forEach((session) => session.grantId && (session.expiresAt = 0));
    return { ok: true };
  });
});

function createProvider(bank: Bank, issuer: string, client: NonNullable<Configuration['clients']>[number]): Provider {
  const provider = new Provider(issuer, {
    clients: [client],
    cookies: { keys: ['local bank'] },
    pkce: { required: () => true },
    features: { devInteractions: { enabled: false }, rpInitiatedLogout: { enabled: true } },
    routes: { authorization: '/protocol/openid-connect/auth', token: '/protocol/openid-connect/token', end_session: '/protocol/openid-connect/logout' },
    interactions: { url: (_context, { uid }) => `/bank/sign-in/${uid}` },
    ttl: { AccessToken: tokenTime, AuthorizationCode: 60, IdToken: 3600, RefreshToken: 86_400, Session: 86_400, Grant: 86_400, Interaction: 600 },
    conformIdTokenClaims: false,
    claims: { openid: ['sub', 'preferred_username'] },
    issueRefreshToken: async () => true,
    rotateRefreshToken: true,
    findAccount: (_context, login) => {
      const user = bank.user(login);
      return user && { accountId: login, claims: () => ({ sub: login, preferred_username: login }) };
    },
    // The app is the bank's own: the user isn't asked whether it may act for them.
    loadExistingGrant: async (context) => {
      const { session, client: asking } = context.oidc;
      const grant = new context.oidc.provider.Grant({ accountId: session!.accountId, clientId: asking!.clientId });
      grant.addOIDCScope('openid');
      await grant.save();
      return grant;
    },
  });

  provider.on('access_token.saved', ({ jti, accountId, grantId }) => {
    const user = bank.user(accountId);
    if (!user || !grantId) return;
    // The renewed token goes on where the former one stood.
    const former = [...bank.sessions.values()].find((session) => session.grantId === grantId);
    if (former) bank.sessions.delete(former.id);
    const session = bank.startSession(user, true, jti);
    session.grantId = grantId;
    session.expiresAt = Date.now() + tokenTime * 1000;
    session.companyId = former?.companyId ?? session.companyId;
  });
  provider.use(endSessionAtOnce(bank));
  provider.on('server_error', (_context, error) => console.error('identity service:', error));
  return provider;
}

/** Who proves with an id token that the log-out is their own isn't asked again. */
function endSessionAtOnce(bank: Bank) {
  return async (context: KoaContextWithOIDC, next: () => Promise<void>) => {
    await next();
    if (context.oidc?.route !== 'end_session' || !context.oidc.entities.IdTokenHint) return;
    const { session } = context.oidc;
    const login = session?.accountId ?? String(context.oidc.entities.IdTokenHint.payload['sub'] ?? '');
    await session?.destroy();
    bank.sessions.forEach(({ grantId, login: owner }, id) => grantId && owner === login && bank.sessions.delete(id));
    context.status = 200;
    context.type = 'text';
    context.body = '';
  };
}
