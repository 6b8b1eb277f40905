import { IAuthorizedRequestOptions } from 'corvane/core/http-requests/authorized-request-options';
import { SessionEndPoints } from './session.end-points';

/** How the mobile app signs in: the end points of the bank's session and the client of the identity service. */
export function getAuthorizedRequestOptions(): IAuthorizedRequestOptions {
  return {
    loginEndpoint: SessionEndPoints.Login,
    logoutEndpoint: SessionEndPoints.Logout,
    pingEndpoint: SessionEndPoints.Ping,
  };
}
