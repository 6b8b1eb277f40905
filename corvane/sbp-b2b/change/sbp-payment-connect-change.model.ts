/*
 * Keeps the values of a change as one object, which the form replaces as a whole, and spreads them
 * flat into the DTO when the claim is saved.
 */
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SbpClaimDto } from 'corvane/sbp-b2b/connect/sbp-claim.dto';

/** The claim to change faster payments. */
export class SpbPaymentConnectChangeModel extends DocumentBaseModel {
  Change: SbpClaimDto = {};

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.service_sbp_b2b_request);
  }

  override toDto(): SbpClaimDto {
    // The `id` key is absent while the claim has no id, rather than present and empty.
    return { ...(this.Id ? { id: this.Id } : {}), ...this.Change };
  }
}
