import { EndPoints } from 'corvane/app/app.end-points';

/** What the session service asks beside log-in, log-out and ping. */
export class UserSessionEndPoints {
  /** Open to strangers: it is asked before the log-in. */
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
