import { EndPoints } from './app.end-points';

/** Whether an address lies on the bank's own server, which may be the one that serves the page: others must not learn who the user is. */
export function isBankAddress(address: string): boolean {
  const server = new URL(EndPoints.BasePath, location.href);
  return new URL(address, server).origin === server.origin;
}
