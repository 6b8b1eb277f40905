import { SecurityModel } from 'corvane/security/core/security.model';

/** The confirmation of one document or request. */
export class ConfirmationModel {
  SecurityModel = new SecurityModel();

  constructor(public DocumentId?: string) {}
}
