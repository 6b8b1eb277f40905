import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';

/** A payment that the company has received from another one by a QR code or a link. */
export class SbpIncomingPaymentModel extends DocumentTransferBaseModel {
  override Title = 'Входящий платёж СБП';
  CurrCodeIso = 'RUB';
  Description?: string;
  /** The payer. */
  Contragent: { Fullname?: string; Inn?: string } = {};

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.incoming_sbp_transfers_b2b);
    // An incoming payment can't be repeated.
    this.offActions = [DocumentActions.copy];
  }

  override fromDto(dto: { description?: string; fullname?: string; corrInn?: string }): void {
    super.fromDto(dto);
    this.Description = dto.description;
    this.Contragent = { Fullname: dto.fullname, Inn: dto.corrInn };
  }
}
