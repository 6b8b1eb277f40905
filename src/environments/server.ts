import { EndPoints } from 'corvane/app/app.end-points';

/** The bank's address for the app on a phone, given at build time; empty if the bank also serves the page. */
declare const SERVER_ADDRESS: string;

/** The paths of the bank's server below its address. The local bank registers the same ones. */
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

/** This file must be imported first, as options classes read the paths when they load. */
const address = typeof SERVER_ADDRESS === 'string' && SERVER_ADDRESS ? `${SERVER_ADDRESS.replace(/\/+$/, '')}/` : '';
for (const [name, path] of Object.entries(paths)) EndPoints[name as keyof typeof paths] = address + path;
EndPoints.BasePath = address || '/';
EndPoints.ClientTypePrefix = 'ul/';
