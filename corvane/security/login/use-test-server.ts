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

/** Test mode only: from now on the bank's paths lie below this address. */
export function useTestServer(address: string): void {
  const former = EndPoints.BasePath === '/' ? '' : EndPoints.BasePath;
  const next = `${address.replace(/\/+$/, '')}/`;
  for (const name of names) EndPoints[name] = next + EndPoints[name].slice(former.length);
  EndPoints.BasePath = next;
}
