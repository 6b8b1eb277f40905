import { EndPoints } from 'corvane/app/app.end-points';

/** Where the bank's server answers, relative to its address. The local bank registers the same paths. */
export const serverPaths = {
  ClientRestPath: 'bank/rest/client/',
  RestPath: 'bank/rest/',
  ClientTypePrefix: 'ul/',
  PublicPath: 'bank/public/',
  PublicWithoutRestPath: 'bank/public/',
  RestCustom: 'bank/rest/custom/',
  MarketPlacePath: 'bank/market/',
  IdentityServerPath: 'bank/identity/',
  KeycloakEndpoint: 'bank/oidc/',
  Ping: 'bank/rest/client/ping',
};

/** Options classes read the paths when they load, so this runs first. */
export function useServer(): void {
  Object.assign(EndPoints, { BasePath: '/' }, serverPaths);
}

useServer();
