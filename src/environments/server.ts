import { EndPoints } from 'corvane/app/app.end-points';

/** The bank's address for an app on a phone, given at build time; empty when the bank serves the page itself. */
declare const SERVER_ADDRESS: string;

/** Where the bank's server answers below its address. The local bank registers the same paths. */
const paths = {
  ClientRestPath: 'bank/rest/client/',
  RestPath: 'bank/rest/',
  PublicPath: 'bank/public/',
  PublicWithoutRestPath: 'bank/public/',
  RestCustom: 'bank/rest/custom/',
  MarketPlacePath: 'bank/rest/market/',
  IdentityServerPath: 'bank/identity/',
  KeycloakEndpoint: 'bank/oidc/',
  Ping: 'bank/rest/client/ping',
};

/** Options classes read the paths when they load, so this file is imported first of all. */
const address = typeof SERVER_ADDRESS === 'string' && SERVER_ADDRESS ? `${SERVER_ADDRESS.replace(/\/+$/, '')}/` : '';
for (const [name, path] of Object.entries(paths)) EndPoints[name as keyof typeof paths] = address + path;
EndPoints.BasePath = address || '/';
EndPoints.ClientTypePrefix = 'ul/';
