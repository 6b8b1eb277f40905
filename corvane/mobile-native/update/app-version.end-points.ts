import { EndPoints } from 'corvane/app/app.end-points';

/** Open to strangers: an outdated app may not even be able to log in. */
export class AppVersionEndPoints {
  static get Versions(): string {
    return `${EndPoints.PublicPath}mobile/versions`;
  }
}

export interface AppVersionsDto {
  latest: string;
  /** Anything older no longer works with the bank. */
  oldestSupported: string;
}
