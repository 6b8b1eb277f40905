/*
 * Runs an OpenID Connect provider inside the bank's server and ties its tokens to the bank's
 * sessions. Requests under the realm's prefix, and the service's own addresses, are handed over to
 * a provider that is created on first use for each origin. Signing in by the page finishes the
 * provider's interaction. After that its events do the rest: a saved access token starts or renews
 * a session, and a revoked grant removes it. Vouchers are shared between the handlers here and the
 * bank's own grants, so both have to use the same instance.
 */
import { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import Provider, { Configuration, KoaContextWithOIDC } from 'oidc-provider';

import { EndPoints } from 'corvane/app/app.end-points';
import { GrantTypes } from 'corvane/security/oauth/grant-types';
import { IdentityEndPoints } from 'corvane/security/oauth/identity.end-points';
import { OAuthModuleOptions } from 'corvane/security/oauth/oauth-module.options';

import { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import { addBankGrants, ownClient } from '../identity/bank-grants';
import { signIn } from '../identity/sign-in';
import { signInPage } from '../identity/sign-in-page';
import { Vouchers } from '../identity/vouchers';

/** How long an access token is valid, in seconds. */
const tokenTime = 300;

const protocol = '/protocol/openid-connect';

/**
 * The identity service: an authorisation code with PKCE, the grants of the bank's own app, refresh and log-out. Its access
 * tokens open sessions at the bank's server; `POST /sandbox/expire-tokens` ends them early, and `POST /sandbox/sign-in-link`
 * `{ "login": "demo" }` sends the code of an "auth_link" grant.
 */
export default feature('identity', async ({ app, bank, at }) => {
  const { Realm, ClientId, RedirectUri } = OAuthModuleOptions.Instance;
  const prefix = `/${EndPoints.KeycloakEndpoint}realms/${Realm}`;
  const providers = new Map<string, Provider>();
  const vouchers = new Vouchers();
  /** The service's own API, which uses the same provider. */
  const aliases: Record<string, string> = {
    [at(IdentityEndPoints.Token)]: `${protocol}/token`,
    [at(IdentityEndPoints.Revoke)]: `${protocol}/revoke`,
    [at(IdentityEndPoints.UserInfo)]: `${protocol}/userinfo`,
  };

  // A provider needs to know its own address, which is only known from the first request.
  const getProvider = (request: FastifyRequest): Provider => {
    const origin = `http://${request.headers.host}`.replace('127.0.0.1', 'localhost');
    // An app on a phone knows this machine by its number.
    const origins = [origin, origin.replace('localhost', '127.0.0.1')];
    const known = providers.get(origin);
    if (known) return known;
    // The app can't keep a secret, so it has no authentication at the token address and relies on
    // PKCE. Its return addresses are listed under both names because the provider compares them
    // exactly. The bank's own client has a secret and every grant except the authorisation code,
    // so it needs no return addresses.
    const provider = createProvider(bank, `${origin}${prefix}`, [
      {
        client_id: ClientId,
        token_endpoint_auth_method: 'none',
        redirect_uris: origins.map((address) => address + RedirectUri),
        post_logout_redirect_uris: origins.map((address) => `${address}/account/login`),
        grant_types: ['authorization_code', 'refresh_token'],
      },
      {
        ...ownClient,
        token_endpoint_auth_method: 'client_secret_post',
        redirect_uris: [],
        response_types: [],
        grant_types: Object.values(GrantTypes).filter((name) => name !== GrantTypes.authorization_code),
      },
    ]);
    // The extra grants are added before the provider goes into the map, so later requests find it
    // complete.
    addBankGrants(provider, bank, vouchers);
    providers.set(origin, provider);
    return provider;
  };

  // The separate registration gives these routes a scope of their own, so removing the parsers
  // leaves the bank's other addresses as they are.
  await app.register(async (realm: FastifyInstance) => {
    // The provider parses the request bodies itself.
    realm.removeAllContentTypeParsers();
    // Finishes without reading the payload. If the stream were read here, the provider would find
    // an empty body.
    realm.addContentTypeParser('*', (_request, _payload, done) => done(null));
    // Hands the raw request to the provider. `hijack` comes first, so that Fastify doesn't send a
    // reply of its own. The provider's routes have no prefix, so it gets the shortened path, while
    // `originalUrl` keeps the full one; it is read before `url` is overwritten.
    const pass = (path: string, request: FastifyRequest, reply: FastifyReply) => {
      reply.hijack();
      const raw = Object.assign(request.raw, { originalUrl: request.raw.url, url: path });
      void getProvider(request).callback()(raw, reply.raw);
    };
    realm.all(`${prefix}/*`, (request, reply) => pass(request.url.slice(prefix.length), request, reply));
    for (const [path, own] of Object.entries(aliases)) realm.all(path, (request, reply) => pass(own, request, reply));
  });

  // Both the id and the secret of the bank's own client have to match before a voucher is made for
  // the user of the request.
  app.post<{ Body: Partial<typeof ownClient> }>(at(IdentityEndPoints.VornectOnBehalfOfToken), ({ body, user }) => {
    const { client_id, client_secret } = body ?? {};
    if (client_id !== ownClient.client_id || client_secret !== ownClient.client_secret) refuse(403, 4032, 'Неизвестное приложение');
    return { voucher: vouchers.make(user) };
  });

  app.get<{ Params: { uid: string } }>('/bank/sign-in/:uid', (_request, reply) => reply.type('text/html').send(signInPage()));
  app.post<{ Params: { uid: string }; Body: { login?: string; password?: string } }>('/bank/sign-in/:uid', async (request, reply) => {
    const user = signIn(bank, request.body.login, request.body.password);
    // A failed attempt shows the form again and doesn't finish the interaction, so the user can
    // try once more until it expires after 600 seconds.
    if (!user) return reply.type('text/html').send(signInPage('Неверный логин или пароль'));
    // The provider writes the redirect to the raw reply itself, so Fastify has to let go of it
    // first.
    reply.hijack();
    const result = { login: { accountId: user.login } };
    await getProvider(request).interactionFinished(request.raw, reply.raw, result, { mergeWithLastSubmission: false });
  });

  app.post('/sandbox/expire-tokens', () => {
    // A time of 0 is long past. Sessions without a grant are left alone, as they weren't opened by
    // a token of this service.
    bank.sessions.forEach((session) => session.grantId && (session.expiresAt = 0));
    return { ok: true };
  });
  app.post<{ Body: { login: string } }>('/sandbox/sign-in-link', ({ body }) => {
    const user = bank.user(body.login);
    if (!user) refuse(404, 4040, 'Неизвестный пользователь');
    // The code travels only in the message; the answer to the request doesn't contain it.
    bank.send({ to: user.email, channel: 'email', text: 'Ссылка для входа', code: vouchers.make(user) });
    return { ok: true };
  });
});

/**
 * Builds the provider for one issuer and subscribes to its events, which keep the bank's sessions
 * in step with the tokens. The lifetimes are in seconds.
 */
function createProvider(bank: Bank, issuer: string, clients: Configuration['clients']): Provider {
  const provider = new Provider(issuer, {
    clients,
    cookies: { keys: ['local bank'] },
    pkce: { required: () => true },
    features: { devInteractions: { enabled: false }, revocation: { enabled: true }, rpInitiatedLogout: { enabled: true } },
    routes: {
      authorization: `${protocol}/auth`,
      token: `${protocol}/token`,
      revocation: `${protocol}/revoke`,
      userinfo: `${protocol}/userinfo`,
      end_session: `${protocol}/logout`,
    },
    interactions: { url: (_context, { uid }) => `/bank/sign-in/${uid}` },
    ttl: {
      AccessToken: tokenTime,
      AuthorizationCode: 60,
      IdToken: 3600,
      RefreshToken: 86_400,
      Session: 86_400,
      Grant: 86_400,
      Interaction: 600,
    },
    conformIdTokenClaims: false,
    claims: { openid: ['sub', 'preferred_username'] },
    // By default the library ties refresh tokens to the `offline_access` scope. This app is to get
    // one without asking for it.
    issueRefreshToken: async () => true,
    rotateRefreshToken: true,
    // The login serves as account id and as `sub`. An unknown login gives no account, which the
    // provider takes as not found.
    findAccount: (_context, login) => {
      const user = bank.user(login);
      return user && { accountId: login, claims: () => ({ sub: login, preferred_username: login }) };
    },
    // The app belongs to the bank, so the user isn't asked for consent.
    loadExistingGrant: async (context) => {
      const { session, client: asking } = context.oidc;
      const grant = new context.oidc.provider.Grant({ accountId: session!.accountId, clientId: asking!.clientId });
      grant.addOIDCScope('openid');
      // Saved before it is returned, so that the tokens issued next can refer to a stored grant.
      await grant.save();
      return grant;
    },
  });

  provider.on('access_token.saved', ({ jti, accountId, grantId }) => {
    const user = bank.user(accountId);
    // A session needs both an owner and a grant, since renewal and revocation below find it by the
    // grant.
    if (!user || !grantId) return;
    // The session of the renewed token continues the former one.
    const former = [...bank.sessions.values()].find((session) => session.grantId === grantId);
    // The former session goes before the new one starts, so a renewal doesn't leave two sessions
    // for one grant.
    if (former) bank.sessions.delete(former.id);
    const session = bank.startSession(user, true, jti);
    session.grantId = grantId;
    // `Date.now()` counts milliseconds, so 300 seconds become 300,000. The session thus ends
    // together with its access token.
    session.expiresAt = Date.now() + tokenTime * 1000;
    // Carries the company of the former session through the renewal. At the first token there is
    // none, and the new session keeps the company it started with.
    session.companyId = former?.companyId ?? session.companyId;
  });
  provider.on('grant.revoked', (_context, grant) =>
    bank.sessions.forEach(({ grantId }, id) => grantId === grant && bank.sessions.delete(id)),
  );
  provider.use(endSessionAtOnce(bank));
  provider.on('server_error', (_context, error) => console.error('identity service:', error));
  return provider;
}

/** Logs out without a question if the app sends an id token of the user. */
function endSessionAtOnce(bank: Bank) {
  return async (context: KoaContextWithOIDC, next: () => Promise<void>) => {
    // The provider handles the request first: the route and the id token are known only
    // afterwards, and its answer can then be replaced.
    await next();
    // Without an id token, the provider's own answer stays in place.
    if (context.oidc?.route !== 'end_session' || !context.oidc.entities.IdTokenHint) return;
    const { session } = context.oidc;
    // If the browser sent no session of the provider, the user is taken from the id token, so the
    // bank's sessions are still closed.
    const login = session?.accountId ?? String(context.oidc.entities.IdTokenHint.payload['sub'] ?? '');
    await session?.destroy();
    // Closes all of the user's sessions that came from a grant, on other devices too; those opened
    // in another way remain.
    bank.sessions.forEach(({ grantId, login: owner }, id) => grantId && owner === login && bank.sessions.delete(id));
    // An empty answer with status 200 takes the place of the provider's page that asks for
    // confirmation.
    context.status = 200;
    context.type = 'text';
    context.body = '';
  };
}
