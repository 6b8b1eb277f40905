import { EndPoints } from 'corvane/app/app.end-points';

/** Needs no log-in, as an outdated app may not be able to log in. */
export class AppVersionEndPoints {
  static get Versions(): string {
    return `${EndPoints.PublicPath}mobile/versions`;
  }
}

export interface AppVersionsDto {
  latest: string;
  /** Older versions no longer work with the bank. */
  oldestSupported: string;
}
