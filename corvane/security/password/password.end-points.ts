import { EndPoints } from 'corvane/app/app.end-points';

export class PasswordEndPoints {
  /** The rules for passwords, with the user's data for hashing. */
  static get Settings(): string {
    return `${EndPoints.ClientRestPath}user/password/settings`;
  }
}
