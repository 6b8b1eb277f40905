import { EndPoints } from './app.end-points';

/** The version that the login page shows. */
export const version = '3.1057.303';

/** Data of the build. */
export class BuildRecord {
  static readonly VERSION = version;
  /** The application's name in the bank's log when it runs on iOS. */
  static readonly IOS_APP_NAME = 'Velmora Business';

  static get endPoint(): string {
    return EndPoints.BasePath;
  }
}
