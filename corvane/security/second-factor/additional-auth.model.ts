import { SecurityModel } from 'corvane/security/core/security.model';

/** One factor of a log-in, with its result. */
export class AdditionalAuthModel {
  /** The server has accepted the factor. */
  Success = false;
  /** A PayControl confirmation or a signature has failed. */
  Canceled = false;

  constructor(public SecurityModel?: SecurityModel) {}
}
