import { EndPoints } from 'corvane/app/app.end-points';

/** Where the bank answers for the main page. */
export class MainEndPoints {
  static get Greeting(): string {
    return `${EndPoints.ClientRestPath}greeting`;
  }

  static get Searching(): string {
    return `${EndPoints.ClientRestPath}velmora/searching`;
  }
}
