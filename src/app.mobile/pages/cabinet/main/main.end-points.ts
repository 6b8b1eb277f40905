import { EndPoints } from 'corvane/app/app.end-points';

/** The addresses of the main page's requests. */
export class MainEndPoints {
  static get Greeting(): string {
    return `${EndPoints.ClientRestPath}greeting`;
  }

  static get Searching(): string {
    return `${EndPoints.ClientRestPath}velmora/searching`;
  }
}
