import { EndPoints } from 'corvane/app/app.end-points';

/** The confirmation of operations that the server holds back. */
export class ConfirmationEndPoints {
  /** How a document is to be confirmed. */
  static get GetConfirmationTypes(): string {
    return `${EndPoints.ClientRestPath}document/confirmation/request`;
  }

  /** Takes the user's answer. */
  static get ConfirmationRequest(): string {
    return `${EndPoints.ClientRestPath}document/confirmation/check/v2`;
  }
}
