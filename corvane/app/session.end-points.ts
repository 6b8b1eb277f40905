import { EndPoints } from './app.end-points';

/** Where a session of the bank's server begins and ends. */
export class SessionEndPoints {
  static get Login(): string {
    return `${EndPoints.ClientRestPath}login`;
  }

  static get Logout(): string {
    return `${EndPoints.ClientRestPath}logout`;
  }

  static get Ping(): string {
    return EndPoints.Ping;
  }
}

/** The header that carries the session's CSRF token, in the answer to a log-in and in every later request. */
export const csrfHeader = 'X-CSRF-Token';
