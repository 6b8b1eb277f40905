import { EndPoints } from 'corvane/app/app.end-points';

/** Paths for the session, in addition to log-in, log-out and ping. */
export class UserSessionEndPoints {
  /** Public, as it is needed before the log-in. */
  static get SessionsSize(): string {
    return `${EndPoints.ClientRestPath}sessions/size`;
  }

  static get CheckLogin(): string {
    return `${EndPoints.ClientRestPath}user/login/check`;
  }

  static get ActiveCompany(): string {
    return `${EndPoints.ClientRestPath}user/company/active`;
  }
}
