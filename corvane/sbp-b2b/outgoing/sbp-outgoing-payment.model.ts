/*
 * Holds a transfer by a QR code or a link between the form, the server and the list of documents.
 * An answer goes through `fromDto`, while the form's `updateModel` replaces `Payment` as a whole
 * before sending. `toDto` leaves `Payment` out, so code that sends the payment has to read that
 * field itself.
 */
import { DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SbpOutgoingAnswerDto, SbpOutgoingPaymentDto } from './sbp-outgoing-payment.dto';

/** A transfer by a QR code or a link while it is filled in and sent. */
export class SbpOutgoingPaymentModel extends DocumentBaseModel {
  /** All data for the bank, under the bank's names. */
  Payment: SbpOutgoingPaymentDto = {};
  extEntityId?: string;
  uipRef?: string;
  fraudScore?: string | number;

  constructor(dto?: SbpOutgoingAnswerDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.outgoing_sbp_transfers_b2b);
    // Has to come after `super()`: the field initializers run at that point, and `Payment = {}`
    // would wipe data filled in any earlier.
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: SbpOutgoingAnswerDto): void {
    super.fromDto(dto);
    this.extEntityId = dto.extEntityRef;
    this.uipRef = dto.uipRef;
    this.fraudScore = dto.fraudScore;
    // An empty e-mail and a VAT sum of zero become undefined: "0.00" gives 0 and is dropped,
    // "20.50" is kept unchanged.
    this.Payment = {
      accId: dto.accId,
      amount: dto.amount,
      commissionAmount: dto.commissionAmount,
      commissionCurrIso: dto.commissionCurrIso,
      description: dto.description,
      email: dto.email || undefined,
      takeTaxNds: dto.takeTaxNds,
      totalTaxNdsAmount: Number(dto.totalTaxNdsAmount) ? dto.totalTaxNdsAmount : undefined,
      qrcRef: dto.qrcRef,
      qrcType: dto.qrcType,
      agentRef: dto.agentRef,
      memberRef: dto.memberRef,
      legalRef: dto.legalRef,
      legalName: dto.legalName,
      corrInn: dto.corrInn,
      merchantRef: dto.merchantRef,
      brandName: dto.brandName,
      address: dto.adress,
      mcc: dto.mcc,
      rcvBic: dto.rcvBik,
      rcvBankName: dto.rcvBankName,
      internalTxRef: dto.internalTxRef,
    };
  }

  /** Only the id and the type; the form sends `Payment`. */
  override toDto(): DocumentIdentityDto {
    return { id: this.Id, docType: this.DocType, docModule: this.DocModule };
  }
}
