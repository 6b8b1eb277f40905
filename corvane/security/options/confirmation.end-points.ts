import { EndPoints } from 'corvane/app/app.end-points';

/** Paths for the confirmation of operations. */
export class ConfirmationEndPoints {
  /** How a document is to be confirmed. */
  static get GetConfirmationTypes(): string {
    return `${EndPoints.ClientRestPath}document/confirmation/request`;
  }

  /** Receives the user's answer. */
  static get ConfirmationRequest(): string {
    return `${EndPoints.ClientRestPath}document/confirmation/check/v2`;
  }
}
