import { EndPoints } from './app.end-points';

/**
 * Whether an address belongs to the bank's own server, which may be the one that serves the page. No other server may get the user's
 * authorisation.
 */
export function isBankAddress(address: string): boolean {
  const server = new URL(EndPoints.BasePath, location.href);
  return new URL(address, server).origin === server.origin;
}
