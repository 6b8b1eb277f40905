/*
 * Builds the addresses for contacts and feedback. As getters they read ClientRestPath at each use.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export class BankContactsEndPoints {
  static get Contacts(): string {
    return `${EndPoints.ClientRestPath}velmora/contacts`;
  }
}

export class FeedbackEndPoints {
  static get GetCreateMessageAPIUrl(): string {
    return `${EndPoints.ClientRestPath}velmora/feedback`;
  }
}
