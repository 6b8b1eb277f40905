import { EndPoints } from 'corvane/app/app.end-points';

export class PasswordEndPoints {
  /** The password policy of the bank, with the hash data of the user. */
  static get Settings(): string {
    return `${EndPoints.ClientRestPath}user/password/settings`;
  }
}
