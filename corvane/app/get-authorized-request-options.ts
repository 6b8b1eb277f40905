import { IAuthorizedRequestOptions } from 'corvane/core/http-requests/authorized-request-options';
import { SessionEndPoints } from './session.end-points';

/** How the mobile application signs in: the session of the bank's server and, for the identity service, its client. */
export function getAuthorizedRequestOptions(): IAuthorizedRequestOptions {
  return {
    loginEndpoint: SessionEndPoints.Login,
    logoutEndpoint: SessionEndPoints.Logout,
    pingEndpoint: SessionEndPoints.Ping,
  };
}
