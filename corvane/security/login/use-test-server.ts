import { EndPoints } from 'corvane/app/app.end-points';

const names = [
  'ClientRestPath',
  'RestPath',
  'PublicPath',
  'PublicWithoutRestPath',
  'RestCustom',
  'MarketPlacePath',
  'IdentityServerPath',
  'KeycloakEndpoint',
  'Ping',
] as const;

/** Only in test mode: all of the bank's paths are below this address from now on. */
export function useTestServer(address: string): void {
  const former = EndPoints.BasePath === '/' ? '' : EndPoints.BasePath;
  const next = `${address.replace(/\/+$/, '')}/`;
  for (const name of names) EndPoints[name] = next + EndPoints[name].slice(former.length);
  EndPoints.BasePath = next;
}
